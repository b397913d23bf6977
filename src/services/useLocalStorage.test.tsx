import { act, renderHook, waitFor } from "@testing-library/react-native";
import { deviceStorage } from "@/platform/storage";
import { localStorage } from "./localStorage";
import { logger } from "./logger";
import { useLocalStorage } from "./useLocalStorage";

afterEach(() => jest.restoreAllMocks());

test("the default stands until a value is written, and the next screen reads that", async () => {
  const useVisits = () => useLocalStorage("visits", { count: 0 });
  const { result } = await renderHook(useVisits);
  await waitFor(() => expect(result.current[0]).toEqual({ count: 0 }));

  const visit = () => result.current[1]((visits) => ({ count: (visits?.count ?? 0) + 1 }));
  await act(() => Promise.all([visit(), visit()]));
  const next = await renderHook(useVisits);
  await waitFor(() => expect(next.result.current[0]).toEqual({ count: 2 }));
});

test("the default stands in for a damaged value", async () => {
  await deviceStorage.setItem("visits", '{"count":');
  const { result } = await renderHook(() => useLocalStorage("visits", { count: 0 }));
  await waitFor(() => expect(result.current[0]).toEqual({ count: 0 }));
});

test("a written value is held although the device refuses it, and although an older one is read later", async () => {
  let finishReading = (_stored: string) => {};
  jest.spyOn(localStorage, "getItem").mockReturnValue(
    new Promise((resolve) => {
      finishReading = resolve;
    }),
  );
  jest.spyOn(localStorage, "setItem").mockRejectedValue(new Error("Full"));
  const logError = jest.spyOn(logger, "error").mockImplementation(() => {});
  const { result } = await renderHook(() => useLocalStorage<string>("name"));

  await act(() => result.current[1]("new"));
  await act(() => finishReading("old"));
  expect(result.current[0]).toBe("new");
  expect(logError).toHaveBeenCalledWith("Error setting item name: ", { error: new Error("Full") });
});
