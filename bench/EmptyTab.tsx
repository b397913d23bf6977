/**
 * Draws nothing, under three export names that share one component.
 */
const EmptyTab = () => null;

export { EmptyTab as More, EmptyTab as PastOrders, EmptyTab as Perks };
