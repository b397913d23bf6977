// What the chain's servers get from one cart in ten minutes in which they fail: at noon there are a hundred thousand. And
// how soon the cart is well again afterwards.
import { when } from "mobx";
import { addressInCarlton } from "../../../testing/builders/checkout";
import { openTestOrder } from "../../../testing/openTestOrder";

const SECOND = 1000;
const MINUTE = 60 * SECOND;

async function pass(ms: number): Promise<void> {
  for (let passed = 0; passed < ms; passed += 5 * SECOND) {
    await jest.advanceTimersByTimeAsync(5 * SECOND);
    for (let turn = 0; turn < 20; turn++) await new Promise(setImmediate);
  }
}

afterEach(() => jest.restoreAllMocks());

const refusal = { errors: [{ message: "Please sign in again.", extensions: { code: "UNAUTHENTICATED" } }] };
const breakDown = () => new Response("Down", { status: 503 });

test.each([
  { orderType: "PICK_UP", fault: "answers 503", answer: breakDown, api: 40, identity: 1 },
  { orderType: "DELIVERY", fault: "answers 503", answer: breakDown, api: 40, identity: 1 },
  {
    orderType: "PICK_UP",
    fault: "refuses all tokens",
    answer: () => Response.json(refusal),
    api: 50,
    identity: 5,
  },
] as const)(
  "while the API $fault, a $orderType asks it ever more seldom, and can be ordered within a minute after",
  async ({ orderType, answer, api, identity }) => {
    const { addLine, changeSettings, stores } = await openTestOrder({ member: "mia@example.com" });
    const { CartStore, DeliveryStore, RestaurantStore } = stores;
    await RestaurantStore.loadRestaurants();
    await DeliveryStore.setDeliveryAddress(addressInCarlton);
    await changeSettings({ orderType });
    addLine("1000701");
    await when(() => CartStore.allowCheckout);

    const { fetch } = globalThis;
    const asked = { api: 0, identity: 0 };
    const broken = jest.spyOn(globalThis, "fetch").mockImplementation(async (address, init) => {
      const isApi = String(address).endsWith("/graphql");
      asked[isApi ? "api" : "identity"] += 1;
      return isApi ? answer() : fetch(address, init);
    });
    jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "setImmediate"] });
    jest.spyOn(console, "warn").mockImplementation();
    jest.spyOn(console, "error").mockImplementation();
    addLine("1000701");
    await pass(10 * MINUTE);
    expect(CartStore.error).toBe(true);
    expect(asked.api).toBeLessThan(api);
    expect(asked.identity).toBeLessThan(identity);

    broken.mockRestore();
    await pass(MINUTE);
    expect(CartStore.error).toBe(false);
    expect(CartStore.allowCheckout).toBe(true);
  },
);
