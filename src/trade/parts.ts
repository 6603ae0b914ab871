import type { PropsOf } from '../app/registry';

declare module '../app/registry' {
  interface Parts {
    /** A gift among the lines of an order. */
    PresentCard: PropsOf<typeof import('./cart/PresentCard')>;
    /** Chooses a region, for every form with an address. */
    AddressPopup: PropsOf<typeof import('./region/AddressPopup')>;
    /** The scanner as a whole screen; who places it decides where a code leads. */
    ScanPageIndex: PropsOf<typeof import('./scan/ScanPageIndex')>;
    /** The sheet in which an order is paid with coins. The confirm page places the order and leads on. */
    IOSCashier: {
      visible: boolean;
      /** Fen. */
      amount: number;
      coins: number;
      balance: number;
      onConfirm(): void;
      onClose(): void;
    };
  }
  interface Modules {
    /** Scans with WeChat's own camera. */
    wxScan: (onCode: (barcode: string) => void) => void;
  }
}
