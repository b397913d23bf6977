import { type BottomSheetBackdropProps, BottomSheetScrollView } from "@gorhom/bottom-sheet";
import type { ComponentProps, ReactNode } from "react";
import { View } from "react-native";
import type { Meta, Story } from "@/catalogue/story";
import { ModalSheetBackdrop } from "./ModalSheet/ModalSheetBackdrop";
import { Sheet } from "./Sheet";
import { Text } from "./Text";

type Props = ComponentProps<typeof Sheet>;

export default { title: "UI/Sheet", component: Sheet } satisfies Meta<Props>;

export const Default: Story = {
  render: () => (
    <Scene behind="Content behind the sheet" snapPoints={[300]} title="Sheet Content">
      <Body>This is a reusable sheet component with consistent styling.</Body>
    </Scene>
  ),
};

export const FullHeight: Story = {
  render: () => (
    <Scene behind="Background (mostly hidden)" snapPoints={["90%"]} title="Full-height Sheet" topInset={48}>
      <Body>This sheet takes up most of the screen height. The topInset prop leaves space at the top.</Body>
      <Note>
        <Text>Perfect for main content screens where the sheet is the primary UI element.</Text>
      </Note>
      <Cards count={10} label="Content Section" />
    </Scene>
  ),
};

export const MultipleSnapPoints: Story = {
  render: () => (
    <Scene behind="Try dragging the sheet up and down" snapPoints={[250, 500]} title="Multi-height Sheet">
      <Body>This sheet has two snap points. Drag it up to expand or down to collapse.</Body>
      <Note>
        <Text className="font-semibold">Snap Points:</Text>
        <Text>• Bottom: 250px</Text>
        <Text>• Top: 500px</Text>
      </Note>
    </Scene>
  ),
};

export const WithTheUsualBackdrop: Story = {
  render: () => (
    <Scene
      backdropComponent={ModalSheetBackdrop}
      behind="What lies behind is dimmed"
      snapPoints={[300]}
      title="Usual Backdrop"
    >
      <Body>A press beside the sheet closes it.</Body>
    </Scene>
  ),
};

export const WithCustomBackdrop: Story = {
  render: () => (
    <Scene
      backdropComponent={CustomBackdrop}
      behind="Custom red backdrop"
      snapPoints={[300]}
      title="Custom Backdrop"
    >
      <Body>This sheet has a custom backdrop component that renders a semi-transparent red overlay.</Body>
    </Scene>
  ),
};

export const WithScrollableContent: Story = {
  render: () => (
    <Scene behind="Background content" snapPoints={[400]} title="Scrollable Content">
      <Cards count={20} label="Item" />
    </Scene>
  ),
};

type SceneProps = Omit<Props, "children"> & { behind: string; title: string; children: ReactNode };

function Scene({ behind, title, children, ...sheet }: SceneProps) {
  return (
    <View className="flex-1 bg-[#111111]">
      <Text className="p-4 text-center text-lg text-fresh-white">{behind}</Text>
      <Sheet enableDynamicSizing={false} {...sheet}>
        <BottomSheetScrollView>
          <View className="gap-3 p-6">
            <Text className="text-xl font-bold">{title}</Text>
            {children}
          </View>
        </BottomSheetScrollView>
      </Sheet>
    </View>
  );
}

function CustomBackdrop({ style }: BottomSheetBackdropProps) {
  return <View className="bg-primary-red opacity-50" style={style} />;
}

function Body({ children }: { children: string }) {
  return <Text className="text-base text-grey-70">{children}</Text>;
}

function Note({ children }: { children: ReactNode }) {
  return <View className="rounded-lg bg-warm-white-3 p-4">{children}</View>;
}

function Cards({ label, count }: { label: string; count: number }) {
  return Array.from({ length: count }, (_, index) => `${label} ${index + 1}`).map((text) => (
    <View className="rounded-lg bg-fresh-white p-4" key={text}>
      <Text className="text-base">{text}</Text>
    </View>
  ));
}
