export { pushMessaging } from "./standIn";
