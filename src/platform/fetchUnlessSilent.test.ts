import { fetchUnlessSilent } from "./fetchUnlessSilent";

const PLAIN = "Grilled over an open flame. ".repeat(400);
const encode = (text: string) => [...new TextEncoder().encode(text)];

/** Plain text around whole characters of two to four bytes, a cut one, a stray byte, and marks at the start and later. */
const ANSWER = Uint8Array.from([
  ...encode(`\uFEFF${PLAIN}Jalapeño’s 🌶\uFEFF`),
  ...[0xf0, 0x9f, 0x8c],
  ...encode(PLAIN),
  0xbf,
  ...encode(PLAIN),
]);

test.each([1, 7, 4096, 5001, ANSWER.length])(
  "an answer with broken characters reads the same in pieces of %i bytes",
  async (size) => {
    const body = new ReadableStream({
      start(controller) {
        for (let start = 0; start < ANSWER.length; start += size)
          controller.enqueue(ANSWER.slice(start, start + size));
        controller.close();
      },
    });
    const { text } = await fetchUnlessSilent("https://api.example.com", {
      silenceLimitMs: 1000,
      send: async () => new Response(body),
    });
    expect(text).toBe(`${PLAIN}Jalapeño’s 🌶\uFEFF\uFFFD${PLAIN}\uFFFD${PLAIN}`);
  },
);
