// In development React lists each changed property for the profiler, and reads all through the old value to do so. A
// store's record that has been removed, such as the profile at a sign-out, throws there, and React then draws no more.
// It does this only if it finds this function as it loads. Remove once it no longer lets such an error through.
if (__DEV__) Object.assign(console, { timeStamp: undefined });
