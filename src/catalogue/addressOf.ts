import { Image } from "react-native";

/** A packaged picture for a component that takes only an address. */
export function addressOf(picture: number | { uri: string }): string | undefined {
  return typeof picture === "number" ? Image.resolveAssetSource(picture)?.uri : picture.uri;
}
