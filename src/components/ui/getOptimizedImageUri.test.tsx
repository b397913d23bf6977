/*
 * Checks which addresses are sent to the image service and with what size, and which come back
 * untouched.
 */
import { getOptimizedImageUri } from "./getOptimizedImageUri";

test("a picture of the chain comes in the size of its box", () => {
  const { host, pathname, searchParams } = new URL(
    getOptimizedImageUri("https://assets.ardels.example/chips.png", { width: 120.5, height: 150 }),
  );
  expect(host + pathname).toBe("ardels.imgix.example/chips.png");
  // `dpr` is left out, as it depends on the device; the width of 120.5 is rounded to 121.
  expect(Object.fromEntries(searchParams)).toMatchObject({
    fit: "crop",
    w: "121",
    h: "150",
    auto: "format,compress",
  });
});

// In turn: an SVG in capitals, a scheme that is not in the mapping, a foreign host, and a host
// that merely begins like the chain's.
test.each([
  "https://assets.ardels.example/logo.SVG",
  "http://assets.ardels.example/chips.png",
  "https://example.com/chips.png?size=9",
  "https://assets.ardels.example.au/chips.png",
])("%s stays as it is", (uri) => {
  expect(getOptimizedImageUri(uri, { width: 10, height: 10 })).toBe(uri);
});
