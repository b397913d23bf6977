/*
 * Shows the popup with a title and a line of text. `OpenedSheet` hands its child function a ref,
 * which must reach the popup, as that is the handle a sheet is opened by.
 */
import type { ComponentProps } from "react";
import { OpenedSheet } from "@/catalogue/OpenedSheet";
import { action, type Meta, type Story } from "@/catalogue/story";
import { PopupSheet } from "./PopupSheet";
import { Text } from "./Text";

type Props = ComponentProps<typeof PopupSheet>;

export default { title: "UI/PopupSheet", component: PopupSheet } satisfies Meta<Props>;

export const Default: Story<Props> = {
  render: () => (
    <OpenedSheet>
      {(ref) => (
        <PopupSheet onDismiss={action("onDismiss")} ref={ref} title="Allergens">
          <Text className="container">Contains wheat, sesame and soy.</Text>
        </PopupSheet>
      )}
    </OpenedSheet>
  ),
};
