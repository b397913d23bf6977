import type { ComponentProps } from "react";
import { AlertDialog } from "@/components/ui/AlertDialog";

type AlertModalProps = Omit<ComponentProps<typeof AlertDialog>, "visible" | "showChevronPattern"> & {
  show: boolean;
};

/** A screen's own dialog with one button. An alert of the app goes to `AlertsStore`, which shows one at a time. */
export function AlertModal({ show, ...props }: AlertModalProps) {
  return <AlertDialog {...props} showChevronPattern visible={show} />;
}
