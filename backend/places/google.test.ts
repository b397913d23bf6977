/*
 * Checks, with `fetch` mocked, that a key other than the local one sends the query on to Google
 * with the app's two headers.
 */
import { answerPlacesCall } from "./protocol";

test("with a key of Google's own an address is searched there, as the app that the key is for", async () => {
  const found = { status: "OK", predictions: [{ description: "1 Swan Street, Richmond VIC" }] };
  const ask = jest.spyOn(globalThis, "fetch").mockResolvedValue(Response.json(found));
  // Twenty times "DE" makes the 40 hex digits that the certificate check demands.
  const app = { "x-android-package": "app.ardel.ordering", "x-android-cert": "DE".repeat(20) };

  const query = new URLSearchParams({ input: "1 Swan", key: "of Google" });
  const answer = await answerPlacesCall("autocomplete", query, new Headers(app));
  expect(await answer.json()).toEqual(found);
  expect(ask).toHaveBeenCalledWith(
    "https://maps.googleapis.com/maps/api/place/autocomplete/json?input=1+Swan&key=of+Google",
    { headers: app },
  );
  ask.mockRestore();
});
