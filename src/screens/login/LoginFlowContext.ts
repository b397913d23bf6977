import { createContext, type RefObject, useContext } from "react";
import { NAVIGATION } from "@/constants";
import type { Landing } from "@/navigation/routes";
import type { RootNavigation } from "./closeRoutes";

type LoginFlowValues = Landing & {
  onClose: () => void;
  /** The flow has a navigation of its own; this one moves the app. */
  parentNavigation?: RootNavigation;
  /** The password of the sign-in that waits for its SMS code: a new code takes a new sign-in. It ends with the flow. */
  passwordRef: RefObject<string>;
};

export const LoginFlowContext = createContext<LoginFlowValues>({
  onClose() {},
  landingScreen: NAVIGATION.HOME,
  passwordRef: { current: "" },
});

export const useLoginFlowContext = () => useContext(LoginFlowContext);
