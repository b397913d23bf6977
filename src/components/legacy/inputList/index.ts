export { CheckBox } from "./CheckBox";
export { DietaryFilterNotice } from "./DietaryFilterNotice";
export { InputList, type InputListProps, type InputListRow, type ListItem } from "./InputList";
export { InputListItem } from "./InputListItem";
export { InputListItemOrder } from "./InputListItemOrder";
export { InputListItemPaymentMethod } from "./InputListItemPaymentMethod";
export { InputListItemWithImage } from "./InputListItemWithImage";
export { InputListItemWithText } from "./InputListItemWithText";
export { BASTING, CHECKBOX, RADIO } from "./listKinds";
