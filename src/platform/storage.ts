import AsyncStorage from '@react-native-async-storage/async-storage';
import type { TextStorage } from './text-storage';

/** The device's key-value storage, as raw text. Records, expiry and defaults are the store's (base/storage). */
export const storage: TextStorage = {
  getItem: (key) => AsyncStorage.getItem(key),
  getItems: (keys) => AsyncStorage.getMany(keys),
  setItem: (key, text) => AsyncStorage.setItem(key, text),
  removeItem: (key) => AsyncStorage.removeItem(key),
};
