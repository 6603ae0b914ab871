import { Fragment, useEffect, useEffectEvent, useState, type ReactNode } from 'react';
import { linkTo, useDispatch, useOnReturn, useShop } from '../app/hub';
import { isSignedOut } from '../app/http/answer';
import { session } from '../app/session';
import { ActivityIndicator, BasePage, Button, FailedView, Notice, createStyles } from '../kit';
import type { BaseUser } from './records';

interface WithUserProps {
  /** Of the page that shows meanwhile. Left out where this stands inside a page. */
  title?: string;
  /** A function gets the user's record, and waits for a fresh one. */
  children: ReactNode | ((user: BaseUser) => ReactNode);
}

/**
 * The personal content of a page that any link can open. A guest is led to the login. The content goes with a
 * logout, and starts anew with every user. It waits for the server's word: the store is empty while the app starts,
 * and after a start without a network it holds only a name.
 */
export function WithUser({ title, children }: WithUserProps) {
  const dispatch = useDispatch();
  const user = useShop((state) => state.user.baseUser);
  const needsRecord = typeof children === 'function';
  const [check, setCheck] = useState<'running' | 'passed' | 'refused' | 'failed'>(
    session.user() && !needsRecord ? 'passed' : 'running',
  );
  const load = (needLogin: boolean) =>
    dispatch({ type: 'user/getUserInfo', payload: { needLogin } }).then(
      (answer) => setCheck(answer ? 'passed' : 'refused'),
      (failure: unknown) =>
        setCheck((before) => (isSignedOut(failure) ? 'refused' : before === 'passed' ? before : 'failed')),
    );
  const retry = () => {
    setCheck('running');
    return load(true);
  };
  const enter = useEffectEvent(() => check === 'running' && load(true));
  useEffect(() => void enter(), []);
  useOnReturn(() => {
    if (check !== 'passed') setCheck('running');
    void load(false);
  });

  if (check === 'passed' && user.id !== undefined)
    return <Fragment key={user.id}>{needsRecord ? children(user) : children}</Fragment>;
  const guest = (
    <Notice text="请先登录" style={styles.fallback}>
      <Button type="primary" size="large" link={linkTo('Login', { needBack: true })}>
        去登录
      </Button>
    </Notice>
  );
  const fallback = {
    running: <ActivityIndicator style={styles.fallback} />,
    failed: <FailedView retry={retry} />,
    refused: guest,
    // The user has left since.
    passed: guest,
  }[check];
  if (!title) return fallback;
  return (
    <BasePage title={title} handleRefresh={retry}>
      {fallback}
    </BasePage>
  );
}

const styles = createStyles({ fallback: { paddingTop: 60 } });
