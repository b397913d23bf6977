import { useNavigation } from "@react-navigation/native";
import { useEffect } from "react";
import { closeOwnRoute } from "./closeOwnRoute";

/** Stands in for a screen that has nothing to show: a push message may open any route, and brings nothing. */
export function GoBack() {
  const navigation = useNavigation();
  useEffect(() => closeOwnRoute(navigation), [navigation]);
  return null;
}
