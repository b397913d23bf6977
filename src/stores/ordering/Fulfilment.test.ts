import { Fulfilment } from "./Fulfilment";

// Without an offset: these texts are in the device's own time.
beforeEach(() => jest.useFakeTimers({ now: new Date("2024-03-05T12:00") }));
afterEach(() => jest.useRealTimers());

test("tables have the numbers 1 to 99, and blanks around one are dropped", () => {
  const sitAt = (tableNumber: string) => Fulfilment.create({ type: "DINE_IN", tableNumber });
  for (const tableNumber of ["1", "9", "10", "99"]) expect(sitAt(tableNumber)).toMatchObject({ tableNumber });
  expect(sitAt(" 7 ")).toMatchObject({ tableNumber: "7" });
  for (const text of ["0", "00", "05", "100", "1a", "1 2", ""]) expect(() => sitAt(text)).toThrow("integer");
});

test.each([
  { pickUp: {}, text: "ASAP" },
  { pickUp: { schedule: "SCHEDULED", time: "2024-03-05T18:30" }, text: "6:30 PM" },
  { pickUp: { schedule: "SCHEDULED", time: "2024-03-06T18:30" }, text: "Mar 6, 6:30 PM" },
  { pickUp: { schedule: "SCHEDULED" }, text: "12:00 PM" },
] as const)("a pick-up with $pickUp reads: $text", ({ pickUp, text }) => {
  expect(Fulfilment.create({ type: "PICK_UP", ...pickUp })).toMatchObject({ formattedOrderTime: text });
});

test("a catering order tells its day and time once they are chosen", () => {
  const [cateringPickupDate, cateringPickupTime] = ["2024-03-08", "2024-03-05T13:30"];
  const chosen = Fulfilment.create({ type: "CATERING_DELIVERY", cateringPickupDate, cateringPickupTime });
  expect(chosen).toMatchObject({
    formattedCateringOrderDate: "8 Mar 2024",
    formattedCateringOrderTime: ", 1:30 PM",
  });
  expect(Fulfilment.create({ type: "CATERING" })).toMatchObject({
    formattedCateringOrderDate: "",
    formattedCateringOrderTime: "",
  });
});
