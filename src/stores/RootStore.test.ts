import { openTestApp } from "../../testing/openTestApp";

test("signing out empties the stores that keep a member's data and leaves the others", async () => {
  const { stores } = await openTestApp();
  stores.AlertsStore.add({ title: "Sold out", body: "No more corn" });
  stores.UIStore.setNavbarDark();

  stores.clearSessionData();
  expect(stores.UIStore.navbarTheme).toBe("light");
  expect(stores.AlertsStore.current?.title).toBe("Sold out");
});
