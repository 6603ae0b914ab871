import { useEffect, useEffectEvent, useRef } from 'react';
import { useShop } from '../../app/hub';

/** Calls `forget` whenever the captcha picture changes, since the typed answer is then stale. */
export function useFreshAnswer(forget: () => void) {
  const token = useShop((state) => state.user.tokenCaptcha.captcha_token);
  const answered = useRef(token);
  const renewed = useEffectEvent(forget);
  useEffect(() => {
    if (answered.current === token) return;
    answered.current = token;
    renewed();
  }, [token]);
}
