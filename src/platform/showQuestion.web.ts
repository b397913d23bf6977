/*
 * Builds a modal dialog element from a question and puts it on the page. The dialog's buttons only
 * run their handlers, so the caller has to use the returned function to take the dialog away.
 */
import type { Question } from "./Question";

/** Returns what closes the dialog. Without a page, as in Node, nothing is shown. */
export function showQuestion({ title, text, buttons, styles, onLeave }: Question): () => void {
  if (typeof document === "undefined") return () => {};
  const dialog = document.createElement("dialog");
  dialog.setAttribute("aria-label", title);
  dialog.style.cssText =
    "width: 300px; margin: auto; padding: 24px; border: 0; border-radius: 16px; font: 16px/1.5 sans-serif; text-align: center; overflow-wrap: anywhere";
  const heading = createElement("h2", title);
  heading.style.cssText = "margin-bottom: 4px; font-size: 18px; font-weight: bold";
  dialog.append(heading, createElement("p", text));
  for (const [label, press] of Object.entries(buttons)) {
    const button = createElement("button", label);
    button.style.cssText =
      "display: block; width: 100%; margin-top: 12px; padding: 12px; border: 1px solid #333; border-radius: 24px; background: #fff; font: inherit; cursor: pointer";
    if (styles?.[label] === "destructive") button.style.color = button.style.borderColor = "#c00";
    // `showModal` gives the focus to the button with the "cancel" style, if there is one.
    button.autofocus = styles?.[label] === "cancel";
    // A press doesn't close the dialog: the handler must call the returned function, as those for
    // sharing and for the push permission do.
    button.addEventListener("click", press);
    dialog.append(button);
  }
  // The Escape key, or a press beside the dialog.
  dialog.setAttribute("closedby", "any");
  // This fires when the user dismisses the dialog, not on `remove()`, so a button's handler that
  // closes it doesn't run `onLeave` as well.
  dialog.addEventListener("cancel", onLeave);
  document.body.append(dialog);
  // It throws for an element outside the document, so the dialog has to be appended first.
  dialog.showModal();
  return () => dialog.remove();
}

/**
 * The text is set as `textContent`, so markup in a title or a label shows as typed.
 */
function createElement(tag: "h2" | "p" | "button", text: string): HTMLElement {
  const element = document.createElement(tag);
  element.textContent = text;
  return element;
}
