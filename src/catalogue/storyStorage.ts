import { deviceStorage } from "@/platform/storage";

/** The device's storage as the catalogue uses it: a failure costs no more than the kept selection. */
export const storyStorage = {
  async getItem(key: string): Promise<string | null> {
    try {
      return await deviceStorage.getItem(key);
    } catch (error) {
      console.error("Stowbox getItem error:", error);
      return null;
    }
  },

  async setItem(key: string, value: string): Promise<void> {
    try {
      await deviceStorage.setItem(key, value);
    } catch (error) {
      console.error("Stowbox setItem error:", error);
    }
  },
};
