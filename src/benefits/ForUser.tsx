import { Fragment, useEffect, useEffectEvent, type ReactNode } from 'react';
import { useUserKnown } from '../accounts';
import { linkTo, useDispatch, useShop } from '../app/hub';
import { ActivityIndicator, Button, Notice } from '../kit';

/**
 * The personal content of a page that any link can open. A guest is led to the login; the content, with all that
 * it has loaded, starts anew with every user.
 */
export function ForUser({ children }: { children: ReactNode }) {
  const dispatch = useDispatch();
  const userId = useShop(({ user }) => user.baseUser.id);
  const isKnown = useUserKnown();
  const askForLogin = useEffectEvent(() => {
    if (!userId) void dispatch({ type: 'user/getUserInfo', payload: { needLogin: true } });
  });
  useEffect(() => askForLogin(), []);
  if (userId) return <Fragment key={userId}>{children}</Fragment>;
  if (!isKnown) return <ActivityIndicator toast />;
  return (
    <Notice text="请先登录">
      <Button type="primary" size="large" link={linkTo('Login', { needBack: true })}>
        去登录
      </Button>
    </Notice>
  );
}
