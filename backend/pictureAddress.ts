import type { RequestContext } from "./api";

/** Resolves an `image` field: the world names a picture, the app needs its address. */
export function pictureAddress(
  { image }: { image?: string | null },
  _args: unknown,
  { address }: RequestContext,
) {
  return image && `${address}/pictures/${image}.webp`;
}
