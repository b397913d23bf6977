export { crashReporter } from "./standIn";
