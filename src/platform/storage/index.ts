import AsyncStorage from "@react-native-async-storage/async-storage";
import type { DeviceStorage } from "./contract";

/** Android reads no entry of more than 2 MB, and a menu can be longer: such texts are kept in pieces. */
const PIECE_LENGTH = 500_000;

/** Stands under the key of a text in pieces, followed by their number. */
const PIECES = "in pieces: ";

export const deviceStorage: DeviceStorage = {
  async getItem(key) {
    const text = await AsyncStorage.getItem(key);
    const pieces = pieceKeys(key, text);
    if (pieces.length === 0) return text;
    return (await Promise.all(pieces.map((piece) => AsyncStorage.getItem(piece)))).join("");
  },

  async setItem(key, text) {
    const earlierPieces = pieceKeys(key, await AsyncStorage.getItem(key));
    const isLong = text.length > PIECE_LENGTH;
    const header = isLong ? `${PIECES}${Math.ceil(text.length / PIECE_LENGTH)}` : text;
    const pieces = pieceKeys(key, header);
    await AsyncStorage.multiSet([
      ...pieces.map((piece, index): [string, string] => [
        piece,
        text.slice(index * PIECE_LENGTH, (index + 1) * PIECE_LENGTH),
      ]),
      [key, header],
    ]);
    await AsyncStorage.multiRemove(earlierPieces.slice(pieces.length));
  },

  async removeItem(key) {
    await AsyncStorage.multiRemove([key, ...pieceKeys(key, await AsyncStorage.getItem(key))]);
  },
};

/** None for a text that is kept whole. */
function pieceKeys(key: string, text: string | null): string[] {
  if (!text?.startsWith(PIECES)) return [];
  return Array.from({ length: Number(text.slice(PIECES.length)) }, (_, index) => `${key}/${index + 1}`);
}
