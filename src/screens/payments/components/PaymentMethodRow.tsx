/*
 * Draws one row of the payment list, either as a radio choice or as a button leading elsewhere.
 * The rightElement decides this for the role, the checked state, the title's weight and the mark
 * on the right together. Icons come from a table whose keys also form the type of the icon prop,
 * so a name without a picture doesn't compile.
 */
import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { Pressable, Text } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { colors, TEST_IDS, type WALLETS, type Wallet } from "@/constants";

type Mark = { name: keyof typeof icons; width: number; height: number };

/**
 * "as const" keeps the exact keys for PaymentIconType, while "satisfies" checks the entries
 * without widening them. Its second half demands a mark for the icon of each wallet in WALLETS, so
 * adding a wallet without one fails to compile.
 */
export const PAYMENT_MARKS = {
  paypal: { name: "paypalLogo", width: 24, height: 24 },
  "google-pay": { name: "googleLogo", width: 32, height: 24 },
  "apple-pay": { name: "applepay", width: 24, height: 24 },
  visa: { name: "visa", width: 34, height: 11 },
  mc: { name: "mc", width: 34, height: 22 },
  amex: { name: "amex", width: 32, height: 32 },
  card: { name: "card", width: 24, height: 24 },
  "gift-card": { name: "giftCard", width: 24, height: 24 },
  "zesta-perks": { name: "duredorivuLogo", width: 24, height: 24 },
} as const satisfies Record<string, Mark> & Record<(typeof WALLETS)[Wallet]["icon"], Mark>;

const content = tv({
  base: "min-h-14 flex-row items-center gap-3 px-4 py-2",
  variants: { disabled: { true: "opacity-50" } },
});
/**
 * Only a choice with a subtitle gets the bolder title, to set it apart from the line below.
 */
const titleText = tv({ base: "text-base", variants: { isStressed: { true: "font-semibold" } } });

export type PaymentIconType = keyof typeof PAYMENT_MARKS;

type PaymentMethodRowProps = {
  icon: PaymentIconType;
  title: string;
  subtitle?: string;
  /** With a chevron the row leads to another screen, and is no choice. */
  rightElement?: "radio" | "chevron";
  selected?: boolean;
  onPress: () => void;
  disabled?: boolean;
  testID?: string;
};

export function PaymentMethodRow({
  icon,
  title,
  subtitle,
  rightElement = "radio",
  selected = false,
  onPress,
  disabled = false,
  testID = title,
}: PaymentMethodRowProps) {
  // Splits the entry into the icon's name and its width and height, which are spread onto the icon
  // below.
  const { name, ...size } = PAYMENT_MARKS[icon];
  const Mark = icons[name];
  const isChoice = rightElement === "radio";
  // The label joins both lines, as in "Ending 1114, Card saved on checkout". A chevron row leaves
  // aria-checked undefined, since false would announce it as an unchecked choice. The icon column
  // is 34 wide, like the widest mark, so the titles line up.
  return (
    <Pressable
      accessibilityLabel={subtitle ? `${title}, ${subtitle}` : title}
      accessibilityRole={isChoice ? "radio" : "button"}
      aria-checked={isChoice ? selected : undefined}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
    >
      <View className={content({ disabled })}>
        <View className="w-[34px] items-center">
          <Mark fill={colors.black} {...size} />
        </View>
        <View className="flex-1">
          <Text className={titleText({ isStressed: isChoice && !!subtitle })}>{title}</Text>
          {!!subtitle && <Text className="text-xs text-grey-70">{subtitle}</Text>}
        </View>
        {isChoice ? (
          <RadioButton selected={selected} />
        ) : (
          <icons.angleRight fill={colors.black} height={20} width={20} />
        )}
      </View>
    </Pressable>
  );
}

/**
 * The test id exists only on the selected mark, so its presence tells which row is chosen.
 */
function RadioButton({ selected }: { selected: boolean }) {
  if (!selected) return <View className="size-6 rounded-full border border-grey-70 bg-fresh-white" />;
  return (
    <View
      className="size-6 items-center justify-center rounded-full bg-flame-grill-black"
      testID={TEST_IDS.SELECTED}
    >
      <icons.tick fill={colors.white} height={14} width={14} />
    </View>
  );
}
