import { StyleSheet } from 'react-native';
import { ScreenStack, ScreenStackItem } from 'react-native-screens';
import { useShop } from '../store/hooks';
import { Freeze } from './Freeze';
import { Screen } from './Screen';
import { FocusContext } from './hooks';
import { routeEntry } from './routes';
import type { Route, RouteName, StackViewProps } from './types';

const isAt = (route: Route, name: RouteName) => route.routeName === name;

/** A forced change of a weak password must be finished, although the screen can be left otherwise. */
const canSwipeBack = (route: Route) =>
  routeEntry(route.routeName)?.swipeBack !== false &&
  !(isAt(route, 'ForgotPwd') && route.params?.['verified'] === true);

/** The native stack, with the platform's transitions and swipe back. */
export function StackView({ state, onDismissed }: StackViewProps) {
  const isVideoLocked = useShop((shop) => 'lessonPlay' in shop && shop.lessonPlay.isScreenLock);
  return (
    <ScreenStack style={styles.fill}>
      {state.routes.map((route, at) => (
        <ScreenStackItem
          key={route.key}
          screenId={route.key}
          activityState={2}
          headerConfig={{ hidden: true }}
          gestureEnabled={at > 0 && canSwipeBack(route) && !(isVideoLocked && isAt(route, 'LessonVideoPlay'))}
          onDismissed={(event) => onDismissed(event.nativeEvent.dismissCount)}
          style={StyleSheet.absoluteFill}
        >
          {/* The screen just below isn't frozen, because the swipe back reveals it. */}
          <Freeze frozen={at < state.index - 1}>
            <FocusContext value={at === state.index}>
              <Screen route={route} />
            </FocusContext>
          </Freeze>
        </ScreenStackItem>
      ))}
    </ScreenStack>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
