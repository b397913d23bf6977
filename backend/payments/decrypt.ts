/*
 * Splits the decoded bytes into a one-off public key (0 to 31), a nonce (32 to 55) and the box
 * (from 56), then opens the box with the server's secret key.
 */
import nacl from "tweetnacl";
import { decodeBase64, encodeUTF8 } from "tweetnacl-util";
import { createPaymentKeys } from "./createPaymentKeys";

const secretKey = decodeBase64(createPaymentKeys().secretKey);

/** Reads what the app's payment module encrypted for this server; undefined when it didn't. */
export function decrypt(text: string): string | undefined {
  try {
    const sealed = decodeBase64(text);
    const nonceStart = nacl.box.publicKeyLength;
    const boxStart = nonceStart + nacl.box.nonceLength;
    const oneOffKey = sealed.slice(0, nonceStart);
    const opened = nacl.box.open(
      sealed.slice(boxStart),
      sealed.slice(nonceStart, boxStart),
      oneOffKey,
      secretKey,
    );
    return opened ? encodeUTF8(opened) : undefined;
  } catch {
    // Bad Base64 or a text too short throws.
    return undefined;
  }
}
