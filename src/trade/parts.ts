import type { PropsOf } from '../app/registry';

declare module '../app/registry' {
  interface Parts {
    /** A gift among the lines of an order. */
    PresentCard: PropsOf<typeof import('./cart/PresentCard')>;
    /** The region picker, for every form with an address. */
    AddressPopup: PropsOf<typeof import('./region/AddressPopup')>;
    /** The full-screen scanner. The caller decides what to do with a code. */
    ScanPageIndex: PropsOf<typeof import('./scan/ScanPageIndex')>;
    /** The sheet for paying with coins. The confirm page places the order and navigates. */
    IOSCashier: {
      visible: boolean;
      /** Fen. */
      amount: number;
      coins: number;
      onConfirm(): void;
      onClose(): void;
    };
  }
  interface Modules {
    /** Scans with WeChat's own camera. */
    wxScan: (onCode: (barcode: string) => void) => void;
  }
}
