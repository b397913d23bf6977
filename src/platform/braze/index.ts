export { braze } from "./standIn";
