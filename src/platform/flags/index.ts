export { flagLibrary } from "./standIn";
