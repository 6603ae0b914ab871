import { useSyncExternalStore } from 'react';
import type { Device } from './device';

/** Re-renders whenever the device changes. */
export const useDevice = (device: Device) => useSyncExternalStore(device.watch, () => device.version);
