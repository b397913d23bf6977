// Left to itself, Node takes a worker's heap apart for longer than the half second that Jest waits, which then reports a
// leak. This runs only when nothing is left open, so a real leak is still reported.
process.once("beforeExit", (code) => process.exit(code));
