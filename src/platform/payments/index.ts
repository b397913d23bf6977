export { AdyenGooglePay, AdyenPayment } from "./standIn";
