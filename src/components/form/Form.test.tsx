/*
 * Tests the form parts together on a small sign-up form: when errors show and go, what redraws,
 * where a submit scrolls, how Enter moves on, and how a refusal from the server is treated.
 * `SignUp` holds the fields and reports each draw through `onDraw`, while `Footer` shows the
 * submit state as text that the tests can read. Each test draws its own form and acts through
 * `input` and `join`.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Profiler, type ReactNode } from "react";
import { ScrollView, TextInput, View } from "react-native";
import { FormstateCheckbox, FormstateText } from "@/components/legacy";
import { Button, Text } from "@/components/ui";
import { schemas } from "@/schemas/schemas";
import { Form, FormScrollView, useSchemaForm, useSubmitState } from ".";

const EMAIL_MESSAGE = "Please provide a valid email address";
const schema = schemas.signUp.pick(["givenName", "email", "password", "checkAgree"]);
const empty = { givenName: "", email: "", password: "", checkAgree: false };
const filled = { givenName: "Ada", email: "ada@example.com", password: "Secret12", checkAgree: true };

type SignUpProps = {
  initialValues?: typeof empty;
  /** What it answers is the server's refusal. */
  onSubmit?: (values: typeof empty) => Promise<string> | undefined;
  /**
   * Gets "form" when `SignUp` itself draws, and a field's name when something inside that field
   * does.
   */
  onDraw?: (name: string) => void;
  hasEmail?: boolean;
};

function SignUp({ initialValues = empty, onSubmit, onDraw, hasEmail = true }: SignUpProps) {
  const form = useSchemaForm({
    schema,
    initialValues,
    async onSubmit(values) {
      const refusal = await onSubmit?.(values);
      // Without an `onSubmit`, or when it answers nothing, the submit counts as accepted.
      if (refusal) form.setFormError(refusal);
    },
  });
  // A Profiler reports each commit within it, so a field that redraws by itself is noticed even
  // when `SignUp` doesn't draw.
  const watch = (name: string, field: ReactNode) => (
    <Profiler id={name} onRender={() => onDraw?.(name)}>
      {field}
    </Profiler>
  );
  onDraw?.("form");
  return (
    <Form form={form}>
      <FormScrollView headerHeight={70}>
        {watch(
          "givenName",
          <FormstateText
            formatter={(text, isLeaving) => (isLeaving ? text.trim() : text)}
            name="givenName"
            testID="givenName"
          />,
        )}
        {hasEmail && watch("email", <FormstateText name="email" testID="email" type="email" />)}
        {watch(
          "password",
          <FormstateText autoComplete="new-password" name="password" testID="password" type="password" />,
        )}
        {watch("checkAgree", <FormstateCheckbox label="I agree" name="checkAgree" />)}
      </FormScrollView>
      <Footer />
    </Form>
  );
}

function Footer() {
  const { submit, isValid, formError } = useSubmitState();
  return (
    <>
      <Text>{formError}</Text>
      <Text>{isValid ? "valid" : "invalid"}</Text>
      <Button onPress={submit}>Join</Button>
    </>
  );
}

const input = (name: string) => screen.getByTestId(`${name}-input`);
const join = () => fireEvent.press(screen.getByText("Join"));

// The spies sit on prototypes that all tests share, so one left behind would reach into the next
// test.
afterEach(() => jest.restoreAllMocks());

test("an error waits until the field is left, and goes as soon as it is mended", async () => {
  await render(<SignUp />);
  await fireEvent.changeText(input("email"), "ada@");
  expect(screen.queryByText(EMAIL_MESSAGE)).toBeNull();

  await fireEvent(input("email"), "blur");
  expect(screen.getByText(EMAIL_MESSAGE)).toBeTruthy();
  // The password is just as empty, but it hasn't been left yet, so its error stays hidden.
  expect(screen.queryByText("Password is required")).toBeNull();

  await fireEvent.changeText(input("email"), "ada@example.com");
  expect(screen.queryByText(EMAIL_MESSAGE)).toBeNull();
});

test("a keystroke redraws only its field, also when it mends an error or makes the form valid", async () => {
  const drawn = new Set<string>();
  await render(<SignUp initialValues={{ ...filled, email: "" }} onDraw={(name) => drawn.add(name)} />);
  // Brings up the error of the empty email, so that the typing below has one to mend.
  await join();
  // Forgets the first draw and those of the submit; only the keystrokes count.
  drawn.clear();

  for (const text of ["a", "ada@", "ada@example.com"]) await fireEvent.changeText(input("email"), text);
  expect(screen.getByText("valid")).toBeTruthy();
  expect([...drawn]).toEqual(["email"]);
});

test("each submit with errors shows them all and scrolls once, to put the first below the header", async () => {
  const scrollTo = jest.spyOn(ScrollView.prototype, "scrollTo").mockClear();
  // Nothing is laid out in a test, so the content view and the position of each field are made up
  // here.
  jest.spyOn(ScrollView.prototype, "getInnerViewRef").mockReturnValue(new View({}));
  const tops: Record<string, number> = { givenName: 80, email: 400, password: 500, checkAgree: 600 };
  jest.spyOn(View.prototype, "measureLayout").mockImplementation(function (
    this: { props: { children: { props: { testID?: string } } } },
    _content,
    onSuccess,
  ) {
    // The checkbox is drawn without a `testID`, so a field that has none gets its position.
    onSuccess(0, tops[this.props.children.props.testID ?? "checkAgree"]!, 0, 0);
  });
  const onSubmit = jest.fn();
  await render(<SignUp onSubmit={onSubmit} />);

  await join();
  expect(screen.getAllByText(/is required$/)).toHaveLength(3);
  await fireEvent.changeText(input("givenName"), "Ada");
  await join();
  await fireEvent.changeText(input("email"), filled.email);
  await fireEvent.changeText(input("password"), filled.password);
  await join();

  // The first field with an error ends up 90 below the top, the header's 70 and 20 more: 400 gives
  // 310 and 600 gives 510. For 80 the result would be negative, so it stays at 0.
  expect(scrollTo.mock.calls).toEqual([0, 310, 510].map((y) => [{ y, animated: true }]));
  expect(onSubmit).not.toHaveBeenCalled();
});

test("Enter moves to the next field on the screen, also to one that came later, and submits from the last", async () => {
  const focus = jest.spyOn(TextInput.prototype, "focus").mockClear();
  const onSubmit = jest.fn();
  await render(<SignUp hasEmail={false} initialValues={filled} onSubmit={onSubmit} />);
  await fireEvent(input("givenName"), "submitEditing");
  // The email field joins after the password did, yet Enter has to follow the order on the screen,
  // not the order of arrival.
  await screen.rerender(<SignUp initialValues={filled} onSubmit={onSubmit} />);
  await fireEvent(input("givenName"), "submitEditing");

  // `contexts` holds the input that each `focus` was called on: the password while there was no
  // email field, then the email.
  expect(focus.mock.contexts).toMatchObject([
    { props: { testID: "password-input" } },
    { props: { testID: "email-input" } },
  ]);
  expect(["givenName", "email", "password"].map((name) => input(name).props.returnKeyType)).toEqual([
    "next",
    "next",
    "done",
  ]);
  expect(onSubmit).not.toHaveBeenCalled();

  await fireEvent(input("password"), "submitEditing");
  expect(onSubmit.mock.calls).toEqual([[filled]]);
});

test("a submit completes the field that was never left", async () => {
  const onSubmit = jest.fn();
  await render(<SignUp initialValues={filled} onSubmit={onSubmit} />);
  // The space at the end goes only when the formatter is told that the field is being left. No
  // blur is sent here, so the submit has to see to it.
  await fireEvent.changeText(input("givenName"), "Grace ");
  await join();
  expect(onSubmit.mock.calls).toEqual([[{ ...filled, givenName: "Grace" }]]);
});

test("nothing is sent again while an answer is awaited, and a refused form can be sent again", async () => {
  let refuse: (message: string) => void;
  const answer = new Promise<string>((resolve) => {
    refuse = resolve;
  });
  // Only the first call waits for `answer`; the next returns undefined, which counts as accepted.
  const onSubmit = jest.fn().mockReturnValueOnce(answer);
  await render(<SignUp initialValues={filled} onSubmit={onSubmit} />);
  // The handler is taken once and called twice in a row, so the second call comes before a redraw
  // could turn anything off.
  const pressEnter = input("password").props.onSubmitEditing;
  await act(async () => {
    pressEnter();
    pressEnter();
  });
  expect(onSubmit).toHaveBeenCalledTimes(1);

  await act(async () => refuse("Try again later"));
  await join();
  expect(onSubmit).toHaveBeenCalledTimes(2);
  // The second submit went through, so the earlier refusal is gone.
  expect(screen.queryByText("Try again later")).toBeNull();
  expect(screen.getByText("valid")).toBeTruthy();
});

test.each([
  { way: "changed", edit: () => fireEvent.changeText(input("givenName"), "Grace") },
  {
    way: "entered and left",
    // Focus and blur without a change of text: the visit alone has to clear the refusal.
    edit: () => fireEvent(input("email"), "focus").then(() => fireEvent(input("email"), "blur")),
  },
])("a refusal outlasts the closing keyboard, and goes when a field is $way", async ({ edit }) => {
  await render(<SignUp initialValues={filled} onSubmit={async () => "Already a member"} />);
  await fireEvent(input("password"), "focus");
  await join();
  // The password had the focus when the form was sent, so this blur is the keyboard closing and
  // not the guest editing.
  await fireEvent(input("password"), "blur");
  expect(screen.getByText("Already a member")).toBeTruthy();
  // A refusal makes the form count as invalid although every value still fits the schema.
  expect(screen.getByText("invalid")).toBeTruthy();

  await edit();
  expect(screen.queryByText("Already a member")).toBeNull();
  expect(screen.getByText("valid")).toBeTruthy();
});

test("a field tells password managers what it holds, by its name or as its form says", async () => {
  await render(<SignUp />);
  // Only the password field is given an `autoComplete`; the other two values follow from the
  // fields themselves, as "givenName" becomes "given-name".
  expect(["givenName", "email", "password"].map((name) => input(name).props.autoComplete)).toEqual([
    "given-name",
    "email",
    "new-password",
  ]);
});
