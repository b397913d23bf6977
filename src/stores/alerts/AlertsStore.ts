import { type Instance, type SnapshotIn, types } from "mobx-state-tree";

/** The button with these words leads there. */
export const RETURN_TO_MENU = "Return to menu";

const Alert = types
  .model("Alert", {
    title: types.string,
    body: types.string,
    dismissText: "Ok",
    /** Address of a picture under the body. */
    image: types.maybe(types.string),
  })
  .views((self) => ({
    get leadsToMenu(): boolean {
      return self.dismissText === RETURN_TO_MENU;
    },
  }));

export interface Alert extends Instance<typeof Alert> {}

type NewAlert = SnapshotIn<typeof Alert> & {
  /** What the alert is about: they follow its body, each on a line of its own. */
  names?: readonly string[];
};

/** What the guest has to be told outside the flow of a screen: the newest alert shows until it is dismissed. */
export const AlertsStore = types
  .model("AlertsStore", { alerts: types.array(Alert) })
  .views((self) => ({
    get current(): Alert | null {
      return self.alerts.at(-1) ?? null;
    },
  }))
  .actions((self) => ({
    /** Names join an alert that says the same of others and is still to be read. */
    add({ names, ...alert }: NewAlert) {
      const intro = `${alert.body}\r\n\r\n`;
      const unread = names && self.alerts.find(({ body }) => body.startsWith(intro));
      if (unread) unread.body = [unread.body, ...names].join("\r\n");
      else self.alerts.push(names ? { ...alert, body: intro + names.join("\r\n") } : alert);
    },
    /** What is no longer true needn't be read. */
    withdraw({ body }: Pick<NewAlert, "body">) {
      self.alerts.replace(self.alerts.filter((alert) => alert.body !== body));
    },
    dismissCurrent() {
      self.alerts.pop();
    },
    dismissAll() {
      self.alerts.clear();
    },
  }));
