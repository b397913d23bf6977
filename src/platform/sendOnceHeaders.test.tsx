/*
 * Checks that the header which the Kotlin interceptor names is on the API client's mutation and
 * not on its query. The name is read from the Kotlin source, so renaming it on one side alone
 * fails the test.
 */
import { readFileSync } from "node:fs";
import { getApiClient } from "@/services/api/client";
import { graphql } from "@/services/api/graphql";
import { openTestApp } from "../../testing/openTestApp";

const INTERCEPTOR = "modules/send-once/android/src/main/java/app/ardel/sendonce/SendOnceInterceptor.kt";

const GET_CARD = graphql(`
  query getGiftCard {
    getGiftCard(cardNumber: "1", verificationCode: "1") {
      balance
    }
  }
`);
const REFRESH = graphql(`
  mutation refreshCateringOrderCredentials {
    refreshCateringOrderCredentials {
      success
    }
  }
`);

test("a phone marks what changes something for the native module that sends it once, and no query", async () => {
  const [, mark = ""] = readFileSync(INTERCEPTOR, "utf8").match(/MARK = "(.+)"/) ?? [];
  await openTestApp();
  const client = await getApiClient();
  const fetch = jest.spyOn(globalThis, "fetch");

  await client.mutate({ mutation: REFRESH });
  // Only the headers that were sent matter, so a failed answer to the query is let go.
  await client.query({ query: GET_CARD }).catch(() => {});

  // One entry for each fetch, in order: an additional request by the client would fail the
  // comparison too.
  const isMarked = fetch.mock.calls.map(([, request]) => new Headers(request?.headers).has(mark));
  expect(isMarked).toEqual([true, false]);
});
