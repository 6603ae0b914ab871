export interface PaySupport {
  isInstall: boolean;
  /** JSON text on iOS. */
  subChannel?: string;
}

/** The channels are named by code. The app asks for and pays with "1", Alipay, and "2", WeChat. */
export interface PayModule {
  init?(a: unknown, b: unknown): void;
  checkSupport?(channel: string): Promise<PaySupport>;
  /**
   * Resolves when the payment succeeds, rejects when it fails or is cancelled. Alipay's parameters are `{ sign }`, the text
   * for its SDK; WeChat's are the record of its payment request, as the server gives it.
   */
  Pay?(channel: string, parameters: unknown): Promise<unknown>;
  addCardWallet?(a: unknown, b: unknown): Promise<unknown>;
  getTiedCardStatus?(): Promise<unknown>;
  openApplePaymentSetup?(): void;
}

export interface UnionPayModule {
  isUPPaymentAppInstalled?(options: object): Promise<boolean>;
  /**
   * Resolves only when the payment has succeeded: the app then shows the order as paid, whatever the server says. `order` is
   * what the server gives for the SDK, `orderStr` the same as JSON, `mode` the SDK's environment.
   */
  payWithOrderInfo?(payment: { order: unknown; orderStr: string; mode: string }): Promise<unknown>;
}

/** iOS: buys coins by in-app purchase. */
export interface PurchaseModule {
  /**
   * The shell reports the purchase to the server by itself. "success": the coins are on the member's account. "wait": the
   * purchase is accepted, but not settled yet. Anything else: nothing was bought.
   */
  buyProduct(productId: string, memberId: number): Promise<'success' | 'wait' | (string & {})>;
}
