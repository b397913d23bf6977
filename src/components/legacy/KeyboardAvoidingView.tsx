import { useEffect, useRef } from "react";
import { Keyboard, type ScrollView } from "react-native";
import { FormScrollView, type FormScrollViewProps } from "@/components/form/FormScrollView";

/** The scroll view of an older form: it leaves room under the focused field, and returns to its top after typing. */
export function KeyboardAvoidingView({
  onScrollBeginDrag,
  ...props
}: Omit<FormScrollViewProps, "scrollViewRef">) {
  const scrollViewRef = useRef<ScrollView>(null);
  const wasDragged = useRef(false);

  useEffect(() => {
    const listeners = [
      Keyboard.addListener("keyboardDidShow", () => {
        wasDragged.current = false;
      }),
      // A drag hides the keyboard too, and the content must stay under the finger then.
      Keyboard.addListener("keyboardDidHide", () => {
        if (!wasDragged.current) scrollViewRef.current?.scrollTo({ x: 0, y: 0 });
      }),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);

  return (
    <FormScrollView
      bottomOffset={140}
      contentContainerStyle={{ flexGrow: 1 }}
      {...props}
      onScrollBeginDrag={(event) => {
        wasDragged.current = true;
        onScrollBeginDrag?.(event);
      }}
      scrollViewRef={scrollViewRef}
    />
  );
}
