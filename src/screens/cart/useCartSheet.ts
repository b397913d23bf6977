import { useContext } from "react";
import { navigationService } from "@/navigation/navigationService";
import type { RouteParams } from "@/navigation/routes";
import { ModalCallbacksContext } from "./ModalCallbacksContext";

/** The sheet's callbacks, for the pieces of the cart, which stand nowhere else. */
export function useCartSheet() {
  const callbacks = useContext(ModalCallbacksContext);
  if (!callbacks) throw new Error("The cart must stand in the cart sheet");

  return {
    ...callbacks,
    /** Closes the sheet, and goes on once it is out of the way. The timer has to outlive the cart. */
    leaveFor<Name extends "App" | "ProductDetailSheet">(
      name: Name,
      params: RouteParams[Name],
      delay: number,
    ) {
      callbacks.onClose();
      setTimeout(() => navigationService.navigate(name, params), delay);
    },
  };
}
