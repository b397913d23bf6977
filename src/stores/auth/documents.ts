import { graphql } from "@/services/api/graphql";

export const SIGN_UP = graphql(`
  mutation signUp($input: SignUpInput!) {
    signUp(input: $input)
  }
`);

export const SIGN_UP_MEMBER = graphql(`
  mutation signUpMember($input: SignUpInput!, $token: String!, $useEnterprise: Boolean, $platform: String) {
    signUpMember(input: $input, token: $token, useEnterprise: $useEnterprise, platform: $platform)
  }
`);

export const MIGRATE = graphql(`
  mutation migrate($input: MigrateInput!, $token: String!, $useEnterprise: Boolean, $platform: String) {
    migrate(input: $input, token: $token, useEnterprise: $useEnterprise, platform: $platform)
  }
`);

export const MIGRATE_WITHOUT_PASSWORD = graphql(`
  mutation migrateWithoutPassword(
    $input: MigrateWithoutPasswordInput!
    $token: String!
    $useEnterprise: Boolean
    $platform: String
  ) {
    migrateWithoutPassword(input: $input, token: $token, useEnterprise: $useEnterprise, platform: $platform)
  }
`);

export const REFRESH_CATERING_ORDER_CREDENTIALS = graphql(`
  mutation refreshCateringOrderCredentials {
    refreshCateringOrderCredentials {
      success
    }
  }
`);
