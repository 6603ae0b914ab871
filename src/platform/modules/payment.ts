export interface PaySupport {
  isInstall: boolean;
  /** JSON text on iOS. */
  subChannel?: string;
}

export interface PayModule {
  init?(a: unknown, b: unknown): void;
  checkSupport?(channel: string): Promise<PaySupport>;
  /** Resolves when the payment succeeds, rejects when it fails or is cancelled. */
  Pay?(channel: string, parameters: unknown): Promise<unknown>;
  addCardWallet?(a: unknown, b: unknown): Promise<unknown>;
  getTiedCardStatus?(): Promise<unknown>;
  openApplePaymentSetup?(): void;
}

export interface UnionPayModule {
  isUPPaymentAppInstalled?(options: object): Promise<boolean>;
  payWithOrderInfo?(payment: { order: unknown; orderStr: string; mode: string }): Promise<unknown>;
}

/** iOS: buys coins by in-app purchase. */
export interface PurchaseModule {
  buyProduct(productId: string, memberId: number): Promise<'success' | 'wait' | (string & {})>;
}
