export { facebook, googleAnalytics, mParticle } from "./standIn";
