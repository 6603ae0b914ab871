export interface CustomerChat {
  setCustomerInfo(customer: { c_name?: string; web_token?: number; im_user_key: string }): void;
  gotoChatPageDefault(): void;
}

declare module '../app/registry' {
  interface Modules {
    CustomerChat: CustomerChat;
  }
}
