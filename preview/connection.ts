import type { Device } from './device';

export type Connection = 'wifi' | 'cellular' | 'none';

/** The network type selected in the panel. */
export const connection = (device: Device) => device.keep<Connection>('network', 'wifi');
