import { deviceStorage } from "@/platform/storage";

/** Values kept on the device as JSON. Every operation rejects when the device store fails. */
export const localStorage = {
  /** Null when nothing is stored, or a damaged text. The caller states what it once stored there; nothing checks it. */
  async getItem<Value = unknown>(key: string): Promise<Value | null> {
    const text = await deviceStorage.getItem(key);
    try {
      return text === null ? null : JSON.parse(text);
    } catch {
      return null;
    }
  },

  async setItem(key: string, value: unknown): Promise<void> {
    await deviceStorage.setItem(key, JSON.stringify(value));
  },

  async removeItem(key: string): Promise<void> {
    await deviceStorage.removeItem(key);
  },
};
