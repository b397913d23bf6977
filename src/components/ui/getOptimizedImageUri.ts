import { PixelRatio } from "react-native";

/** Where the chain keeps its pictures, and the image service that hands out smaller copies of the same files. */
const ASSET_HOSTS = [
  { domain: "https://assets.dev.ardels.example", imgixDomain: "https://ardels-dev.imgix.example" },
  { domain: "https://assets.staging.ardels.example", imgixDomain: "https://ardels-staging.imgix.example" },
  { domain: "https://assets.ardels.example", imgixDomain: "https://ardels.imgix.example" },
];

const deviceDPR = PixelRatio.get();

/** The address of a copy that fits a box of this size, in layout units. A picture of any other host stays as it is. */
export function getOptimizedImageUri(
  uri: string,
  { width, height }: { width: number; height: number },
): string {
  const host = ASSET_HOSTS.find(({ domain }) => uri.startsWith(domain));
  if (!host || /svg$/i.test(uri)) return uri;

  const address = new URL(uri.replace(host.domain, host.imgixDomain));
  address.searchParams.set("fit", "crop");
  address.searchParams.set("w", String(Math.round(width)));
  address.searchParams.set("h", String(Math.round(height)));
  address.searchParams.set("dpr", String(deviceDPR));
  address.searchParams.set("auto", "format,compress");
  return address.href;
}
