/*
 * Draws a question with a link to the web site's help page; a given `onPress` runs before the page
 * opens.
 */
import { openWebSite } from "@/services/links";
import { QuestionWithLink } from "./flowTexts";

export function SignInHelp({ onPress }: { onPress?: () => void }) {
  function handlePress(): void {
    onPress?.();
    openWebSite("/sign-in-help");
  }
  return <QuestionWithLink link="Let us help you" onPress={handlePress} question="Can't get in?" />;
}
