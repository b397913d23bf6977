import { openTestApp } from "../../../testing/openTestApp";
import { getApiClient } from "../../services/api/client";
import { getDocument } from "./menuRequests";

test("the site id stands in the text of the query, and can't break out of its quotes", async () => {
  await openTestApp();
  const client = await getApiClient();
  const send = jest.spyOn(globalThis, "fetch");
  const siteId = '1") { __typename } #\n';

  expect(await getDocument({ client, document: "allergenPDF", siteId })).toHaveProperty("data");
  const queries = send.mock.calls.map(([, request]) => JSON.parse(String(request?.body)).query);
  expect(queries).toContainEqual(expect.stringContaining(`siteId: ${JSON.stringify(siteId)}`));
  send.mockRestore();
});
