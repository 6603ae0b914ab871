import type { PropsOf } from '../app/registry';

declare module '../app/registry' {
  interface Parts {
    /** A gift among the lines of an order. */
    PresentCard: PropsOf<typeof import('./cart/PresentCard')>;
    /** Chooses a region, for every form with an address. */
    AddressPopup: PropsOf<typeof import('./region/AddressPopup')>;
  }
  interface Modules {
    /** Scans with WeChat's own camera. */
    wxScan: (onCode: (barcode: string) => void) => void;
  }
}
