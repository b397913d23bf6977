import type { ImageSource } from "expo-image";
import {
  canUseImgix,
  type ImgixParams,
  uriToImgixUri,
  withImgixParams,
} from "@/components/ui/getOptimizedImageUri";
import { Picture } from "@/components/ui/Picture";
import { Box, type BoxProps } from "./Box";

type Size = number | `${number}%`;

type ImgixImageProps = Omit<BoxProps, "width" | "height"> & {
  source: ImageSource & { uri: string };
  width: Size;
  height: Size;
  /** For the image service; they win over the usual ones. */
  params?: ImgixParams;
};

/** A remote picture, asked for at the size that it is shown in, whoever hosts it. */
export function ImgixImage({ source, width, height, params, ...box }: ImgixImageProps) {
  const imgixUri = canUseImgix(source.uri) && uriToImgixUri(source.uri);
  const uri = imgixUri ? withImgixParams(imgixUri, { w: width, h: height, ...params }) : source.uri;
  return (
    <Box flexGrow={1} {...box}>
      <Picture source={{ ...source, uri }} style={{ width, height }} />
    </Box>
  );
}
