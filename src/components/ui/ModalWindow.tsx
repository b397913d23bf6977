import { createContext, type ReactNode, useCallback, useContext } from "react";
// biome-ignore lint/style/noRestrictedImports: the one place that opens a window.
import { Modal, View } from "react-native";
import { TakesPressesContext } from "./usePressInFront";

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
  // It fades in above screens that may be covered, and still takes presses while it fades out.
  const takesPresses = useCallback(() => visible, [visible]);
  const content = <TakesPressesContext value={takesPresses}>{children}</TakesPressesContext>;

  if (useContext(ContainedWindows)) {
    return (
      visible && (
        <View className="absolute inset-0 z-50" testID={testID}>
          {content}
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
      {content}
    </Modal>
  );
}
