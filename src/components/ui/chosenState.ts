/** Says of a button whether it is the chosen one. Android reads the first; a browser allows a button only the second. */
export function chosenState(isChosen: boolean | undefined) {
  return { accessibilityState: { selected: isChosen }, "aria-pressed": isChosen };
}
