import type { Page } from "@playwright/test";
import { Amplify } from "aws-amplify";
import { signIn as signInToPool } from "aws-amplify/auth";
import { cognitoUserPoolsTokenProvider } from "aws-amplify/auth/cognito";
import { buildConfigFor } from "../backend/buildConfig";
import { startingAccounts } from "../backend/identity/startingAccounts";

/** Signs a member in with their password, as the app does, and leaves the session where the page looks for it at its next start. */
export async function signIn(page: Page, serverAddress: string, email: string): Promise<void> {
  const config = buildConfigFor({ address: serverAddress, market: "au" });
  Amplify.configure({
    Auth: {
      Cognito: {
        userPoolClientId: config.COGNITO_CLIENT_ID,
        userPoolEndpoint: config.IDENTITY_ENDPOINT,
        userPoolId: config.COGNITO_USER_POOL_ID,
      },
    },
  });
  const session = new Map<string, string>();
  cognitoUserPoolsTokenProvider.setKeyValueStorage({
    clear: async () => session.clear(),
    getItem: async (key) => session.get(key) ?? null,
    removeItem: async (key) => void session.delete(key),
    setItem: async (key, value) => void session.set(key, value),
  });
  const password = startingAccounts.find((account) => account.email === email)?.password;
  await signInToPool({ username: email, password });
  await page.addInitScript(
    (entries) => {
      for (const [key, value] of entries) localStorage.setItem(key, value);
    },
    [...session],
  );
}
