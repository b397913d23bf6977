/*
 * Runs sign-up and the two ways of moving an old account against one local server, through GraphQL
 * mutations. The tests send their input with mutate, then look at the returned value, the error
 * code and the server's own world, identity and messages. The accounts they name are starting
 * accounts: Olive's is a legacy one, Mia's is in the pool already.
 */
import { askServer } from "../../testing/askServer";
import { type LocalServer, startServer } from "../server";

let server: LocalServer;

beforeAll(async () => {
  server = await startServer({ print: () => {} });
});
// The tests add members and move accounts on a shared server, so Olive must be back among the old
// accounts before each of them.
beforeEach(() => server.reset());
afterAll(() => server.close());

const token = "dev-recaptcha:sign_up:1";

async function mutate(field: string, variables: { input: object; token: string }) {
  // The name of the input type follows from the field: "migrate" gives "MigrateInput", and
  // "signUpMember" gives "SignUpInput" because its type lacks the "Member".
  const inputType = `${field.replace("signUpMember", "signUp").replace(/^./, (letter) => letter.toUpperCase())}Input`;
  const query = `mutation($input: ${inputType}!, $token: String!) { ${field}(input: $input, token: $token) }`;
  const { data, errors } = await askServer(server, query, variables);
  // A mutation that succeeds has no errors, so its code is undefined.
  return { value: data?.[field], code: errors?.[0].extensions.code };
}

const ava = {
  givenName: "Ava",
  familyName: "Singh",
  email: "ava@example.com",
  mobile: "0400000009",
  password: "Ava-eats-9",
  memberNumber: "",
  verifyPin: "",
  sendEmail: true,
};

test("a new member can sign in, and got a mail", async () => {
  expect(await mutate("signUpMember", { input: ava, token })).toMatchObject({ value: true });
  expect(server.messages).toMatchObject([{ to: ava.email }]);
  const member = server.world.members.find(({ email }) => email === ava.email);
  expect(server.identity.hasUser(member!.id)).toBe(true);
});

// The second case writes Mia's address with a capital letter, so it also checks that letter case
// makes no second account. The third uses a card that exists, with a code other than its 4711.
test.each([
  { case: "without a reCAPTCHA token", input: ava, token: "", code: "FORBIDDEN" },
  {
    case: "with a known address",
    input: { ...ava, email: "Mia@example.com" },
    token,
    code: "VALIDATION_ERROR",
  },
  {
    case: "with a wrong card code",
    input: { ...ava, memberNumber: "6001000000000017", verifyPin: "1" },
    token,
    code: "VALIDATION_ERROR",
  },
])("nobody signs up $case", async ({ input, token, code }) => {
  // The count shows that a refusal comes before the member is added, not after.
  const membersBefore = server.world.members.length;
  expect(await mutate("signUpMember", { input, token })).toMatchObject({ code });
  expect(server.world.members).toHaveLength(membersBefore);
});

test.each([
  { username: "olive@example.com", password: "Olive-eats-3", moved: true },
  { username: "olive@example.com", password: "wrong", moved: false },
  // Otherwise anybody could take over an account of the pool.
  { username: "mia@example.com", password: "Mia-eats-1", moved: false },
])("an old account moves with its own password only: $username, $password", async ({ moved, ...input }) => {
  const { code } = await mutate("migrate", { input, token });
  expect(code).toBe(moved ? undefined : "UNAUTHENTICATED");
});

// Unlike migrate, this mutation answers false for an account it can't move, without an error.
test.each([
  { username: "olive@example.com", isMoved: true },
  { username: "mia@example.com", isMoved: false },
  { username: "nobody@example.com", isMoved: false },
])("before a password reset $username is moved: $isMoved", async ({ username, isMoved }) => {
  expect((await mutate("migrateWithoutPassword", { input: { username }, token })).value).toBe(isMoved);
});
