export { addToWallet } from "./addToWallet";
export { DownloadDigitalWalletSection } from "./DownloadDigitalWalletSection";
export { getDavireWalletType } from "./getDavireWalletType";
export { useIsDigitalWalletAvailableOnDevice } from "./useIsDigitalWalletAvailableOnDevice";
