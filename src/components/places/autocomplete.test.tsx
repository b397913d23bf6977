/*
 * Runs both searches as a guest uses them: a test types into the field, presses a row and checks
 * what the handlers got. The stores come from `openTestApp`, along with a test server whose
 * answers can be held back or replaced, which lets a test fix the order of events. Device
 * functions are replaced by spies. Searches wait in real time, so rows are looked for with the
 * `find` queries, which retry.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { createRef } from "react";
import { appIdentity } from "@/platform/appIdentity";
import { deviceLocation } from "@/platform/location";
import { openTestApp } from "../../../testing/openTestApp";
import { drawWithStores } from "../../../testing/openTestScreens";
import { fillIn, press } from "../../../testing/steps";
import { AddressAutocomplete } from "./AddressAutocomplete";
import type { SearchControl } from "./AddressAutocompleteBody";
import { LocationAutocomplete } from "./LocationAutocomplete";

/**
 * The field has no visible label: its placeholder serves as the accessible name, so a changed
 * default placeholder breaks these helpers.
 */
const findField = () => screen.findByLabelText("Search by location");
const search = (text: string) => fillIn({ "Search by location": text });
/**
 * The text becomes a pattern, so a part of the row's name is enough, but characters such as "(" or
 * "." would need escaping.
 */
const findRow = (text: string) => screen.findByRole("button", { name: new RegExp(text) });
/**
 * Waits in real time inside `act`, so that state changes during the wait are applied before the
 * test goes on.
 */
const pause = (ms: number) => act(() => new Promise<void>((resolve) => setTimeout(resolve, ms)));

async function openAddressSearch() {
  const { server, stores } = await openTestApp();
  const handlers = { onAddressSelect: jest.fn(), handleConfirmStreetAddress: jest.fn() };
  await drawWithStores(stores, <AddressAutocomplete countryCode="au" {...handlers} />);
  return { server, stores, ...handlers };
}

// The spies sit on shared modules, so without this a refused permission or fingerprint would leak
// into the next test.
afterEach(() => jest.restoreAllMocks());

// `guesses` lists the expected calls of `handleConfirmStreetAddress`, each as its arguments: `[]`
// is no call, and `[[""]]` one call with an empty text. In the last row the address lacks a street
// number, so the guess comes from what was typed: "3A/900" loses its unit and leaves "900".
test.each([
  { typed: "15 smith", street: "15 Smith Street", unit: undefined, guesses: [] },
  { typed: "١٥ smith", street: "15 Smith Street", unit: undefined, guesses: [] },
  { typed: "3/15 smith", street: "15 Smith Street", unit: "3", guesses: [] },
  { typed: "G02/15 smith", street: "15 Smith Street", unit: "G02", guesses: [] },
  { typed: "smith", street: "Smith Street", unit: undefined, guesses: [[""]] },
  { typed: "3A/900 smith", street: "Smith Street", unit: "3A", guesses: [["900"]] },
])("$typed is $street, unit $unit, with the guesses $guesses", async ({ typed, street, unit, guesses }) => {
  const { onAddressSelect, handleConfirmStreetAddress } = await openAddressSearch();
  await search(typed);
  await press(/Smith Street/);

  await waitFor(() => expect(onAddressSelect).toHaveBeenCalled());
  // The two outcomes exclude each other: a known street number gives true and no guess, a missing
  // one gives false and exactly one guess.
  expect(onAddressSelect.mock.lastCall[0]).toMatchObject({
    address: { street, unit, suburb: "Fitzroy", state: "Victoria", postcode: "3065", latitude: -37.7984 },
    showAddressConfirmationScreen: guesses.length === 0,
  });
  expect(handleConfirmStreetAddress.mock.calls).toEqual(guesses);
});

test("a search waits for five characters and a pause, and its token ends with its one pick", async () => {
  const { server, onAddressSelect } = await openAddressSearch();
  await search("15 s");
  // Leaves a search for four characters time to go out. The first request below has "15 smi",
  // which shows that "15 s" never asked.
  await pause(700);
  await search("15 sm");
  await search("15 smi");
  const row = await findRow("Smith Street");
  // Holding the answer keeps the first pick pending, so the second press lands in the middle of
  // it. Waiting for `asked` makes sure that the request is out by then.
  const details = server.holdNext("details");
  await fireEvent.press(row);
  await act(() => details.asked);
  await fireEvent.press(row);
  details.release();
  await waitFor(() => expect(onAddressSelect).toHaveBeenCalled());
  await search("8 lygon");
  await findRow("Lygon Street");

  // The suggestions and the details of one pick share a session token, and the next search must
  // start with a new one.
  const [first, second] = server.received("autocomplete");
  expect(first).toMatchObject({ input: "15 smi", types: "address", components: "country:au" });
  expect(server.received("details")[0]?.sessiontoken).toBe(first?.sessiontoken);
  expect(second?.sessiontoken).not.toBe(first?.sessiontoken);
  expect(onAddressSelect).toHaveBeenCalledTimes(1);
});

test("an answer that comes after that to a later text never shows", async () => {
  const { server, stores } = await openAddressSearch();
  // Keeps back the answer for "15 smith" until the rows for "8 lygon" show, so the answers arrive
  // in the reverse order of the questions.
  const late = server.holdNext("autocomplete");
  await search("15 smith");
  await act(() => late.asked);
  await search("8 lygon");
  await findRow("Lygon Street");

  late.release();
  // What is asked after the release is answered after it.
  await act(() => stores.RestaurantStore.loadRestaurants());
  // Checks both sides: the late answer added no row, and it didn't remove the ones on show.
  expect(screen.queryByText(/Smith/)).toBeNull();
  expect(screen.getByText("8 Lygon Street")).toBeTruthy();
});

test("a refused search says so, and can be tried again", async () => {
  const { server } = await openAddressSearch();
  // The refusal stands in the body's `status`. It applies to the next request alone, so "Try
  // again" gets the usual answer.
  server.answerNext("autocomplete", { body: '{"status":"OVER_QUERY_LIMIT","predictions":[]}' });
  await search("15 smith");
  await press("Try again", "link");
  expect(await findRow("Smith Street")).toBeTruthy();
});

test("an app that can't prove who it is offers no search", async () => {
  // Without a fingerprint `AddressAutocompleteBody` renders null, so the field itself is missing,
  // not just its rows.
  jest.spyOn(appIdentity, "getAndroidCertificateFingerprint").mockRejectedValue(new Error("Not signed"));
  await openAddressSearch();
  expect(screen.queryByTestId("SEARCH_INPUT")).toBeNull();
});

test("a location is a suburb or, where the guest has allowed it, the device's position", async () => {
  const position = { latitude: -37.81, longitude: 144.96 };
  // Only an existing permission is stubbed, since the search checks for one and doesn't ask the
  // guest.
  jest.spyOn(deviceLocation, "hasPermission").mockResolvedValue(true);
  jest
    .spyOn(deviceLocation, "getLastKnownPosition")
    .mockResolvedValue({ ...position, accuracy: 5, altitude: null, timestamp: 0 });
  const { stores } = await openTestApp();
  const setLocation = jest.fn();
  const control = createRef<SearchControl>();
  await drawWithStores(
    stores,
    <LocationAutocomplete controlRef={control} countryCode="au" setLocation={setLocation} />,
  );

  await press(/^Current location/);
  // No `waitFor` is needed here: this place brings its own geometry, so the pick is done within
  // the press. Carlton's pick below first has to fetch its details.
  expect(setLocation).toHaveBeenLastCalledWith({ name: "Current location", ...position });

  // Three characters are enough here, the body's default, where the address search sets five.
  await search("car");
  await press(/^Carlton/);
  const carlton = { name: "Carlton VIC, Australia", latitude: -37.7996, longitude: 144.9668 };
  await waitFor(() => expect(setLocation).toHaveBeenLastCalledWith(carlton));

  await act(() => control.current?.setAddressText("Here"));
  expect(await findField()).toHaveDisplayValue("Here");
});

test("a position that comes late takes no typed text away", async () => {
  // The promise runs its callback at once, so `refuse` holds the real resolver before anything is
  // drawn. The test can then settle the permission at a moment of its choice.
  let refuse = () => {};
  const permission = new Promise<boolean>((resolve) => {
    refuse = () => resolve(false);
  });
  jest.spyOn(deviceLocation, "hasPermission").mockReturnValue(permission);
  const { stores } = await openTestApp();
  await drawWithStores(stores, <LocationAutocomplete countryCode="au" setLocation={jest.fn()} />);
  // Two characters stay below the minimum of three, so no search interferes and the field's text
  // depends on the permission's answer alone.
  await search("ca");
  await act(async () => refuse());
  expect(await findField()).toHaveDisplayValue("ca");
});
