/*
 * Takes the table number, stripped of blanks before it goes up, and shows below the field what is
 * wrong with it. When an error appears, the section brings itself into view.
 */
import { useEffect, useRef } from "react";
import { View } from "react-native";
import { IconLine } from "@/components/delivery/IconLine";
import { useReveal } from "@/components/form/useReveal";
import { InPageMessage, TextField } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { withoutBlanks } from "@/formatters";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { Section } from "./Section";

type TableNumberSectionProps = { value: string; error?: string; onChange: (text: string) => void };

export function TableNumberSection({ value, error, onChange }: TableNumberSectionProps) {
  const section = useRef<View>(null);
  // As an effect event it can be called from the effect without being one of its dependencies,
  // which leaves `error` as the only trigger.
  const reveal = useEffectEvent(useReveal(section));

  // On a small phone the field lies below the edge, and the button would turn grey for no visible reason.
  useEffect(() => {
    if (error) reveal();
  }, [error]);

  // `collapsable={false}` keeps this view in the native tree. Android may otherwise flatten a view
  // that only wraps others, and the ref would have nothing to point at.
  return (
    <View collapsable={false} ref={section}>
      <Section label="Table Number">
        <IconLine icon={icons.markerWithLine}>
          <TextField
            aria-label="Table Number"
            keyboardType="number-pad"
            maxLength={4}
            onChangeText={(text) => onChange(withoutBlanks(text))}
            placeholder=" "
            testID="order-setting-table-number"
            value={value}
          />
        </IconLine>
        {!!error && <InPageMessage body={error} variant="error" />}
      </Section>
    </View>
  );
}
