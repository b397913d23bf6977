/*
 * Draws the shared placeholder screen and nothing else, without props.
 */
import { PlaceholderScreen } from "../PlaceholderScreen";

export function SetDeliveryAddress() {
  return <PlaceholderScreen />;
}
