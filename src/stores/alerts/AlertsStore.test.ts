import { AlertsStore } from "./AlertsStore";

test("the newest alert shows, and the one before it once that is dismissed", () => {
  const alerts = AlertsStore.create();
  alerts.add({ title: "Older", body: "First" });
  alerts.add({ title: "Newer", body: "Second", dismissText: "Got it" });
  expect(alerts.current).toMatchObject({ title: "Newer", dismissText: "Got it" });

  alerts.dismissCurrent();
  expect(alerts.current).toMatchObject({ title: "Older", dismissText: "Ok" });

  alerts.dismissCurrent();
  alerts.dismissCurrent();
  expect(alerts.current).toBeNull();
});

test("names join an alert that is still to be read, and no other", () => {
  const alerts = AlertsStore.create();
  const tell = (body: string, ...names: string[]) => alerts.add({ title: "Sold out", body, names });
  tell("Gone:", "Tart");
  tell("Late:", "Egg roll");
  tell("Gone:", "Mousse", "Chips");
  expect(alerts.alerts.map(({ body }) => body)).toEqual([
    "Gone:\r\n\r\nTart\r\nMousse\r\nChips",
    "Late:\r\n\r\nEgg roll",
  ]);

  alerts.dismissAll();
  tell("Gone:", "Corn");
  expect(alerts.current?.body).toBe("Gone:\r\n\r\nCorn");
});
