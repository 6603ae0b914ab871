import { useEffect, useEffectEvent, useState, type ReactNode } from 'react';
import { ApiError, linkTo, useDispatch, useReturn } from '../app/hub';
import { ActivityIndicator, BasePage, Button, FailedView, Notice, createStyles } from '../kit';
import type { BaseUser } from './records';

interface WithUserProps {
  /** Of the page that shows meanwhile. */
  title: string;
  children(user: BaseUser): ReactNode;
}

/**
 * Holds a page back until the server has said who is signed in. What the store knows won't do: it is empty
 * while the app starts, and after a start without a network it holds only a name.
 */
export function WithUser({ title, children }: WithUserProps) {
  const dispatch = useDispatch();
  const [user, setUser] = useState<BaseUser | 'loading' | 'nobody' | 'failed'>('loading');
  const load = (needLogin: boolean) =>
    dispatch({ type: 'user/getUserInfo', payload: { needLogin } }).then(
      (answer) => setUser(answer?.id === undefined ? 'nobody' : answer),
      (failure: unknown) => {
        const isSignedOut = failure instanceof ApiError && failure.status === 401;
        setUser((known) => (isSignedOut ? 'nobody' : typeof known === 'object' ? known : 'failed'));
      },
    );
  const retry = () => {
    setUser('loading');
    return load(true);
  };
  const enter = useEffectEvent(() => load(true));
  useEffect(() => void enter(), []);
  useReturn(() => void load(false));

  if (typeof user === 'object') return children(user);
  return (
    <BasePage title={title} handleRefresh={retry}>
      {user === 'loading' && <ActivityIndicator style={styles.instead} />}
      {user === 'failed' && <FailedView retry={retry} />}
      {user === 'nobody' && (
        <Notice text="请先登录" style={styles.instead}>
          <Button type="primary" size="large" link={linkTo('Login', { needBack: true })}>
            去登录
          </Button>
        </Notice>
      )}
    </BasePage>
  );
}

const styles = createStyles({ instead: { paddingTop: 60 } });
