import type { Device } from './device';

/** Bytes a second. A local server is too quick for a download to be watched. */
export const speeds = { fast: 4_000_000, slow: 40_000 };

/** The panel's choice, which holds for books and lessons alike. */
export const downloadSpeed = (device: Device) => device.keep<keyof typeof speeds>('download speed', 'fast');
