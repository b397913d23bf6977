import { type ComponentProps, useState } from "react";
import { OpenedSheet } from "@/catalogue/OpenedSheet";
import { action, type Meta, type Story } from "@/catalogue/story";
import { PointsRedemptionSheet } from "./PointsRedemptionSheet";

type Props = ComponentProps<typeof PointsRedemptionSheet>;

export default { title: "UI/PointsRedemptionSheet", component: PointsRedemptionSheet } satisfies Meta<Props>;

export const Default: Story<Props> = { render: () => <Redemption /> };

function Redemption() {
  const [amount, setAmount] = useState(12.5);
  return (
    <OpenedSheet>
      {(ref) => (
        <PointsRedemptionSheet
          amount={amount}
          maxAmount={24.5}
          onApply={action("onApply")}
          onChange={setAmount}
          ref={ref}
        />
      )}
    </OpenedSheet>
  );
}
