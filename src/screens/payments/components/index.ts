export { CheckoutTotals } from "./CheckoutTotals";
export { type PaymentMethodEntry, PaymentMethodList } from "./PaymentMethodList";
export { PaymentMethodRow } from "./PaymentMethodRow";
export { RedeemPointsCard } from "./RedeemPointsCard";
