/*
 * Checks where the unit changes and where it stops: one byte short of a megabyte still reads "1024
 * KB", and a gigabyte stays in MB.
 */
import { formatBytes } from "./formatBytes";

test.each([
  { bytes: 0, text: "0 Bytes" },
  { bytes: 500, text: "500 Bytes" },
  { bytes: 1024, text: "1 KB" },
  { bytes: 1536, text: "1.5 KB" },
  { bytes: 1024 ** 2 - 1, text: "1024 KB" },
  { bytes: 1024 ** 2, text: "1 MB" },
  { bytes: 1024 ** 3, text: "1024 MB" },
])("$bytes bytes read: $text", ({ bytes, text }) => {
  expect(formatBytes(bytes)).toBe(text);
});
