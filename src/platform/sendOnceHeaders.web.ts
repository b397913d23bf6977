/** None: a browser can't be kept from it, and would first ask the API whether it takes such a header. */
export const sendOnceHeaders: Record<string, string> = {};
