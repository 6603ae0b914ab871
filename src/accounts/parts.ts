import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { SmsButtonProps } from './verification/SmsButton';

export interface ShareData {
  title?: string;
  desc?: string;
  imgUrl?: string;
  link?: string;
}

interface Shared {
  shareData?: ShareData | null;
  /** The item that the share is counted for. */
  itemId?: number | string;
  clickShareChannels?(channel: string): void;
}

export interface ShareProps extends Shared {
  /** Rendered instead of the icon. Must not be a control itself; `label` is its accessible name. */
  children?: ReactNode;
  label?: string;
  size?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

export interface ShareChannelModalProps extends Shared {
  visible: boolean;
  onClose(): void;
}

declare module '../app/registry' {
  interface Parts {
    Sms: SmsButtonProps;
    Share: ShareProps;
    ShareChannelModal: ShareChannelModalProps;
  }
}
