/*
 * Draws the version label with fixed version numbers and a replaced update id, which is found,
 * absent or fails to load.
 */
import { renderHook, waitFor } from "@testing-library/react-native";
import { appVersion } from "@/platform/appVersion";
import { updates } from "@/platform/updates";
import { useAppVersionLabel } from "./appVersion";

beforeEach(() => {
  jest.replaceProperty(appVersion, "installed", "23.0.1");
  jest.replaceProperty(appVersion, "code", "23.0.4");
});
afterEach(() => jest.restoreAllMocks());

// The dash among the id's last characters shows that dashes go first: cutting first would give
// "-f56".
test.each([
  { running: "an update", id: async () => "0b1c2d3e-0000-4000-8000-00000000e-f56", end: " - ef56" },
  { running: "the installed code", id: async () => null, end: "" },
  { running: "nobody knows what", id: () => Promise.reject(new Error("No id")), end: "" },
])("the label of a build that runs $running ends in '$end'", async ({ id, end }) => {
  jest.spyOn(updates, "getRunningUpdateId").mockImplementation(id);
  const { result } = await renderHook(() => useAppVersionLabel());
  // The update's part comes after the first render, so the label is awaited.
  await waitFor(() => expect(result.current.short).toBe(`23.0.1 - 23.0.4 - development${end}`));
});
