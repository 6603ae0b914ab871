import { vi } from 'vitest';

/** The browser loses its network, and has it again. */
export function reconnect() {
  const online = vi.spyOn(navigator, 'onLine', 'get');
  for (const isOnline of [false, true]) {
    online.mockReturnValue(isOnline);
    window.dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
  }
  online.mockRestore();
}
