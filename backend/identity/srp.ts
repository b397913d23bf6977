import { createDiffieHellman, createHash, getDiffieHellman, hkdfSync, randomBytes } from "node:crypto";

/**
 * Secure remote password: client and server prove to each other that they know the password, which never
 * travels and which the server keeps as a verifier only. The names of the numbers are the protocol's.
 */
const prime = getDiffieHellman("modp15").getPrime();
const N = toNumber(prime);
const g = 2n;
const k = hash(toBytes(N), toBytes(g));

export type Verifier = { salt: bigint; v: bigint };

/** `account` is the pool's name followed by the user's id. */
export function createVerifier(account: string, password: string): Verifier {
  const salt = toNumber(randomBytes(16));
  const identity = createHash("sha256").update(`${account}:${password}`).digest();
  return { salt, v: power(g, hash(toBytes(salt), identity)) };
}

export type Exchange = { B: bigint; key: Buffer };

/** Answers the client's number A with B; a client that knows the password comes to the same key. */
export function openExchange({ v }: Verifier, A: bigint): Exchange {
  // With such an A everybody would know the key.
  if (A % N === 0n) throw new Error("A must not be a multiple of N");
  const b = toNumber(randomBytes(32));
  const B = (k * v + power(g, b)) % N;
  const u = hash(toBytes(A), toBytes(B));
  const S = power((A * power(v, u)) % N, b);
  return { B, key: Buffer.from(hkdfSync("sha256", toBytes(S), toBytes(u), "Caldera Derived Key", 16)) };
}

/** `base ** exponent % N`. Node's key exchange computes just this, a hundred times faster than bigint does. */
function power(base: bigint, exponent: bigint): bigint {
  const exchange = createDiffieHellman(prime, Number(g));
  exchange.setPrivateKey(toBytes(exponent));
  return toNumber(exchange.computeSecret(toBytes(base)));
}

function hash(...parts: Buffer[]): bigint {
  return toNumber(createHash("sha256").update(Buffer.concat(parts)).digest());
}

function toNumber(bytes: Buffer): bigint {
  return BigInt(`0x${bytes.toString("hex")}`);
}

/** The shortest bytes whose first bit is 0, as if the number had a sign. */
function toBytes(number: bigint): Buffer {
  const digits = number.toString(16);
  const bytes = Buffer.from(digits.length % 2 ? `0${digits}` : digits, "hex");
  return (bytes[0] ?? 0) > 127 ? Buffer.concat([Buffer.alloc(1), bytes]) : bytes;
}
