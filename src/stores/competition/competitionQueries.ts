import { graphql } from "@/services/api/graphql";

export const GET_COMPETITION = graphql(`
  query getCompetition {
    competition {
      name
      handle
      startDate
      endDate
      entries
    }
  }
`);
