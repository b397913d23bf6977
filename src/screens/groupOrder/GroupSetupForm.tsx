/*
 * Draws the questions of a group order's set-up, with the submit button as a separate piece for
 * the caller's footer. Both read and change the answers through the `setup` they are given, and
 * neither keeps a copy. Stores and feature flags decide which choices can be pressed and which
 * failure is explained. When something new appears at the form's end, the surrounding scroll view
 * is moved there.
 */
import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { View } from "react-native";
import {
  Button,
  FormSection,
  InPageMessage,
  ListSelect,
  ModalImageHeader,
  SectionHeader,
  Text,
  TextField,
  useModalSheetScrollContext,
} from "@/components/ui";
import { icons } from "@/components/ui/icons";
import type { PictureSource } from "@/components/ui/useOptimizedImageSource";
import { colors, GROUP_ORDER_TYPES } from "@/constants";
import { withoutBlanks } from "@/formatters";
import { useIsRestaurantListed } from "@/stores/flags/useIsRestaurantListed";
import { isValidTableNumber } from "@/stores/ordering/Fulfilment";
import { useRootStore } from "@/stores/RootStoreContext";
import { useShouldEnableRecommendationEngine } from "@/stores/recommendations/useShouldEnableRecommendationEngine";
import type { GroupSetup } from "./useGroupSetup";

const { EVERYONE_CHOOSES, YOU_CHOOSE } = GROUP_ORDER_TYPES;

/**
 * Once the status is "failed", `GroupOrderStore.isInGroup` picks between this and the next text. A
 * host who sets up a second group reads this one; a server that refuses someone without a group
 * leads to the other.
 */
const ALREADY_IN_GROUP = "You're already in a group order. Please finish it before you start another.";
const CRITICAL_ERROR =
  "A critical error has occurred. Our team has been notified and is working hard to fix this problem.";

/**
 * The optional props are the differences between the set-up screens; what the form does is the
 * same in each.
 */
type GroupSetupFormProps = {
  setup: GroupSetup;
  /** Without one, the kit's. */
  picture?: PictureSource;
  /**
   * Puts an icon before the table's label. It is off unless a caller asks for it.
   */
  showsMarker?: boolean;
  tableFieldClassName?: string;
  /**
   * Shifts the name's field to the right, by the `pl-9` class.
   */
  indentsName?: boolean;
  /**
   * Seen only while everyone chooses, because the name's field isn't rendered otherwise. The
   * caller decides when there is an error.
   */
  nameError?: string;
};

/** The table, who is ordering, and the group's name. Scrolling and the footer are the caller's. */
export const GroupSetupForm = observer(function GroupSetupForm({
  setup,
  picture,
  showsMarker = false,
  tableFieldClassName = "w-32",
  indentsName = false,
  nameError,
}: GroupSetupFormProps) {
  // The table's field stays open to edits even when the order isn't for dining in; just the
  // message and the first choice depend on `isDineIn`.
  const { GroupOrderStore, OrderingContextStore } = useRootStore();
  const { isDineIn } = OrderingContextStore;
  // "Everyone chooses" needs the restaurant on this list and a dine-in order. An empty list
  // disables it and leaves "You choose" as it was, since that depends on `hasQuiz` alone.
  const isWhitelisted = useIsRestaurantListed("tab-ordering-restaurant-whitelist");
  const hasQuiz = useShouldEnableRecommendationEngine();
  const { answers, edit, isInviting, status } = setup;
  // Choosing "Everyone chooses" reveals the name's field, so the form scrolls down to it.
  useScrollToEndWhen(isInviting);
  // Counts a change to "failed". Any other status in between, such as "creating" on a second
  // attempt, makes a repeated failure scroll again.
  useScrollToEndWhen(status === "failed");

  return (
    <>
      <ModalImageHeader
        backgroundImage={picture}
        headlineLines={["Group", "order"]}
        subtitle="Things are more fun with friends. And, they're a hell of a lot easier too. Get your group order started now."
      />
      {/* A push message opens the form whatever the order is. */}
      {!isDineIn && (
        <View className="px-4 pt-4">
          <InPageMessage
            body="Group orders are for dining in. Choose dine in and your restaurant first."
            variant="info"
          />
        </View>
      )}
      <FormSection>
        <TableNumberRow fieldClassName={tableFieldClassName} setup={setup} showsMarker={showsMarker} />
      </FormSection>
      <FormSection showBorder={false}>
        <SectionHeader required title="Who's ordering?" />
        <ListSelect
          disabled={!isWhitelisted || !isDineIn}
          isFirst
          isSelected={isInviting}
          label="Everyone chooses"
          onPress={() => edit({ groupOrderType: EVERYONE_CHOOSES })}
          showDivider
          subtitle="Invite guests to add items to group order"
        />
        {isInviting && (
          <View className={`border-b border-warm-white-3 py-3.5 ${indentsName ? "pl-9" : ""}`}>
            <TextField
              autoCapitalize="sentences"
              error={nameError}
              label="Group name"
              maxLength={30}
              onChangeText={(groupName) => edit({ groupName })}
              onSubmitEditing={setup.submit}
              placeholder="Birthday lunch"
              value={answers.groupName}
            />
          </View>
        )}
        <ListSelect
          disabled={!hasQuiz}
          isLast
          isSelected={answers.groupOrderType === YOU_CHOOSE}
          label="You choose"
          onPress={() => edit({ groupOrderType: YOU_CHOOSE })}
          showDivider
          subtitle="Take the lead or let us help you select"
        />
        <Text className="pt-4 text-sm text-grey-70">Just a reminder, group orders can't be split paid</Text>
        {status === "failed" && (
          <View className="pt-3">
            <InPageMessage
              body={GroupOrderStore.isInGroup ? ALREADY_IN_GROUP : CRITICAL_ERROR}
              variant="error"
            />
          </View>
        )}
      </FormSection>
    </>
  );
});

/**
 * `inviteText` appears only while everyone chooses; for "You choose" the button reads "Continue".
 */
type GroupSetupButtonProps = { setup: GroupSetup; inviteText?: string };

/**
 * The name's field calls the same `setup.submit` from the keyboard, where the button's disabled
 * and loading states don't apply. A guard against submitting twice therefore can't live in this
 * button alone.
 */
export function GroupSetupButton({ setup, inviteText = "Invite group" }: GroupSetupButtonProps) {
  return (
    <Button
      disabled={!setup.canSubmit}
      fullWidth
      loading={setup.status === "creating"}
      onPress={setup.submit}
    >
      {setup.isInviting ? inviteText : "Continue"}
    </Button>
  );
}

/**
 * Nothing is optional here, because `GroupSetupForm` has already filled in the defaults.
 */
type TableNumberRowProps = { setup: GroupSetup; showsMarker: boolean; fieldClassName: string };

function TableNumberRow({
  setup: { answers, edit, edits },
  showsMarker,
  fieldClassName,
}: TableNumberRowProps) {
  // Judges what was edited, so a table number that was filled in beforehand isn't marked as wrong.
  // Blanks are removed on the way in: "7 " becomes "7" and is valid, while "07" stays as typed and
  // brings up the message.
  const isWrong = edits.tableNumber !== undefined && !isValidTableNumber(edits.tableNumber);
  return (
    <View className="gap-1.5">
      <View className="flex-row items-center gap-2">
        {showsMarker && <icons.markerWithLine fill={colors.black} height={24} width={24} />}
        <Text className="flex-1 text-base font-semibold">Table number</Text>
        <TextField
          aria-label="Table number"
          containerClassName={fieldClassName}
          hasError={isWrong}
          keyboardType="number-pad"
          maxLength={2}
          onChangeText={(text) => edit({ tableNumber: withoutBlanks(text) })}
          value={answers.tableNumber}
        />
      </View>
      {/* Under the narrow field it would take four lines. */}
      {isWrong && (
        <Text aria-live="polite" className="text-sm text-primary-red">
          Please enter a valid table number to start your group order
        </Text>
      )}
    </View>
  );
}

/** The name's field and the failure appear at the form's end, which a small screen doesn't show. */
function useScrollToEndWhen(hasAppeared: boolean): void {
  // May be missing when the form stands outside a modal sheet's scroll view, in which case nothing
  // scrolls.
  const scroll = useModalSheetScrollContext();
  // Runs when the flag turns true, and not on later renders while it stays true. Typing in the
  // name's field therefore doesn't move the form.
  useEffect(() => {
    // The height is read at the moment of scrolling. Used as an offset, the whole height of the
    // content aims at its very end.
    if (hasAppeared) scroll?.scrollToOffset(scroll.contentHeight.get());
  }, [hasAppeared, scroll]);
}
