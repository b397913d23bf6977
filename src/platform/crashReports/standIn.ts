import { offerStandIn, refuseOutsideDevelopment } from "../standIns";
import type { CrashReporter } from "./contract";

/** What a report would tell now; read it in the browser's console as `standIns.crashReports`. */
export const crashReportStandIn = {
  log: [] as string[],
  attributes: {} as Record<string, string>,
  userId: "",
};
offerStandIn("crashReports", crashReportStandIn);

const LOG_LENGTH = 100;

/** Stands in for the crash reporting service, which needs an account of its own: no report leaves the device. */
export const crashReporter: CrashReporter = {
  log(line) {
    refuseOutsideDevelopment("crash reporter");
    crashReportStandIn.log = [...crashReportStandIn.log, line].slice(-LOG_LENGTH);
  },
  async setAttributes(attributes) {
    refuseOutsideDevelopment("crash reporter");
    Object.assign(crashReportStandIn.attributes, attributes);
  },
  async setUserId(id) {
    refuseOutsideDevelopment("crash reporter");
    crashReportStandIn.userId = id;
  },
  isCollectionEnabled() {
    refuseOutsideDevelopment("crash reporter");
    return true;
  },
  async checkForUnsentReports() {
    refuseOutsideDevelopment("crash reporter");
    return false;
  },
  sendUnsentReports: () => refuseOutsideDevelopment("crash reporter"),
};
