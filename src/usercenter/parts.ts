import type { BaseUser } from '../app/base-user';
import type { ChatCustomer, ChatProduct } from '../platform/contracts';

/** Operations shared by the phones' SDK and the site's plugin. None of them reports a failure. */
export interface ChatOperations {
  setCustomerInfo(customer: ChatCustomer): void;
  gotoChatPageDefault(): void;
  gotoChatPageWithGroupId(groupId: string, agentId: string, extra?: unknown): void;
  setProductInfo(product: ChatProduct): void;
  setMobile(mobile: string): void;
  /** Further settings of the plugin, such as its `mode`. */
  setWebPcExtra(extra: Record<string, unknown>): void;
  hidePanel(): void;
  /** Undefined where there is no SDK. */
  getUnReadCount(): Promise<number | undefined>;
  logoutUdeskUserAndSwitchToGuest(): void;
}

export interface CustomerChat extends ChatOperations {
  /** Starts the phones' SDK. */
  start(): void;
  /** Opens the chat for this user; for an empty record, as a guest. */
  open(user: BaseUser): void;
}

declare module '../app/registry' {
  interface Modules {
    CustomerChat: CustomerChat;
  }
}
