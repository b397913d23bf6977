import type { ComponentProps } from "react";
import { Picture } from "@/components/ui/Picture";

type ImageProps = ComponentProps<typeof Picture> & { uri: string };

/** The kit's picture by its address, as the older screens ask for it. A `source` wins over `uri`. */
export function Image({ uri, ...props }: ImageProps) {
  return <Picture source={{ uri }} {...props} />;
}
