import { type ReactNode, useState } from "react";
import { View } from "react-native";
import { type OrderLine, OrderLineItem } from "./OrderLineItem";
import { TextLink } from "./TextLink";

export type OrderCardLine = OrderLine & { id?: string };

/** For a list that lets go of the cards far from the screen, and wants them back as they were. */
export type OrderCardExpansion = {
  startsExpanded?: boolean;
  onExpandedChange?: (isExpanded: boolean) => void;
};

type OrderCardProps = OrderCardExpansion & {
  /** Draws what is always seen, and gives the link that opens and closes the lines its place. */
  renderHeader: (detailsLink: ReactNode) => ReactNode;
  items: readonly OrderCardLine[];
  /** Stands under the lines, and shows only with them. */
  children?: ReactNode;
  testID?: string;
};

/** What the cards of running and past orders share: a header, and lines that unfold under it. */
export function OrderCard({
  renderHeader,
  items,
  startsExpanded = false,
  onExpandedChange,
  children,
  testID,
}: OrderCardProps) {
  const [isExpanded, setIsExpanded] = useState(startsExpanded);

  function handleToggle(): void {
    setIsExpanded(!isExpanded);
    onExpandedChange?.(!isExpanded);
  }

  return (
    <View className="rounded-2xl bg-fresh-white" testID={testID}>
      <View className="flex-row gap-3 p-4">
        {renderHeader(
          <TextLink onPress={handleToggle} testID={testID && `${testID}-details-link`}>
            {isExpanded ? "Hide details" : "Order details"}
          </TextLink>,
        )}
      </View>
      {isExpanded && items.length > 0 && (
        <View className="border-t border-warm-white-3 px-4">
          {items.map(({ id, ...line }, index) => (
            <OrderLineItem
              {...line}
              isLast={index === items.length - 1}
              // A product may stand on two lines.
              key={`${id}-${index}`}
              testID={testID && `${testID}-item-${index}`}
            />
          ))}
          {children}
        </View>
      )}
    </View>
  );
}
