/*
 * Shows the switch in two catalogue entries. One goes through a small wrapper that owns the on/off
 * value, because the switch draws whatever `enabled` says and keeps no value itself; the other
 * passes fixed props.
 */
import { type ComponentProps, useState } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { ToggleSwitch } from "./ToggleSwitch";

type Props = ComponentProps<typeof ToggleSwitch>;

export default {
  title: "UI/ToggleSwitch",
  component: ToggleSwitch,
  decorators: [frame("bg-fresh-white p-5")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { render: () => <InteractiveToggle disabled={false} /> };
export const Disabled: Story<Props> = {
  args: { enabled: false, disabled: true, onToggle: action("toggled") },
};

function InteractiveToggle({ disabled }: { disabled: boolean }) {
  const [enabled, setEnabled] = useState(false);
  // Without the state update a press would be reported, but the switch would stay off.
  const handleToggle = (isOn: boolean) => {
    action("toggled")(isOn);
    setEnabled(isOn);
  };
  return <ToggleSwitch disabled={disabled} enabled={enabled} onToggle={handleToggle} />;
}
