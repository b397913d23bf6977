import { type ComponentType, type Ref, useImperativeHandle, useState } from "react";
import { TextInput, type TextInputProps, View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { colors } from "@/constants";
import { centsFromDollars, westernDigits, withoutBlanks } from "@/formatters";
import { Icon } from "./Icon";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

const AMOUNT_LABEL = "Points amount in dollars";
const AMOUNT_TEXT = "font-barlow text-xl font-semibold text-flame-grill-black";
/** The smallest amount that points can pay. */
const POINT_CENTS = 10;

const circle = tv({
  base: "size-10 items-center justify-center rounded-full border",
  variants: { disabled: { true: "border-grey-30", false: "border-flame-grill-black" } },
});
const resetText = tv({ base: "text-sm underline", variants: { disabled: { true: "text-grey-30" } } });

export type PointsQuantityPickerHandle = {
  /** For a button elsewhere, whose press leaves the field focused on a phone. False if nobody was typing. */
  commitTyping(): boolean;
};

/** All amounts are dollars. */
export type PointsQuantityPickerProps = {
  amount: number;
  maxAmount: number;
  onChange: (amount: number) => void;
  step?: number;
  /** In a sheet, `ModalSheetTextInput`. */
  TextInputComponent?: ComponentType<TextInputProps>;
  pickerRef?: Ref<PointsQuantityPickerHandle>;
  testID?: string;
};

/** Chooses how much to pay in points: in steps, or by typing over the amount. */
export function PointsQuantityPicker({
  amount,
  maxAmount,
  onChange,
  step = 0.5,
  TextInputComponent = TextInput,
  pickerRef,
  testID,
}: PointsQuantityPickerProps) {
  // Null while nobody types.
  const [draft, setDraft] = useState<string | null>(null);
  const clamp = (dollars: number) => Math.min(Math.max(dollars, 0), maxAmount);
  const typed = Number.parseFloat(withoutBlanks(westernDigits(draft ?? "")).replace(",", "."));
  // On a phone a press on a button leaves the field focused: it must go on from what was typed.
  const current = Number.isFinite(typed) ? clamp(roundUpToPoint(typed)) : amount;

  function choose(dollars: number): void {
    setDraft(null);
    if (dollars !== amount) onChange(dollars);
  }
  const commit = () => choose(current);

  useImperativeHandle(pickerRef, () => ({
    commitTyping() {
      if (draft !== null) commit();
      return draft !== null;
    },
  }));

  return (
    <View className="items-center gap-3" testID={testID}>
      <View className="flex-row items-center gap-3 rounded-full bg-fresh-white p-2">
        <StepButton
          disabled={current <= 0}
          icon="minus"
          label="Decrease amount"
          onPress={() => choose(clamp(stepToGrid(current, step, "down")))}
          testID={testID && `${testID}-decrement`}
        />
        {draft === null ? (
          <Pressable
            accessibilityLabel={AMOUNT_LABEL}
            accessibilityRole="button"
            accessibilityValue={{ text: `$${amount.toFixed(2)}` }}
            className="min-h-10 min-w-20 items-center justify-center"
            onPress={() => setDraft(amount.toFixed(2))}
            testID={testID && `${testID}-value`}
          >
            <Text className={AMOUNT_TEXT}>{`$${amount.toFixed(2)}`}</Text>
          </Pressable>
        ) : (
          <View className="min-w-20 flex-row items-center justify-center">
            <Text className={AMOUNT_TEXT}>$</Text>
            <TextInputComponent
              accessibilityLabel={AMOUNT_LABEL}
              autoFocus
              className={`${AMOUNT_TEXT} min-w-[61px] p-0 web:w-17`}
              keyboardType="decimal-pad"
              onBlur={commit}
              onChangeText={setDraft}
              onEndEditing={commit}
              onSubmitEditing={commit}
              placeholder={maxAmount.toFixed(2)}
              placeholderTextColor={colors.grey40}
              returnKeyType="done"
              selectTextOnFocus
              testID={testID && `${testID}-input`}
              value={draft}
            />
          </View>
        )}
        <StepButton
          disabled={current >= maxAmount}
          icon="add"
          label="Increase amount"
          onPress={() => choose(clamp(stepToGrid(current, step, "up")))}
          testID={testID && `${testID}-increment`}
        />
      </View>
      <Pressable
        accessibilityRole="button"
        disabled={current >= maxAmount}
        hitSlop={10}
        onPress={() => choose(maxAmount)}
        testID={testID && `${testID}-reset`}
      >
        <Text className={resetText({ disabled: current >= maxAmount })}>Reset</Text>
      </Pressable>
    </View>
  );
}

type StepButtonProps = {
  icon: "minus" | "add";
  label: string;
  disabled: boolean;
  onPress: () => void;
  testID?: string;
};

function StepButton({ icon, label, disabled, ...props }: StepButtonProps) {
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole="button"
      className={circle({ disabled })}
      disabled={disabled}
      hitSlop={6}
      {...props}
    >
      <Icon fill={disabled ? colors.grey40 : colors.black} height={20} name={icon} width={20} />
    </Pressable>
  );
}

/** The next point of the grid, also from an amount that lies between two. */
function stepToGrid(amount: number, step: number, direction: "up" | "down"): number {
  const stepCents = centsFromDollars(step);
  const position = centsFromDollars(amount) / stepCents;
  const index = direction === "up" ? Math.floor(position) + 1 : Math.ceil(position) - 1;
  return (index * stepCents) / 100;
}

function roundUpToPoint(dollars: number): number {
  return (Math.ceil(centsFromDollars(dollars) / POINT_CENTS) * POINT_CENTS) / 100;
}
