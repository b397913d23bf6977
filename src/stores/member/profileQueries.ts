/*
 * Holds the GraphQL operations for a member's profile, account and wallet pass. The full read and
 * both updates spread one fragment, which is handed to graphql as a second argument so that the
 * spread can be resolved. An update therefore answers with the fragment's fields but not with
 * addresses, restaurants or pending points, which getProfile alone asks for.
 */
import { graphql } from "@/services/api/graphql";

/** What an update answers too. */
const PROFILE_FIELDS = graphql(`
  fragment ProfileFields on Profile {
    balances {
      credit
      points
    }
    barcode
    dob
    email
    encryptedMemberId
    familyName
    gender
    givenName
    id
    memberNumber
    memberType
    mobile
    postcode
    state
    emailCommunication
    smsCommunication
  }
`);

export const GET_PROFILE = graphql(
  `
  query getProfile {
    profile {
      ...ProfileFields
      addresses {
        id
        unit
        street
        suburb
        state
        postcode
        latitude
        longitude
      }
      restaurants
      pendingPointsUsedInCateringOrders
    }
  }
`,
  [PROFILE_FIELDS],
);

/**
 * Asked for apart from getProfile, so either can be loaded, or fail, without the other.
 */
export const GET_POINTS_IN_DOLLARS_SAVED = graphql(`
  query getPointsInDollarsSaved {
    profile {
      pointsInDollarsSaved
    }
  }
`);

export const UPDATE_PROFILE = graphql(
  `
  mutation updateProfile($input: UpdateProfileInput!) {
    updateProfile(input: $input) {
      ...ProfileFields
    }
  }
`,
  [PROFILE_FIELDS],
);

export const UPDATE_PROFILE_MEMBER = graphql(
  `
  mutation updateProfileMember($input: UpdateProfileInput!, $useEnterprise: Boolean, $platform: String) {
    updateProfileMember(input: $input, useEnterprise: $useEnterprise, platform: $platform) {
      ...ProfileFields
    }
  }
`,
  [PROFILE_FIELDS],
);

export const DELETE_ACCOUNT = graphql(`
  mutation {
    deleteAccount {
      success
    }
  }
`);

/**
 * A pass is of one type or the other, so its reader has to check whether it holds the file's
 * fields or the link.
 */
export const GET_WALLET_PASS = graphql(`
  query getWalletPass($walletType: WalletType!) {
    digitalWallet(walletType: $walletType) {
      pass {
        __typename
        ... on ApplePass {
          filename
          mimeType
          encodedPkPass
        }
        ... on GooglePass {
          redirectUrl
        }
      }
    }
  }
`);
