/** Answers any address of the chain's web site with a page that only says where the link led. */
export function answerPage(pathname: string): Response {
  const words = pathname
    .split("/")
    .pop()
    ?.replace(/[^a-z0-9]+/gi, " ")
    .trim();
  const title = words ? `${words.charAt(0).toUpperCase()}${words.slice(1)}` : "Ardel";
  const page = `<!doctype html>
<html lang="en">
  <meta name="viewport" content="width=device-width">
  <title>${title}</title>
  <body style="font: 18px sans-serif; margin: 3em auto; max-width: 30em; padding: 0 1em">
    <h1>${title}</h1>
    <p>This page stands in for one of the web site.</p>
  </body>
</html>`;
  return new Response(page, { headers: { "content-type": "text/html; charset=utf-8" } });
}
