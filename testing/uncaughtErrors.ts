// React hands an error that no caller gets, such as one in a transition, to this global, which it looks for when it loads.
// Thrown here, it fails the test that runs. Without this, most versions of Node keep it to themselves.
const { queueMicrotask } = globalThis;
globalThis.reportError = (error) =>
  queueMicrotask(() => {
    throw error;
  });
