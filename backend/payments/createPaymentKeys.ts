import nacl from "tweetnacl";
import { decodeUTF8, encodeBase64 } from "tweetnacl-util";

export type PaymentKeys = {
  /** Base64; the app's build configuration carries it as PAYMENT_PUBLIC_KEY. */
  publicKey: string;
  /** Base64. */
  secretKey: string;
};

/**
 * The server's key pair. It is the same at each start, as everything here is: an app that was built earlier still
 * finds its server. It guards test cards only.
 */
export function createPaymentKeys(): PaymentKeys {
  const seed = nacl.hash(decodeUTF8("local server")).slice(0, nacl.box.secretKeyLength);
  const { publicKey, secretKey } = nacl.box.keyPair.fromSecretKey(seed);
  return { publicKey: encodeBase64(publicKey), secretKey: encodeBase64(secretKey) };
}
