import { useEffect, useEffectEvent, useRef } from 'react';
import { useShop } from '../../app/hub';

/** Calls `clearAnswer` whenever the captcha picture changes, since the typed answer is then stale. */
export function useOnCaptchaChange(clearAnswer: () => void) {
  const token = useShop((state) => state.user.tokenCaptcha.captcha_token);
  const lastToken = useRef(token);
  const onChange = useEffectEvent(clearAnswer);
  useEffect(() => {
    if (lastToken.current === token) return;
    lastToken.current = token;
    onChange();
  }, [token]);
}
