import type { DateTimePicker } from "./contract";

const BUTTON_STYLE = "flex: 1; height: 48px; border: 2px solid #000; border-radius: 24px; font-weight: 600";

export const dateTimePicker: DateTimePicker = {
  open({ mode, value, maximumDate, onConfirm, onCancel }) {
    const title = `Pick a ${mode}`;
    const dialog = document.createElement("dialog");
    dialog.ariaLabel = title;
    dialog.style.cssText =
      "width: 312px; margin: auto; border-radius: 24px; font: 16px/1.5 Barlow, sans-serif";
    dialog.innerHTML = `
      <form style="display: flex; flex-wrap: wrap; gap: 20px 8px; padding: 24px">
        <label style="width: 100%; font-size: 20px; font-weight: 700">
          ${title}
          <input type="${mode}" required style="width: 100%; height: 48px; margin-top: 12px; padding: 0 12px; border: 1px solid #63666f; border-radius: 8px; font-size: 18px; font-weight: 400">
        </label>
        <button type="reset" style="${BUTTON_STYLE}">Cancel</button>
        <button style="${BUTTON_STYLE}; background: #000; color: #fff">OK</button>
      </form>`;

    const input = dialog.getElementsByTagName("input")[0];
    if (!input) throw new Error("The picker has no input");
    const start = toLocalParts(value);
    input.value = start[mode];
    // Without a last day a browser takes years of six digits.
    if (mode === "date") input.max = maximumDate ? toLocalParts(maximumDate).date : "9999-12-31";

    const close = () => {
      // Closing first hands the focus back to the field.
      dialog.close();
      dialog.remove();
    };
    const cancel = () => {
      close();
      onCancel();
    };
    // The browser sends no form whose input is empty or beyond its last day.
    dialog.addEventListener("submit", (event) => {
      event.preventDefault();
      const picked = { ...start, [mode]: input.value };
      close();
      onConfirm(new Date(`${picked.date}T${picked.time}`));
    });
    dialog.addEventListener("reset", cancel);
    // The Escape key, or a press beside the dialog.
    dialog.setAttribute("closedby", "any");
    dialog.addEventListener("cancel", cancel);

    document.body.append(dialog);
    dialog.showModal();
    return close;
  },
};

/** As inputs write them: "2024-01-15" and "18:30". */
function toLocalParts(instant: Date): { date: string; time: string } {
  const text = new Date(instant.getTime() - instant.getTimezoneOffset() * 60_000).toISOString();
  return { date: text.slice(0, 10), time: text.slice(11, 16) };
}
