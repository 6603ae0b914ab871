import { openChat, trackAnalyticsEvent, useShop } from '../../app/hub';
import { IconButton, theme } from '../../kit';

interface MessageButtonProps {
  size?: number;
  color?: string;
  /** `light` makes it white, overriding `color`. */
  mode?: 'dark' | 'light';
  /** Replaces the default action of opening the chat. */
  onPress?(): void;
}

/** The customer-service button of the Me tab. */
export function MessageButton({ size = 25, color, mode = 'dark', onPress }: MessageButtonProps) {
  const user = useShop((state) => state.user.baseUser);
  const askService = () => {
    trackAnalyticsEvent({ eventId: '点击客服', eventType: '点击事件', pageName: '个人中心页' });
    openChat(user);
  };
  return (
    <IconButton
      icon="kefu"
      name="客服"
      size={size}
      color={mode === 'light' ? theme.white : color}
      onPress={onPress ?? askService}
    />
  );
}
