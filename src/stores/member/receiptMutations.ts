/*
 * Holds the two mutations that claim a receipt; they share an input type, but the member's also
 * takes useEnterprise and platform.
 */
import { graphql } from "@/services/api/graphql";

export const ADD_RECEIPT_MEMBER = graphql(`
  mutation addReceiptMember($input: AddReceiptInput!, $useEnterprise: Boolean, $platform: String) {
    addReceiptMember(input: $input, useEnterprise: $useEnterprise, platform: $platform)
  }
`);

export const ADD_RECEIPT = graphql(`
  mutation addReceipt($input: AddReceiptInput!) {
    addReceipt(input: $input)
  }
`);
