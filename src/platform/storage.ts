import AsyncStorage from '@react-native-async-storage/async-storage';
import type { TextStorage } from './text-storage';

/** The device's key-value storage, as raw strings. `base/storage` adds JSON, expiry and defaults. */
export const storage: TextStorage = {
  getItem: (key) => AsyncStorage.getItem(key),
  getItems: (keys) => AsyncStorage.getMany(keys),
  setItem: (key, text) => AsyncStorage.setItem(key, text),
  removeItem: (key) => AsyncStorage.removeItem(key),
};
