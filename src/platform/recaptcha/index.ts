export { recaptcha } from "./standIn";
