/*
 * Lists the args of a variant that can be edited and gives each a fitting editor. `listControls`
 * decides which args appear, `Editor` chooses between chips and a text field, and a new value
 * travels up through `onEdit`. The edits come back as a prop and mark the selected chip, whereas a
 * text field keeps its own text once it has mounted.
 */
import { useState } from "react";
import { ScrollView, TextInput, View } from "react-native";
import { Text } from "@/components/ui";
import { Chip } from "./Chip";
import type { Variant } from "./collectStories";
import type { Args, ArgType, Control } from "./story";

/** The control of an argument that nobody described, by the type of its value. */
const USUAL_CONTROLS: Record<string, Control> = { string: "text", number: "number", boolean: "boolean" };

type ControlsPanelProps = { variant: Variant; edits: Args; onEdit: (name: string, value: unknown) => void };

export function ControlsPanel({ variant, edits, onEdit }: ControlsPanelProps) {
  const controls = listControls(variant);
  const args = { ...variant.story.args, ...edits };
  return (
    <ScrollView
      className="h-56 grow-0 border-b border-warm-white-3"
      contentContainerClassName="gap-3 p-4"
      keyboardShouldPersistTaps="handled"
    >
      {controls.length === 0 && <Text className="text-grey-70">This story has no controls.</Text>}
      {controls.map(([name, argType]) => (
        <View className="gap-1" key={name} testID={`control:${name}`}>
          <Text className="font-semibold">{name}</Text>
          {!!argType.description && <Text className="text-xs text-grey-70">{argType.description}</Text>}
          <Editor
            argType={argType}
            name={name}
            onChange={(value) => onEdit(name, value)}
            value={args[name]}
          />
        </View>
      ))}
    </ScrollView>
  );
}

/**
 * With `argTypes` of `{ onPress: { action: "pressed" } }` and args of `{ label: "apples" }`,
 * `onPress` is dropped as a handler and `label` gets a text control from the type of its value. An
 * object or a missing value has no usual control, so it is listed only if `argTypes` names one.
 */
function listControls({ meta: { argTypes }, story: { args = {}, render } }: Variant): [string, ArgType][] {
  // A `render` that takes no parameter can't react to args, so controls would have no effect. A
  // story without `render` goes on.
  if (render?.length === 0) return [];
  return Object.keys({ ...argTypes, ...args })
    .map((name): [string, ArgType] => [
      name,
      { control: USUAL_CONTROLS[typeof args[name]], ...argTypes?.[name] },
    ])
    .filter(([, { control, action }]) => control && !action);
}

type EditorProps = { name: string; argType: ArgType; value: unknown; onChange: (value: unknown) => void };

function Editor(props: EditorProps) {
  const { argType, value, onChange } = props;
  if (argType.control !== "boolean" && argType.control !== "select") return <TextEditor {...props} />;
  // Options are compared by identity and keyed by their text, so no two may read the same.
  const options = argType.control === "boolean" ? [false, true] : (argType.options ?? []);
  return (
    <View className="flex-row flex-wrap gap-2">
      {options.map((option) => (
        <Chip key={String(option)} onPress={() => onChange(option)} selected={option === value}>
          {typeof option === "boolean" ? (option ? "On" : "Off") : String(option)}
        </Chip>
      ))}
    </View>
  );
}

/** Numbers and structured values are typed as JSON. The story keeps its value while the text is none. */
function TextEditor({ name, argType: { control }, value, onChange }: EditorProps) {
  const isText = control === "text";
  const [isReadable, setIsReadable] = useState(true);

  const handleChange = (text: string) => {
    if (isText) return onChange(text);
    const parsed = parseJson(text);
    // An empty field parses to undefined and never fits. Typing 1.5 passes on 1, then turns the
    // border red at "1." while the story keeps 1, then passes on 1.5. Arrays and null count as
    // objects.
    const fits = typeof parsed === (control === "object" ? "object" : "number");
    setIsReadable(fits);
    if (fits) onChange(parsed);
  };
  // Taken once, and the field is left uncontrolled. Writing the parsed value back would reformat
  // JSON under the cursor and wipe out half-typed numbers.
  const [firstText] = useState(() => (isText ? String(value ?? "") : JSON.stringify(value, null, 2)));

  return (
    <TextInput
      aria-label={name}
      autoCapitalize="none"
      autoCorrect={false}
      className={`rounded-lg border px-3 py-2 font-barlow text-base ${control === "object" ? "h-32" : ""} ${isReadable ? "border-grey-70" : "border-primary-red"}`}
      defaultValue={firstText}
      multiline={control === "object"}
      onChangeText={handleChange}
    />
  );
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    // No JSON text parses to undefined, so it can stand for failure, while null remains a value.
    return undefined;
  }
}
