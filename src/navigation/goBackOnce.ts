type Navigation = { isFocused(): boolean; goBack(): void };

/** A screen still takes presses while it slides away: a second `goBack` would close the one under it too. */
export function goBackOnce(navigation: Navigation): void {
  if (navigation.isFocused()) navigation.goBack();
}
