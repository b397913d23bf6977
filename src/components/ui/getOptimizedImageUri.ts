import { PixelRatio } from "react-native";

/** Where the chain keeps its pictures, and the image service that hands out smaller copies of the same files. */
export const domainMapping = [
  { domain: "https://assets.dev.ardels.example", imgixDomain: "https://ardels-dev.imgix.example" },
  { domain: "https://assets.staging.ardels.example", imgixDomain: "https://ardels-staging.imgix.example" },
  { domain: "https://assets.ardels.example", imgixDomain: "https://ardels.imgix.example" },
];

export const deviceDPR = PixelRatio.get();

/** In layout units, not in pixels. */
export type ImageSize = { width: number; height: number };

/** The address of a copy that fits a box of this size. A picture of any other host stays as it is. */
export function getOptimizedImageUri(uri: string, { width, height }: ImageSize): string {
  const imgixUri = canUseImgix(uri) && uriToImgixUri(uri);
  if (!imgixUri || imgixUri === uri) return uri;

  return withImgixParams(imgixUri, { w: Math.round(width), h: Math.round(height) });
}

export type ImgixParams = Record<string, string | number>;

/** Asks for a cropped, compressed copy for this screen. `params` give its size, and win over the usual ones. */
export function withImgixParams(
  uri: string,
  { w, h, ...params }: ImgixParams & Record<"w" | "h", string | number>,
): string {
  const address = new URL(uri);
  const query = { fit: "crop", w, h, dpr: deviceDPR, auto: "format,compress", ...params };
  for (const [name, value] of Object.entries(query)) address.searchParams.set(name, String(value));
  return address.href;
}

/** The same file at the image service, if it is one of the chain's. */
export function uriToImgixUri(uri: string | null | undefined): string | null {
  if (!uri) return null;
  // The host has to end where the origin ends: "<origin>.au/…" is somebody else's.
  const host = domainMapping.find(
    ({ domain }) => uri.startsWith(domain) && /^([/?#]|$)/.test(uri.slice(domain.length)),
  );
  return host ? uri.replace(host.domain, host.imgixDomain) : uri;
}

export function canUseImgix(source: unknown): boolean {
  const address = String(source).toLowerCase();
  return address.startsWith("http") && !address.endsWith("svg");
}
