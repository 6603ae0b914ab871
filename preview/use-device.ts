import { useSyncExternalStore } from 'react';
import type { Device } from './device';

/** Draws again whenever something about the device changes. */
export const useDevice = (device: Device) => useSyncExternalStore(device.watch, () => device.version);
