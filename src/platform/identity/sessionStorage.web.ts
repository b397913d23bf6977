// A browser reads and decodes at no cost, and its other tabs write the same entries: no copy here.
export { defaultStorage as sessionStorage } from "aws-amplify/utils";

export function decodeTokensOnce(): void {}
