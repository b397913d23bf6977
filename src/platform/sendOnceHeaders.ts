/** Keeps the phone from repeating a request by itself when its connection breaks: modules/send-once looks for them. */
export const sendOnceHeaders: Record<string, string> = { "Send-Once": "true" };
