// A packaged picture is a number on a phone and an address in a browser.
declare module "*.webp" {
  const source: number | { uri: string };
  export default source;
}

declare module "*.png" {
  const source: number | { uri: string };
  export default source;
}
