import { startTransition, useEffect, useMemo, useState } from 'react';
import { StatusBar, View } from 'react-native';
import { Provider } from 'react-redux';
import { whiteStatusBarRoutes } from '../base/constants';
import { KitHost, ShellContext, createStyles, theme, useWindowWidth } from '../kit';
import { isAndroid, isWeb } from '../platform/flags';
import { FullScreenContext } from './full-screen';
import { ReloadContext } from './loading/use-reload';
import type { Navigator } from './navigation/navigator';
import { NavigatorContext } from './navigation/hooks';
import { StackView } from './navigation/StackView';
import { getCurrentScreen } from './navigation/state';
import type { Route } from './navigation/types';
import { Part } from './parts';
import { createShell } from './shell';
import { DispatchContext, FetchModelContext, useShop } from './store/hooks';
import type { ShopStore } from './store/store';

interface RootProps {
  store: ShopStore;
  fetchModel: (namespace: string) => Promise<void> | undefined;
  navigator: Navigator;
  /** Runs an open screen's row in `loads` again. */
  reloadRoute: (route: Route) => unknown;
  /** Decides the first screen. The app renders once it resolves. */
  startFlow: () => Promise<void>;
  /** Called once the first screen has rendered. */
  onStarted: () => void;
  /** The store's error handler, for requests made outside effects. */
  onFailure: (failure: unknown) => void;
}

export function Root({
  store,
  fetchModel,
  navigator,
  reloadRoute,
  startFlow,
  onStarted,
  onFailure,
}: RootProps) {
  const [started, setStarted] = useState(false);
  const shell = useMemo(() => createShell(navigator, onFailure), [navigator, onFailure]);
  useEffect(() => {
    // A transition, so that React splits the first render into short tasks.
    void startFlow().finally(() => startTransition(() => setStarted(true)));
  }, [startFlow]);
  useEffect(() => {
    if (started) onStarted();
  }, [started, onStarted]);
  if (!started) return null;
  return (
    <Provider store={store.redux}>
      <DispatchContext value={store.dispatch}>
        <FetchModelContext value={fetchModel}>
          <NavigatorContext value={navigator}>
            <ReloadContext value={reloadRoute}>
              <ShellContext value={shell}>
                <KitHost>
                  <Frame navigator={navigator} />
                </KitHost>
              </ShellContext>
            </ReloadContext>
          </NavigatorContext>
        </FetchModelContext>
      </DispatchContext>
    </Provider>
  );
}

function Frame({ navigator }: { navigator: Navigator }) {
  const { router, hasPlayer } = useShop((state) => ({
    router: state.router,
    // No lesson can play before its model has loaded.
    hasPlayer: state.common.privacyPass && 'lessonPlay' in state,
  }));
  const maxWidth = useWindowWidth();
  const [isFullScreen, setFullScreen] = useState(false);
  const light = (whiteStatusBarRoutes as readonly string[]).includes(getCurrentScreen(router).routeName);
  return (
    <View style={[styles.column, !isFullScreen && { maxWidth }]}>
      {!isWeb && (
        <StatusBar
          barStyle={light ? 'light-content' : 'dark-content'}
          {...(isAndroid && { translucent: true, backgroundColor: 'transparent' })}
        />
      )}
      <FullScreenContext value={setFullScreen}>
        <StackView state={router} onDismissed={navigator.apply} />
      </FullScreenContext>
      <Part name="Appupdate" />
      {isWeb && <Part name="AppDownload" />}
      {hasPlayer && <Part name="FloatAudioPlayer" />}
    </View>
  );
}

const styles = createStyles({
  column: {
    flex: 1,
    width: '100%',
    alignSelf: 'center',
    backgroundColor: theme.fill_body,
  },
});
