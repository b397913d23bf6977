// The app's timers run on after their test, above all after one that failed. They must keep neither Jest nor a worker from
// ending. While a test runs, its own time limit does.
const { setInterval, setTimeout } = globalThis;
Object.assign(globalThis, {
  setInterval: (...args: Parameters<typeof setInterval>) => setInterval(...args).unref(),
  setTimeout: Object.assign(
    (...args: Parameters<typeof setTimeout>) => setTimeout(...args).unref(),
    setTimeout,
  ),
});
