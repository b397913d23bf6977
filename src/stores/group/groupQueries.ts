import { graphql } from "@/services/api/graphql";

export const GET_GROUP = graphql(`
  query group($id: String!) {
    group(id: $id) {
      id
      name
      restaurantId
      orderType
      tableNumber
      shareLink
      status
    }
  }
`);

export const CREATE_GROUP = graphql(`
  mutation createGroup($input: CreateGroupInput!) {
    createGroup(input: $input) {
      success
      group {
        id
        shareLink
        status
      }
    }
  }
`);

export const GET_GROUP_CARTS = graphql(`
  query groupCarts($id: String!) {
    groupCarts(id: $id) {
      id
      name
      cartItems {
        choices
        product
        quantity
      }
    }
  }
`);
