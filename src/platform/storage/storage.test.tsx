/*
 * Checks the phone's storage with a text that has to be split, and then with a short one in its
 * place.
 */
import AsyncStorage from "@react-native-async-storage/async-storage";
import { deviceStorage } from ".";

test("a text too long for one entry comes back whole, and leaves nothing when it is replaced", async () => {
  // 7 characters times 200,000 make 1,400,000: three pieces, of which the last has 400,000.
  const menu = "Chips, ".repeat(200_000);
  await deviceStorage.setItem("menu", menu);
  expect(await deviceStorage.getItem("menu")).toBe(menu);
  for (const key of await AsyncStorage.getAllKeys()) {
    expect((await AsyncStorage.getItem(key))?.length).toBeLessThan(1_000_000);
  }

  await deviceStorage.setItem("menu", "Chips");
  expect(await deviceStorage.getItem("menu")).toBe("Chips");
  // The keys "menu/1" to "menu/3" must have gone with the long text.
  expect(await AsyncStorage.getAllKeys()).toEqual(["menu"]);
});
