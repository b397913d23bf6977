import { createContext, type ReactNode, useContext } from "react";
// biome-ignore lint/style/noRestrictedImports: the one place that opens a window.
import { Modal, View } from "react-native";

/** True where a window must cover only what it stands in, as in the catalogue. */
export const ContainedWindows = createContext(false);

type ModalWindowProps = {
  /** What a screen reader calls the dialog. */
  name: string;
  visible: boolean;
  children: ReactNode;
  /** The back key was pressed. Without this it does nothing. */
  onRequestClose?: () => void;
  testID?: string;
};

/** A clear layer that fades in above everything, every sheet included. Each dialog stands in one. */
export function ModalWindow({ name, visible, children, onRequestClose, testID }: ModalWindowProps) {
  if (useContext(ContainedWindows)) {
    return (
      visible && (
        <View className="absolute inset-0 z-50" testID={testID}>
          {children}
        </View>
      )
    );
  }
  return (
    <Modal
      aria-label={name}
      animationType="fade"
      navigationBarTranslucent
      onRequestClose={onRequestClose}
      statusBarTranslucent
      testID={testID}
      transparent
      visible={visible}
    >
      {children}
    </Modal>
  );
}
