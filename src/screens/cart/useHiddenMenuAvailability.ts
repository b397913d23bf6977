import { getConfig } from "@/services/config";
import { useRootStore } from "@/stores/RootStoreContext";

/** Whether the menu has the cutlery and the sachets that the cart's switches add. For observers. */
export function useHiddenMenuAvailability() {
  const { MenuStore } = useRootStore();
  const { addCutleryPlu, addTomatoSaucePlu, addZestaSaucePlu } = getConfig().HIDDEN_MENU ?? {};
  const isAvailable = (plu?: string) => !!plu && !!MenuStore.menu?.getProductByPlu(plu)?.isAvailable;

  return {
    addZestaSauceAvailable: isAvailable(addZestaSaucePlu),
    addCutleryAvailable: isAvailable(addCutleryPlu),
    addTomatoSauceAvailable: isAvailable(addTomatoSaucePlu),
  };
}
