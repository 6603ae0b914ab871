import type { Device } from './device';

export type Connection = 'wifi' | 'cellular' | 'none';

/** The panel's choice of network. */
export const connection = (device: Device) => device.keep<Connection>('network', 'wifi');
