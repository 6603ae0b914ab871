import { Fragment, useEffect, useEffectEvent, useState, type ReactNode } from 'react';
import type { BaseUser } from '../app/base-user';
import { linkTo, useDispatch, useOnReturn, useReload, useShop } from '../app/hub';
import { isSignedOut } from '../app/http/answer';
import { session } from '../app/session';
import { ActivityIndicator, BasePage, Button, FailedView, Notice, createStyles } from '../kit';

interface WithUserProps {
  /** The title of the page shown while waiting. Omit it when `WithUser` is inside a page. */
  title?: string;
  /** A function child gets the user's record, and is rendered only once a fresh one has loaded. */
  children: ReactNode | ((user: BaseUser) => ReactNode);
}

/**
 * Guards the personal content of a page that any link can open. A guest is sent to the login. The content
 * unmounts on logout, and remounts for each user. It waits for the server's confirmation, because the store
 * is empty while the app starts, and holds only a name after an offline start.
 */
export function WithUser({ title, children }: WithUserProps) {
  const dispatch = useDispatch();
  const reload = useReload();
  const user = useShop((state) => state.user.baseUser);
  const needsRecord = typeof children === 'function';
  const [check, setCheck] = useState<'running' | 'passed' | 'refused' | 'failed'>(
    session.user() && !needsRecord ? 'passed' : 'running',
  );
  // What has been shown stays, even if the login has expired: the next request that needs it asks for it.
  const load = (needLogin: boolean) =>
    dispatch({ type: 'user/getUserInfo', payload: { needLogin } }).then(
      (answer) => setCheck((before) => (answer || before === 'passed' ? 'passed' : 'refused')),
      (failure: unknown) =>
        setCheck((before) => (before === 'passed' ? before : isSignedOut(failure) ? 'refused' : 'failed')),
    );
  const retry = () => {
    setCheck('running');
    // What the route loads for the content has failed as well.
    void reload();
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
    // The check passed, but the user has since signed out.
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
