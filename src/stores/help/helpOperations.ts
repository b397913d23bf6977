import { graphql } from "@/services/api/graphql";

/** Whether the order may be refunded; nothing is paid yet. */
export const VALIDATE_ORDER_REFUND = graphql(`
  query validateOrderRefund($input: RefundOrderInput!) {
    validateOrderRefund(input: $input) {
      success
      refusalReasonCode
    }
  }
`);

export const REFUND_ORDER = graphql(`
  mutation refundOrder($input: RefundOrderInput!) {
    refundOrder(input: $input) {
      refundValue
      refundValuePoints
      success
      refusalReasonCode
    }
  }
`);

export const CREATE_TICKET = graphql(`
  mutation createTicket($input: CreateTicketInput!) {
    createTicket(input: $input) {
      success
      errorMessage
    }
  }
`);
