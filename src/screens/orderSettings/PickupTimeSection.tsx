/*
 * Lets the guest choose between pickup as soon as possible and one of the times that the
 * restaurant still offers. Two popups follow each other: the first holds both options, and "Pick a
 * time" closes it and brings up the list of slots after a short delay. The choice isn't kept here:
 * it goes up through `onChange` and comes back as `value`.
 */
import { useMemo, useRef, useState } from "react";
import { View } from "react-native";
import { ListSelect, PopupSheet, SelectDropdown, type SheetHandle, Text } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { DATE_TIME_FORMATS, ORDER_TYPES, SCHEDULE_TYPES } from "@/constants";
import { useTimeout } from "@/hooks/useTimeout";
import type { Restaurant } from "@/stores/restaurants/Restaurant";
import { dayjs } from "@/time/dayjs";
import { wallClockAt } from "@/time/timeZones";
import { Section } from "./Section";
import type { PickupTime } from "./useSettingsDraft";

const ASAP = "As soon as possible";
/** The first popup has slid away by then. */
const SLOTS_DELAY_MS = 300;

type PickupTimeSectionProps = {
  restaurant: Restaurant;
  value: PickupTime;
  onChange: (value: PickupTime) => void;
};

export function PickupTimeSection({
  restaurant,
  value: { schedule, time },
  onChange,
}: PickupTimeSectionProps) {
  const optionsPopup = useRef<SheetHandle>(null);
  const slotsPopup = useRef<SheetHandle>(null);
  // True from the press on "Pick a time" until the second popup is presented. It arms the timer
  // below.
  const [areSlotsDue, setAreSlotsDue] = useState(false);
  // No row moves under the guest's finger as time passes: the list is made anew each time it opens.
  const [openedAt, setOpenedAt] = useState(0);
  // The computation doesn't read `openedAt`. It is a dependency only so that a new value makes the
  // list again.
  const slots = useMemo(
    () => restaurant.availablePickupTimes({ orderType: ORDER_TYPES.PICK_UP }),
    [restaurant, openedAt],
  );
  // A scheduled pickup that has no time yet leaves the dropdown without a value, and so with its
  // placeholder.
  const isAsap = schedule === SCHEDULE_TYPES.ASAP;
  // As the slots read: by the clocks at the restaurant.
  const clockTime = time && wallClockAt(time, restaurant.clockZone).format(DATE_TIME_FORMATS.TIME_DEFAULT);

  useTimeout(showSlots, areSlotsDue ? SLOTS_DELAY_MS : undefined);

  function showSlots(): void {
    // Without this reset the next "Pick a time" would set true over true, nothing would change,
    // and the timer wouldn't start again.
    setAreSlotsDue(false);
    slotsPopup.current?.present();
  }

  function handleAsap(): void {
    // Leaving `time` out drops a slot chosen earlier.
    onChange({ schedule: SCHEDULE_TYPES.ASAP });
    optionsPopup.current?.dismiss();
  }

  // Reports nothing yet: the earlier choice stands until a slot is pressed, so the guest can close
  // the list without changing anything.
  function handlePickATime(): void {
    optionsPopup.current?.dismiss();
    setOpenedAt(Date.now());
    setAreSlotsDue(true);
  }

  function handleSlot(slotTime: string): void {
    onChange({ schedule: SCHEDULE_TYPES.SCHEDULED, time: slotTime });
    slotsPopup.current?.dismiss();
  }

  // The selected slot is found by comparing instants, not strings: 10:00Z and 12:00+02:00 are the
  // same moment and match.
  return (
    <Section label="When">
      <SelectDropdown
        icon={icons.clock}
        onPress={() => optionsPopup.current?.present()}
        placeholder="Select pickup time"
        testID="order-setting-when"
        value={isAsap ? ASAP : clockTime}
      />

      <PopupSheet ref={optionsPopup} testID="time-options-popup" title="When">
        <View className="container">
          <ListSelect
            isFirst
            isSelected={isAsap}
            label={ASAP}
            onPress={handleAsap}
            showDivider
            testID="time-option-asap"
          />
          <ListSelect
            isSelected={!isAsap}
            label="Pick a time"
            onPress={handlePickATime}
            showDivider
            testID="time-option-scheduled"
          />
        </View>
      </PopupSheet>

      <PopupSheet ref={slotsPopup} testID="time-slots-popup" title="Select time">
        <View className="container">
          {slots.length === 0 && <Text className="text-base">There are no pickup times left today.</Text>}
          {slots.map(({ value, text }, index) => (
            <ListSelect
              isFirst={index === 0}
              isSelected={!!time && dayjs(time).isSame(value)}
              key={value}
              label={text}
              onPress={() => handleSlot(value)}
              showDivider
              testID={`time-slot-${text}`}
            />
          ))}
        </View>
      </PopupSheet>
    </Section>
  );
}
