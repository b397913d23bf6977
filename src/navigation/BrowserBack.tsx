/** Phones have a back button of their own. */
export function BrowserBack() {
  return null;
}

export function useBrowserBackStep(_onBack: () => void): void {}
