export * from "./fitLength";
export * from "./formatBytes";
export * from "./formatCardNumber";
export * from "./formatExpiryDate";
export * from "./numbers";
export * from "./onlyDigits";
export * from "./shortenList";
export * from "./titleCase";
