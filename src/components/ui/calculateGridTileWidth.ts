/** At each side of the menu's grid, as the class `container` has it. */
export const CONTAINER_PADDING = 16;

/** Between the two tiles of a row. */
export const GRID_GAP = 16;

export function calculateGridTileWidth(windowWidth: number): number {
  // One less, so that rounding to the screen's pixels never pushes the second tile into the next row.
  return Math.floor((windowWidth - 2 * CONTAINER_PADDING - GRID_GAP) / 2) - 1;
}
