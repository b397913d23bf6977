import { type Instance, type SnapshotIn, types } from "mobx-state-tree";

const Alert = types.model("Alert", {
  title: types.string,
  body: types.string,
  dismissText: "Ok",
  /** Address of a picture under the body. */
  image: types.maybe(types.string),
});

export interface Alert extends Instance<typeof Alert> {}

/** What the guest has to be told outside the flow of a screen: the newest alert shows until it is dismissed. */
export const AlertsStore = types
  .model("AlertsStore", { alerts: types.array(Alert) })
  .views((self) => ({
    get current(): Alert | null {
      return self.alerts.at(-1) ?? null;
    },
  }))
  .actions((self) => ({
    add(alert: SnapshotIn<typeof Alert> | Alert) {
      self.alerts.push(alert);
    },
    dismissCurrent() {
      self.alerts.pop();
    },
    dismissAll() {
      self.alerts.clear();
    },
  }));
