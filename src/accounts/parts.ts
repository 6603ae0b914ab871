import type { StyleProp, ViewStyle } from 'react-native';
import type { SmsButtonProps } from './verification/SmsButton';

export interface ShareData {
  title?: string;
  desc?: string;
  imgUrl?: string;
  link?: string;
}

declare module '../app/registry' {
  interface Parts {
    Sms: SmsButtonProps;
    Share: {
      shareData: ShareData;
      itemId?: number | string;
      clickShareChannels?(channel: string): void;
      style?: StyleProp<ViewStyle>;
    };
  }
}
