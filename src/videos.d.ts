// A packaged video is a number on a phone and an address in a browser.
declare module "*.mp4" {
  const source: number | string;
  export default source;
}
