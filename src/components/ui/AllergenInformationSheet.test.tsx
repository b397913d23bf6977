/*
 * Checks that pressing the document link calls the owner first, then opens the URL, and that a
 * failure to open ends in a log entry.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { Linking } from "react-native";
import { logger } from "@/services/logger";
import { AllergenInformationSheet } from "./AllergenInformationSheet";

test("the link tells its owner first, and a document that doesn't open is logged", async () => {
  // One list for all three spies, because separate ones couldn't show which came first.
  const steps: unknown[] = [];
  jest.spyOn(logger, "warn").mockImplementation((message) => steps.push(message));
  jest.spyOn(Linking, "openURL").mockImplementation(async (url) => {
    steps.push(url);
    // Thrown in an async function, so the caller gets a rejected promise.
    throw new Error("No app opens it");
  });
  await render(
    <AllergenInformationSheet onPdfPress={() => steps.push("told")} pdfUrl="https://ardel.example/a.pdf" />,
  );

  await fireEvent.press(screen.getByRole("link"));
  expect(steps).toEqual(["told", "https://ardel.example/a.pdf", "The allergen document could not be opened"]);
});
