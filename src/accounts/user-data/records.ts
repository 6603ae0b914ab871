import type { Act } from '../../app/store/model';
import type { PageRequest, PagedList } from '../../kit';

export interface Region {
  provinceId: number;
  province: string;
  cityId: number;
  city: string;
  regionId: number;
  region: string;
  /** Empty where the district has no streets. */
  streetId?: number | '';
  street?: string;
}
export interface ShippingAddress extends Region {
  id: number;
  receiveUserName: string;
  mobile: string;
  /** For an invoice's mailing address: the receiver's phone number. */
  phone?: string;
  detail: string;
  postcode?: string;
  isDefault?: boolean;
}
/** A new address has '' as its id. */
export type AddressChange = Partial<Omit<ShippingAddress, 'id'>> & { id?: number | '' };
export interface InvoiceExtra extends Region {
  addressDetail: string;
  receiverName: string;
  receiverPhone: string;
}
export interface InvoiceTitle {
  id: number;
  isDefault?: boolean;
  /** 1 common, 2 electronic, 3 VAT. */
  invoiceKind: number;
  /** For an electronic invoice: 1 person, 2 company. */
  invoiceType?: number;
  title?: string;
  company?: string;
  taxpayerCode?: string;
  regAddress?: string;
  regPhone?: string;
  regBankName?: string;
  regBankAccount?: string;
  /** Where a VAT invoice is mailed to. */
  invoiceExtra?: InvoiceExtra;
}
/** The VAT invoice of an order. */
export interface InvoiceDetail {
  /** The order id from the request. */
  orderId?: number | string;
  title?: string;
  taxerIdentifier?: string;
  regAddress?: string;
  regPhone?: string;
  regBankName?: string;
  regBankAccount?: string;
  receiveUserName?: string;
  receiverPhone?: string;
  city?: string;
  region?: string;
  street?: string;
  deliveryAddressDetail?: string;
  /** The courier company ("crop" is the server's spelling). */
  cropCode?: string;
  trackNum?: string;
}

export interface UserCoupon {
  id: number;
  /** 0 unused, 1 used, -1 expired. */
  usedStatus: number;
  type?: number;
  startAt?: number;
  expiredAt?: number;
  extra?: { fitShop?: string };
  activity: { id: number; label?: string; desc?: string; [field: string]: unknown };
  display: { key: string; details: Record<string, string> };
}
export interface CouponCounts {
  availableCount: number;
  expiredCount: number;
  usedCount: number;
}

interface ItemRow {
  id: number;
  itemId: number;
  itemImageUrl?: string;
  itemName?: string;
  author?: string;
  categoryId?: number;
  lowPrice?: number;
  iosPrice?: number | null;
}
export type CollectedItem = ItemRow;
export interface CollectedShop {
  shopId: number;
  shopName?: string;
  shopImage?: string;
}
/** A library or one of its activities. */
export interface CollectedPlace {
  targetId: number;
  extra?: { name?: string; imageUrl?: string; image?: string; isDelete?: string };
}
export interface CollectedPost {
  id: number;
  postId: number;
  title?: string;
  brief?: string;
  publishedAt?: string;
  avatar?: string;
  nickName?: string;
  mobile?: string;
}
export interface Footprint extends ItemRow {
  visitAt?: number;
  /** The day of the visit as text. */
  visitAtFormat?: string;
  /** The day's heading is shown above this row. */
  isFirstItemOfDay?: boolean;
}

export interface MessageType {
  messageTypeId: number;
  messageType: string;
  messageIcon?: string;
  latestMessageContent?: string;
  latestMessageTime?: number;
  unreadCount: number;
  hasUnreadMessage?: boolean;
}
export interface UserMessage {
  messageId: number;
  messageType: string;
  messageTitle?: string;
  messageContent?: string;
  sendTime?: number;
  imageUrl?: string;
  imageSize?: number;
  redirectUrl?: string;
  unread?: boolean;
}

export interface UserDataState {
  /** Like the other lists, missing until it has loaded. */
  addressList: ShippingAddress[] | undefined;
  /** Chosen for checkout; empty when none is. */
  selectedAddress: Partial<ShippingAddress>;
  /** The store of a scan-and-go order. */
  storeAddress: Partial<ShippingAddress>;
  /** The default mailing address for a VAT invoice. */
  defaultAddressInfo: Partial<ShippingAddress>;
  invoiceList: InvoiceTitle[] | undefined;
  selectedInvoice: Partial<InvoiceTitle>;
  invoiceDetail: InvoiceDetail;
  couponList: PagedList<UserCoupon> & CouponCounts;
  collectionItemList: PagedList<CollectedItem>;
  collectionShopList: PagedList<CollectedShop>;
  collectionLibraryList: PagedList<CollectedPlace>;
  collectionActivityList: PagedList<CollectedPlace>;
  collectionPostList: PagedList<CollectedPost>;
  viewHistoryList: PagedList<Footprint>;
  messageTypeList: MessageType[] | undefined;
  /** By message type. */
  messageList: Record<string, PagedList<UserMessage>>;
}

export interface UserDataEffects {
  getReceiverInfo(): Promise<void>;
  postReceiverInfo: Act<{ addressInfo: AddressChange; type: 'post' | 'put' }>;
  deleteAddress: Act<{ id: number }>;
  setDefaultAddress: Act<{ id: number }>;
  setSelectAddress: Act<{ addressItem?: Partial<ShippingAddress> }>;
  getDefaultReceiverAddress: Act<{ editInvoice?: Partial<InvoiceTitle> }>;

  getInvoiceInfo(): Promise<void>;
  postInvoiceInfo: Act<{ form: Partial<InvoiceTitle> }>;
  putInvoiceInfo: Act<{ form: Partial<InvoiceTitle> }>;
  deleteInvoice: Act<{ id: number }>;
  setDefaultInvoice: Act<{ id: number }>;
  clearSelectedInvoice(): void;
  getInvoiceDetail: Act<{ orderId: number | string }>;

  getCouponList: Act<{ params: PageRequest<{ state?: number }> }>;

  getCollectionsItemList: Act<{ params: PageRequest }>;
  deleteCollectionsItem: Act<{ id: number; itemId?: number }>;
  clearCollectionsItem(): Promise<void>;
  getCollectionsShopList: Act<{ params: PageRequest }>;
  /** `ids`: comma-separated shop ids. Doesn't update the list; its page reloads it. */
  deleteCollectionsShop: Act<{ ids: number | string }>;
  getCollectionsLibrary: Act<{ params: PageRequest }>;
  deleteCollectionsLibrary: Act<{ id: number }>;
  clearCollectionsLibrary(): Promise<void>;
  getCollectionsActivity: Act<{ params: PageRequest }>;
  deleteCollectionsActivity: Act<{ id: number }>;
  clearCollectionsActivity(): Promise<void>;
  getPostList: Act<{ params: PageRequest }>;
  deleteCollectionsPost: Act<{ id: number }>;
  clearCollectionsPostList(): Promise<void>;

  getViewHistoryInfo: Act<{ params: PageRequest }>;
  deleteViewHistory: Act<{ id: number }>;
  clearViewHistory(): Promise<void>;

  getMessageTypeList(): Promise<void>;
  getMessageList: Act<PageRequest<{ messageTypeId: number | string }>>;
  deleteMessage: Act<{ id: number }>;
  /** Refreshes the unread counts of all types, regardless of `id`. */
  updateUnread: Act<{ id: number | string }>;
}

/** Other models listen to these too: an open item page clears its favourite mark. */
export interface UserDataReducers {
  forgetCollectedItem: { id: number; itemId?: number };
  forgetCollectedItems: {};
}
