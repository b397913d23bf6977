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
