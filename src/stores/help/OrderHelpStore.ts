import { applySnapshot, cast, getEnv, getRoot, toGenerator, types } from "mobx-state-tree";
import {
  ORDER_HELP_FLOW_STEPS,
  ORDER_HELP_FLOW_STEPS_BY_ISSUE_TYPE,
  ORDER_ISSUE_TYPES,
  ORDER_ITEM_ISSUES,
  type OrderHelpFlowStep,
  type OrderIssueType,
  type OrderItemIssue,
  REFUND_REFUSAL_REASONS,
  REFUND_TYPES,
  type RefundType,
  SUPPORT_TICKET_FLOW,
} from "@/constants";
import { getFailureText, getFirstFailure } from "@/services/api/ApiError";
import type { ApiClient } from "@/services/api/client";
import type { StoreEnvironment } from "../environment";
import type { PastOrder } from "../history/PastOrder";
import type { RootStore } from "../RootStore";
import { safeReferenceWithIdentifier } from "../safeReferenceWithIdentifier";
import { storeFlow } from "../storeFlow";
import { CREATE_TICKET, REFUND_ORDER, VALIDATE_ORDER_REFUND } from "./helpOperations";
import { type OrderUnit, splitIntoUnits } from "./splitIntoUnits";

/** What an answer tells the member. */
type Outcome = {
  success: boolean;
  error?: string | null;
  refusalReasonCode?: string | null;
  isEscalated?: boolean;
  refundValue?: number | null;
  refundValuePoints?: number | null;
};

type UserDetails = Record<"email" | "familyName" | "givenName" | "mobile", string | null>;
type GuestDetails = Partial<Record<`guest${Capitalize<keyof UserDetails>}`, string | null>>;

const REFUND_FAILED = "There was an error refunding the order.";
const TICKET_FAILED = "There was an error creating the support ticket.";

const orderReference = safeReferenceWithIdentifier((id, owner): PastOrder | undefined =>
  getRoot<RootStore>(owner).PastOrdersStore.getOrderById(id),
);

/** What the member tells about a problem with an order, and what came of it. */
export const OrderHelpStore = types
  .model("OrderHelpStore", {
    /** A request is running. */
    loading: false,
    /** What the member is told about the last request, if it failed. */
    error: types.maybeNull(types.string),
    /** The last request succeeded. */
    success: false,
    /** Why there is no refund. */
    refusalReasonCode: types.maybeNull(types.string),
    /** There is no refund, and the support desk has the request: no step is left to take. */
    isEscalated: false,
    currentStep: types.optional(
      types.enumeration<OrderHelpFlowStep>(Object.values(ORDER_HELP_FLOW_STEPS)),
      ORDER_HELP_FLOW_STEPS.SELECT_ISSUE,
    ),
    order: types.maybeNull(orderReference),
    orderIssue: types.maybeNull(types.enumeration<OrderIssueType>(Object.values(ORDER_ISSUE_TYPES))),
    /** What is wrong of the order. A uuid stands there once for each unit. */
    orderItemUuids: types.maybeNull(types.array(types.string)),
    /** The names of what is wrong, where the server has no uuid for some of it: it can't be asked for a refund. */
    unidentifiedItems: types.array(types.string),
    orderItemIssue: types.maybeNull(
      types.enumeration<OrderItemIssue>([
        ...Object.values(ORDER_ITEM_ISSUES.DELIVERY),
        ...Object.values(ORDER_ITEM_ISSUES.QUALITY),
      ]),
    ),
    notes: types.maybeNull(types.string),
    refundType: types.maybeNull(types.enumeration<RefundType>(Object.values(REFUND_TYPES))),
    /** The member writes to the support desk. */
    isSupportTicketFlow: false,
    /** How to reach somebody who asks without being signed in. */
    guestEmail: types.maybeNull(types.string),
    guestGivenName: types.maybeNull(types.string),
    guestFamilyName: types.maybeNull(types.string),
    guestMobile: types.maybeNull(types.string),
    /** Dollars. */
    refundValue: types.maybeNull(types.number),
    refundValuePoints: types.maybeNull(types.number),
  })
  .volatile(() => ({
    /** How often the member has turned away from a request. What it is answered after that tells them nothing. */
    departures: 0,
  }))
  .views((self) => ({
    get steps(): readonly OrderHelpFlowStep[] {
      if (self.isSupportTicketFlow) return SUPPORT_TICKET_FLOW;
      return self.orderIssue ? ORDER_HELP_FLOW_STEPS_BY_ISSUE_TYPE[self.orderIssue] : [];
    },
    /** Who asks: the member, else the guest. */
    get userDetails(): UserDetails {
      const { email, familyName, givenName, mobile } = getRoot<RootStore>(self).MemberStore.profile ?? {
        email: self.guestEmail,
        familyName: self.guestFamilyName,
        givenName: self.guestGivenName,
        mobile: self.guestMobile,
      };
      return { email, familyName, givenName, mobile };
    },
    /** The chosen order, with a line for everything that can have its own refund. */
    get orderWithRefundableChoice(): { id: string; orderItems: OrderUnit[] } | null {
      return self.order ? { id: self.order.id, orderItems: splitIntoUnits(self.order.orderItems) } : null;
    },
    /** The step that the member sees. */
    get shownStep(): OrderHelpFlowStep {
      return self.isEscalated ? ORDER_HELP_FLOW_STEPS.CONFIRMATION : self.currentStep;
    },
    /** The last request did what it was sent for. */
    get isAccepted(): boolean {
      return isAccepted(self);
    },
  }))
  .views((self) => ({
    /** The member is at this step, or came through it. */
    hasReached(step: OrderHelpFlowStep): boolean {
      return (
        step === self.shownStep ||
        self.steps.slice(0, self.steps.indexOf(self.currentStep) + 1).includes(step)
      );
    },
  }))
  .actions((self) => ({
    goForward(): void {
      const next = self.steps[self.steps.indexOf(self.currentStep) + 1];
      if (next) self.currentStep = next;
    },
    /** What was chosen stays; what came of it is forgotten. Nothing leads back from the confirmation. */
    goBack(): void {
      const step = self.steps.indexOf(self.currentStep);
      if (step === self.steps.length - 1) return;
      self.departures++;
      self.currentStep = self.steps[step - 1] ?? self.currentStep;
      self.error = null;
      self.refusalReasonCode = null;
      self.refundType = null;
      self.success = false;
      self.isSupportTicketFlow = false;
    },
    resetStep(): void {
      self.currentStep = ORDER_HELP_FLOW_STEPS.SELECT_ISSUE;
    },
    /** A request that is running still keeps another from being sent. */
    reset(): void {
      self.departures++;
      applySnapshot(self, { loading: self.loading });
    },

    /** Starts afresh with another problem. */
    setOrderIssue(issue: OrderIssueType): void {
      self.orderIssue = issue;
      self.order = null;
      self.orderItemUuids = null;
      self.unidentifiedItems.clear();
      self.orderItemIssue = null;
      self.notes = null;
      self.refundType = null;
    },
    setOrder(order: PastOrder): void {
      self.order = order;
    },
    setOrderItems(units: readonly Pick<OrderUnit, "uuid" | "name">[]): void {
      const uuids = units.flatMap(({ uuid }) => uuid || []);
      self.orderItemUuids = cast(uuids);
      self.unidentifiedItems.replace(uuids.length < units.length ? units.map(({ name }) => name) : []);
    },
    setOrderItemIssue(issue: OrderItemIssue): void {
      self.orderItemIssue = issue;
    },
    setNotes(notes: string): void {
      self.notes = notes;
    },
    setRefundType(refundType: RefundType): void {
      self.refundType = refundType;
    },
    setGuestDetails(details: GuestDetails): void {
      self.guestEmail = details.guestEmail ?? null;
      self.guestGivenName = details.guestGivenName ?? null;
      self.guestFamilyName = details.guestFamilyName ?? null;
      self.guestMobile = details.guestMobile ?? null;
    },
    setIsSupportTicketFlow(isSupportTicketFlow: boolean): void {
      self.isSupportTicketFlow = isSupportTicketFlow;
      if (!isSupportTicketFlow) return;
      self.order = null;
      self.orderItemIssue = null;
      self.orderItemUuids = null;
      self.unidentifiedItems.clear();
      self.refundType = REFUND_TYPES.SUPPORT_TICKET;
    },
  }))
  .actions((self) => {
    /** Tells whether the request did what it was sent for; undefined after a sign-out. */
    const request = (
      logMessage: string,
      fallbackMessage: string,
      send: (client: ApiClient) => Promise<Outcome>,
    ) =>
      storeFlow(self, function* () {
        const { getMemberClient, logger } = getEnv<StoreEnvironment>(self);
        const { departures } = self;
        self.error = null;
        self.loading = true;
        self.success = false;
        self.refusalReasonCode = null;
        try {
          const client = yield* toGenerator(getMemberClient());
          const outcome = yield* toGenerator(send(client));
          if (departures === self.departures) Object.assign(self, outcome);
          return isAccepted(outcome);
        } catch (error) {
          const failure = getFirstFailure(error);
          if (departures === self.departures) self.error = getFailureText(error) || fallbackMessage;
          logger.error(logMessage, { error: { ...failure, message: failure?.message || fallbackMessage } });
          return false;
        } finally {
          self.loading = false;
        }
      });

    /** Who asks, and about what. */
    function describeProblem() {
      const { email, familyName, givenName } = self.userDetails;
      return {
        email: required(email),
        familyName: required(familyName),
        givenName: required(givenName),
        orderIssue: required(self.orderIssue),
        orderItemIssue: self.orderItemIssue,
      };
    }

    function describeRefund(refundType: RefundType | null) {
      return {
        ...describeProblem(),
        mobile: self.userDetails.mobile,
        orderId: required(self.order).id,
        refundType: required(refundType),
        chosenOrderItemUuids: self.orderItemUuids,
        message: self.notes,
      };
    }

    const requestRefund = request("Error refunding order", REFUND_FAILED, async (client) => {
      const variables = { input: describeRefund(self.refundType) };
      const { data } = await client.mutate({ mutation: REFUND_ORDER, variables });
      const { refusalReasonCode, success } = data.refundOrder;
      return { ...data.refundOrder, error: success || refusalReasonCode ? null : REFUND_FAILED };
    });

    function describeTicket() {
      const items = self.unidentifiedItems.join(", ");
      return {
        ...describeProblem(),
        message: required(self.notes) + (items && `\n\nAbout: ${items}`),
        orderId: self.order?.id,
        orderItemUuids: self.orderItemUuids,
      };
    }

    async function sendTicket(client: ApiClient, input: ReturnType<typeof describeTicket>): Promise<Outcome> {
      const { data } = await client.mutate({ mutation: CREATE_TICKET, variables: { input } });
      const { errorMessage, success } = data.createTicket;
      return { success, error: errorMessage || (success ? null : TICKET_FAILED) };
    }

    async function askForRefund(client: ApiClient): Promise<Outcome> {
      const variables = { input: describeRefund(REFUND_TYPES.REFUND) };
      const { data } = await client.query({ query: VALIDATE_ORDER_REFUND, variables });
      return data.validateOrderRefund;
    }

    return {
      /** Asks whether the order may be refunded. What may not goes to the support desk, unless it makes no sense. */
      validateOrderRefund: request(
        "Error validating order for refund",
        "There was an error validating the order for refund.",
        async (client) => {
          const { departures } = self;
          const ticket = describeTicket();
          const canAsk = self.unidentifiedItems.length === 0;
          const verdict = canAsk ? await askForRefund(client) : { success: false };
          const isFinal = verdict.success || verdict.refusalReasonCode === REFUND_REFUSAL_REASONS.INVALID;
          if (isFinal || departures !== self.departures) return verdict;
          const { error } = await sendTicket(client, ticket);
          return error ? { success: false, error } : { ...verdict, isEscalated: true };
        },
      ),

      async refundOrder(): Promise<boolean | undefined> {
        const isRefunded = await requestRefund();
        const { MemberStore, PastOrdersStore } = getRoot<RootStore>(self);
        if (MemberStore.isSignedIn) {
          // Also where the answer was lost, points may have come back and the order may count as refunded.
          MemberStore.loadProfile();
          PastOrdersStore.loadOrders();
        }
        return isRefunded;
      },

      createTicket: request("Error creating the support ticket", TICKET_FAILED, (client) =>
        sendTicket(client, describeTicket()),
      ),
    };
  })
  .actions((self) => ({
    /** Tells whether it was accepted, also a member who has turned away; undefined where nobody needs to know. */
    async submitRequest(): Promise<boolean | undefined> {
      if (self.loading) return;
      return self.refundType === REFUND_TYPES.SUPPORT_TICKET ? self.createTicket() : self.refundOrder();
    },
    /** The next member doesn't wait for the last one's request. */
    clearSessionData(): void {
      applySnapshot(self, {});
    },
  }));

function isAccepted({ success, error, refusalReasonCode }: Outcome): boolean {
  return success && !error && !refusalReasonCode;
}

/** The API takes no request without it. */
function required<Value>(value: Value | null | undefined): Value {
  if (value === null || value === undefined) throw new Error("The request isn't complete");
  return value;
}
