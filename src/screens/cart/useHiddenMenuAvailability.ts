import { useRootStore } from "@/stores/RootStoreContext";

/** Whether the menu has the cutlery and the sachets that the cart's switches add. For observers. */
export function useHiddenMenuAvailability() {
  const { hasBagExtra } = useRootStore().MenuStore;
  return {
    addZestaSauceAvailable: hasBagExtra("addZestaSauce"),
    addCutleryAvailable: hasBagExtra("addCutlery"),
    addTomatoSauceAvailable: hasBagExtra("addTomatoSauce"),
  };
}
