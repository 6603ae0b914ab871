import type { Device } from './device';

/** In bytes per second. Downloads are throttled, since a local server is too fast to see any progress. */
export const speeds = { fast: 4_000_000, slow: 40_000 };

/** The speed selected in the panel, for both books and lessons. */
export const downloadSpeed = (device: Device) => device.keep<keyof typeof speeds>('download speed', 'fast');
