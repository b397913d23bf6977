import { createContext } from "react";

/** The picture that is shown large over the menu; none with null. */
export type ZoomImage = { uri: string | null };

export const ProductImageZoomContext = createContext<
  { setProductImageZoomContext(image: ZoomImage): void } | undefined
>(undefined);
