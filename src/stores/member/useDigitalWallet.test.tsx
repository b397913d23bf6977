/*
 * Checks the wallet hook by rendering it in a small row that prints its result as JSON, which the
 * tests read back from the screen. The app's stores decide who is signed in, and the test server
 * decides what pass is answered and records whether one was asked for.
 */
import { act, render, screen, waitFor } from "@testing-library/react-native";
import { observer } from "mobx-react-lite";
import { Text } from "react-native";
import { openTestApp } from "../../../testing/openTestApp";
import { RootStoreProvider } from "../RootStoreContext";
import { useDigitalWallet } from "./useDigitalWallet";

const WalletRow = observer(function WalletRow({ walletType }: { walletType: string }) {
  return <Text testID="wallet">{JSON.stringify(useDigitalWallet({ davireWalletType: walletType }))}</Text>;
});

/**
 * JSON leaves out functions, so retry is missing here and the expectations compare just the three
 * fields of the state.
 */
const readWallet = () => JSON.parse(screen.getByTestId("wallet").props.children);

async function openWallet({
  member,
  walletType = "GOOGLE",
}: {
  member?: "mia@example.com";
  walletType?: string;
}) {
  const app = await openTestApp({ member });
  await render(
    <RootStoreProvider value={app.stores}>
      <WalletRow walletType={walletType} />
    </RootStoreProvider>,
  );
  return app;
}

test("a guest has no pass, and none is asked for", async () => {
  const { server } = await openWallet({});
  expect(readWallet()).toEqual({ loading: false, digitalWallet: null, error: null });
  expect(server.received("getWalletPass")).toEqual([]);
});

test("the next member never sees the last one's pass or error", async () => {
  const { server, stores } = await openWallet({ member: "mia@example.com" });
  await waitFor(() => expect(readWallet().loading).toBe(false));
  expect(readWallet()).toEqual({
    loading: false,
    digitalWallet: { redirectUrl: `${server.address}/site/wallet-pass` },
    error: null,
  });

  // Queued before the member goes and comes back, so that the next request for a pass gets this
  // empty answer.
  server.answerNext("getWalletPass", { data: { digitalWallet: null } });
  await act(() => stores.MemberStore.clearSessionData());
  expect(readWallet().digitalWallet).toBeNull();
  // The same member returns, but the id went from absent to present, which is enough to make the
  // hook ask again.
  await act(() => stores.MemberStore.loadProfile());
  await waitFor(() => expect(readWallet().loading).toBe(false));
  expect(readWallet()).toEqual({ loading: false, digitalWallet: null, error: "Error fetching wallet" });

  // The empty answer has been spent, so this round gets a pass, and the error of the round before
  // must be gone.
  await act(() => stores.MemberStore.clearSessionData());
  await act(() => stores.MemberStore.loadProfile());
  await waitFor(() => expect(readWallet().digitalWallet).not.toBeNull());
  expect(readWallet().error).toBeNull();
});

test("an unknown kind of wallet is an error, and no pass is asked for", async () => {
  const { server } = await openWallet({ member: "mia@example.com", walletType: "PAPER" });
  expect(readWallet()).toEqual({
    loading: false,
    digitalWallet: null,
    error: "useDigitalWallet - Invalid davireWalletType: PAPER",
  });
  expect(server.received("getWalletPass")).toEqual([]);
});
