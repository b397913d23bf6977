import { type ReactNode, type Ref, useEffect, useRef } from "react";
import { View } from "react-native";
import { Button } from "@/components/ui";
import type { SheetHandle } from "@/components/ui/ModalSheet/PresentedSheet";

type OpenedSheetProps = { children: (ref: Ref<SheetHandle>) => ReactNode };

/** Opens a sheet that is no route, and opens it again at a press. */
export function OpenedSheet({ children }: OpenedSheetProps) {
  const sheet = useRef<SheetHandle>(null);
  useEffect(() => sheet.current?.present(), []);
  return (
    <View className="flex-1 bg-warm-white-2 p-4">
      <Button onPress={() => sheet.current?.present()}>Open the sheet</Button>
      {children(sheet)}
    </View>
  );
}
