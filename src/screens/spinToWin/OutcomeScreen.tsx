import { useNavigation } from "@react-navigation/native";
import type { NativeStackNavigationProp } from "@react-navigation/native-stack";
import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { View } from "react-native";
import { ActionButtonTray, BackButton, Body, Button, LabelButton, Screen } from "@/components/legacy";
import type { RouteParams } from "@/navigation/routes";
import { useCompetition } from "@/stores/competition/useCompetition";

type OutcomeScreenProps = {
  title: string;
  /** On the one button that is left when the entries are used up. */
  leaveTitle: string;
  children: ReactNode;
};

/** The head and foot of a win and of a loss. They lead back to the wheel while the member can play, else to the menu. */
export const OutcomeScreen = observer(function OutcomeScreen({
  title,
  leaveTitle,
  children,
}: OutcomeScreenProps) {
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams>>();
  const { entries, userCanEnter } = useCompetition();

  const goToMenu = () => navigation.navigate("Main", { screen: "MenuTab" });
  // Where the wheel has gone, new spins bring it back in this screen's place.
  const goToWheel = (startSpin: boolean) => navigation.popTo("SpinToWin", { startSpin });

  const footer = (
    <ActionButtonTray showBoxShadow={false}>
      {userCanEnter ? (
        <>
          <Button onPress={() => goToWheel(true)} title={`Spin again (${entries})`} />
          <LabelButton mb="6px" mt="18px" onPress={goToMenu} textAlign="center" title="Back to menu" />
        </>
      ) : (
        <Button onPress={goToMenu} title={leaveTitle} />
      )}
    </ActionButtonTray>
  );

  return (
    <Screen backgroundColor="background" footer={footer}>
      <View className="min-h-[58px] flex-row items-center px-[18px]">
        <Body accessibilityRole="header" ml="28px" style={{ flex: 1 }} textAlign="center">
          {title}
        </Body>
        <BackButton
          accessibilityLabel="Dismiss"
          redirectTo={userCanEnter ? () => goToWheel(false) : goToMenu}
          useCloseButton
        />
      </View>
      {children}
    </Screen>
  );
});
