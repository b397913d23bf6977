import { act, render, screen } from "@testing-library/react-native";
import { when } from "mobx";
import { observer } from "mobx-react-lite";
import { Text } from "react-native";
import { openTestApp } from "../../../testing/openTestApp";
import { RootStoreProvider } from "../RootStoreContext";
import { useCompetition } from "./useCompetition";

const SpinRow = observer(function SpinRow() {
  const { entries, isActive, userCanEnter } = useCompetition();
  return <Text>{userCanEnter ? `${entries} spins` : isActive ? "No spins left" : "No competition"}</Text>;
});

test.each([
  { moment: "at the start", offset: 0, boundary: "startDate", text: "No competition" },
  { moment: "right after the start", offset: 1, boundary: "startDate", text: "3 spins" },
  { moment: "right before the end", offset: -1, boundary: "endDate", text: "3 spins" },
  { moment: "at the end", offset: 0, boundary: "endDate", text: "No competition" },
] as const)("$moment a member sees: $text", async ({ offset, boundary, text }) => {
  const { server, stores } = await openTestApp({
    member: "mia@example.com",
    now: "2026-03-05T12:00:00+11:00",
  });
  await when(() => !stores.CompetitionStore.loading);
  jest.setSystemTime(Date.parse(server.world.competition[boundary]) + offset);
  await render(
    <RootStoreProvider value={stores}>
      <SpinRow />
    </RootStoreProvider>,
  );
  expect(screen.getByText(text)).toBeTruthy();
});

test("the last spin ends it", async () => {
  const { stores } = await openTestApp({ member: "mia@example.com" });
  await when(() => !stores.CompetitionStore.loading);
  await render(
    <RootStoreProvider value={stores}>
      <SpinRow />
    </RootStoreProvider>,
  );
  await act(() => stores.CompetitionStore.competition?.setEntries(0));
  expect(screen.getByText("No spins left")).toBeTruthy();
});
