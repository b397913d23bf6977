export { browserTabs } from "@/platform/browserTabs";
