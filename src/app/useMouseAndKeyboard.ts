/** What a browser's mouse and keyboard need on top. A phone has neither. */
export function useMouseAndKeyboard(): void {}
