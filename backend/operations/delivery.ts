/*
 * Estimates what a delivery costs and when it arrives, for each restaurant that can take it. The
 * restaurants pass three filters in turn: near enough, open now, and with free drivers. The first
 * filter that leaves none decides the answer. Those that are left are priced by offerDelivery and
 * listed by arrival.
 */
import type { Operations, RequestContext } from "../api";
import { refuse } from "../refuse";
import { delivers, distanceBetween, offerDelivery } from "../world/delivery";
import { hasFreeDrivers } from "../world/restaurants/Restaurant";
import { windowAt } from "../world/restaurants/tradingHours";
import type { Schema } from "../world/schemaTypes";

export const delivery = {
  Query: {
    deliveryEstimate(
      _source,
      { input }: { input: Schema<"DeliveryEstimateInput"> },
      { world, now }: RequestContext,
    ) {
      // Any other order type, or none, is estimated as an ordinary delivery.
      const orderType = input.orderType === "CATERING_DELIVERY" ? "CATERING_DELIVERY" : "DELIVERY";
      const orderItems = (input.orderItems ?? []).filter((item) => item !== null);
      const to = {
        latitude: Number(input.deliveryAddress.latitude),
        longitude: Number(input.deliveryAddress.longitude),
      };
      // The radius is multiplied by 1,000 to compare with the distance: a radius of 5 admits
      // distances up to and including 5,000.
      const near = world.restaurants.filter(
        (restaurant) =>
          delivers(restaurant, orderType) && distanceBetween(restaurant, to) <= input.radius * 1_000,
      );
      const open = near.filter((restaurant) => windowAt(restaurant, now()));
      const ready = open.filter((restaurant) => hasFreeDrivers(restaurant, now()));
      // The order of these checks matters, since an empty list makes the later ones empty too. An
      // address out of reach is no error and gets an empty list, while the other two cases are
      // refused with a code of their own.
      if (near.length === 0) return [];
      if (open.length === 0) throw refuse("Deliveries are over for today.", "OUTSIDE_DELIVERY_HOURS");
      if (ready.length === 0) throw refuse("All drivers are busy.", "INSUFFICIENT_COURIER_CAPACITY");

      // A quote made at 12:00 expires at 12:30. Quote id and expiry are sent only if the input
      // names an order type.
      const quoteExpiry = new Date(now().getTime() + 30 * 60_000);
      // The sorting must come before the last step, which marks the entry at index 0, the earliest
      // arrival, as the best estimate.
      return ready
        .map((restaurant) => offerDelivery(restaurant, { orderType, to, orderItems, now: now() }))
        .toSorted((a, b) => a.arrival.getTime() - b.arrival.getTime())
        .map(({ restaurant, fee, arrival, isDiscountApplied }, index) => ({
          restaurantId: restaurant.id,
          fee,
          time: arrival.toISOString(),
          isDiscountActive: restaurant.colaDeliversFree,
          isDiscountApplied,
          isBestEstimate: index === 0,
          deliveryProvider: "CLIENT_MANAGED",
          deliveryProviderDescription: "Ardel's own drivers",
          quoteId: input.orderType ? `quote-${restaurant.id}-${fee.cents}` : undefined,
          quoteExpiryDate: input.orderType ? quoteExpiry.toISOString() : undefined,
          sponsor: restaurant.colaDeliversFree ? { handle: "cola", name: "Cola 600ml" } : undefined,
        }));
    },
  },
} satisfies Operations;
