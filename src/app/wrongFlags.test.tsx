/*
 * Gives each feature flag values of the wrong kind, one at a time, while the app's tabs are open,
 * and expects drawing to survive. The wrong values are built from the shape of the present one, so
 * a new flag is covered without a change here.
 */
import { act, fireEvent, screen } from "@testing-library/react-native";
import type { FeatureFlags } from "@/constants/flags/FlagKey";
import { openTestScreens } from "../../testing/openTestScreens";

const VALUES = [true, "163", 7, [7], { on: "163" }, null];

const kindOf = (value: unknown) =>
  Array.isArray(value) ? "list" : value === null ? "nothing" : typeof value;

/** The value as something of each other kind, then with each of its parts so. Of a list's items the first will do. */
function spoil(value: unknown): unknown[] {
  // For [7] this gives the five values of other kinds, then five lists such as [true] and [null].
  // An empty list has no first item, so all six values are tried as its item.
  const others = VALUES.filter((other) => kindOf(other) !== kindOf(value));
  if (Array.isArray(value)) return [...others, ...spoil(value[0]).map((item) => [item, ...value.slice(1)])];
  if (kindOf(value) !== "object") return others;
  const parts = Object.entries(Object(value));
  const withPart = (name: string, part: unknown) => Object.assign({}, value, { [name]: part });
  return [...others, ...parts.flatMap(([name, part]) => spoil(part).map((other) => withPart(name, other)))];
}

test("no flag with a value of the wrong kind takes a tab down", async () => {
  const { stores } = await openTestScreens({
    member: "mia@example.com",
    flags: { "show-order-settings-on-menu-screen": false },
  });
  // Opens each tab first, so that its screen is there to react to the flags.
  for (const tab of screen.getAllByRole("tab")) await fireEvent.press(tab);
  const { featureFlags, setServerSideFeatureFlags } = stores.FeatureFlagStore;

  for (const [key, value] of Object.entries(featureFlags)) {
    for (const wrong of spoil(value)) {
      const flags: FeatureFlags = Object.assign({}, featureFlags, { [key]: wrong });
      try {
        await act(() => setServerSideFeatureFlags(flags));
      } catch (error) {
        // Names the flag and value, which the bare drawing error wouldn't tell.
        throw new Error(`${key} as ${JSON.stringify(wrong)}: ${error}`);
      }
    }
  }
  expect(screen.getAllByRole("tab")).toHaveLength(5);
});
