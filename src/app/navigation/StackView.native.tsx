import { StyleSheet } from 'react-native';
import { ScreenStack, ScreenStackItem } from 'react-native-screens';
import { useShop } from '../store/hooks';
import { Screen } from './Screen';
import { FocusContext } from './hooks';
import { routeEntry } from './routes';
import type { NavigationAction, NavigationState, Route, RouteName, StackViewProps } from './types';

const isAt = (route: Route, name: RouteName) => route.routeName === name;

/** A forced change of a weak password must be finished, although the screen can be left otherwise. */
const canSwipeBack = (route: Route) =>
  routeEntry(route.routeName)?.swipeBack !== false &&
  !(isAt(route, 'ForgotPwd') && route.params?.['verified'] === true);

/** Closes that screen alone: another one may have opened above it during the swipe. */
const without = ({ routes: [home, ...stack] }: NavigationState, { key }: Route): NavigationAction => ({
  type: 'Navigation/RESTORE',
  tab: home.routes[home.index]!.routeName,
  stack: stack.filter((route) => route.key !== key),
});

/**
 * The native stack, with the platform's transitions and swipe back. Covered screens go on: hidden by React, they would
 * lose their native views on iOS.
 */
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
          // From iOS 26 on, a drag from anywhere would go back, and take the swipes of pictures, sliders and cards.
          fullScreenSwipeEnabled={false}
          onDismissed={() => onDismissed(without(state, route))}
          style={StyleSheet.absoluteFill}
        >
          <FocusContext value={at === state.index}>
            <Screen route={route} />
          </FocusContext>
        </ScreenStackItem>
      ))}
    </ScreenStack>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
