/*
 * Plays one member's three entries through to the refusal of a fourth spin. The expectations
 * depend on the order of the spins: an offer, nothing, then a gift card. The server is not reset
 * in between.
 */
import { askServer } from "../../testing/askServer";
import { type LocalServer, startServer } from "../server";

let server: LocalServer;
beforeAll(async () => {
  server = await startServer({ print: () => {} });
});
afterAll(() => server.close());

test("each spin uses up an entry, and a prize lies among the member's offers", async () => {
  const [member] = server.world.members;
  const ask = (query: string) => askServer(server, query, {}, { member });
  const spin = () =>
    ask("mutation { enterCompetition { success entriesRemaining prize { prizeType offer { hash } } } }");

  const { data } = await spin();
  const { offer } = data.enterCompetition.prize;
  expect(data.enterCompetition).toMatchObject({ success: true, entriesRemaining: 2 });
  expect((await ask("{ offers { hash } }")).data.offers).toContainEqual(offer);

  // A spin without a prize costs an entry as well, so the count falls from 2 to 1.
  expect((await spin()).data.enterCompetition).toEqual({ success: false, entriesRemaining: 1, prize: null });
  // This prize has no product to give away, so no offer is issued for it.
  expect((await spin()).data.enterCompetition.prize).toEqual({ prizeType: "giftCard", offer: null });
  expect((await spin()).errors).toMatchObject([{ message: "No entries for user available" }]);
});
