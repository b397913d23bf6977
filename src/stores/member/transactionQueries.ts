import { graphql } from "@/services/api/graphql";

/** Not the order history, whose query has the same name. */
export const GET_TRANSACTIONS = graphql(`
  query getOrders {
    transactions {
      id
      points
      restaurantId
      price
      date
      description
      isPending
      transactionItems {
        productId
        quantity
        price
        productName
        points
      }
    }
  }
`);
