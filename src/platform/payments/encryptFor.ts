import nacl from "tweetnacl";
import { decodeBase64, decodeUTF8, encodeBase64 } from "tweetnacl-util";

/** Encrypts a text so that only the owner of the public key (Base64) can read it. Throws without a usable key. */
export function encryptFor(publicKey: string, text: string): string {
  const oneOffKeys = nacl.box.keyPair();
  const nonce = nacl.randomBytes(nacl.box.nonceLength);
  const box = nacl.box(decodeUTF8(text), nonce, decodeBase64(publicKey), oneOffKeys.secretKey);
  return encodeBase64(Uint8Array.from([...oneOffKeys.publicKey, ...nonce, ...box]));
}
