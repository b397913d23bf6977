/*
 * Uses AsyncStorage as it is, without the phone's splitting of long texts.
 */
import AsyncStorage from "@react-native-async-storage/async-storage";
import type { DeviceStorage } from "./contract";

export const deviceStorage: DeviceStorage = AsyncStorage;
