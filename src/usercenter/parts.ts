import type { BaseUser } from '../accounts/records';

export interface CustomerChat {
  /** Starts the phones' SDK. */
  start(): void;
  /** Opens the chat for this user; for an empty record, as a guest. */
  open(user: BaseUser): void;
  logoutUdeskUserAndSwitchToGuest(): void;
}

declare module '../app/registry' {
  interface Modules {
    CustomerChat: CustomerChat;
  }
}
