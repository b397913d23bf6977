import { Text } from "./Text";

type FormLabelProps = {
  children: string;
  /** For the `aria-labelledby` of the input that it names. */
  nativeID?: string;
  testID?: string;
};

export function FormLabel(props: FormLabelProps) {
  return <Text className="shrink text-sm font-semibold leading-normal-1.35" {...props} />;
}
