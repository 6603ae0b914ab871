import { StyleSheet } from 'react-native';
import { ScreenStack, ScreenStackItem } from 'react-native-screens';
import { useShop } from '../store/hooks';
import { Freeze } from './Freeze';
import { Screen } from './Screen';
import { FocusContext } from './hooks';
import type { StackViewProps } from './types';

/**
 * No swipe back on the start screens, the cashiers and the post editor (which ask before closing), or pay
 * results.
 */
const unswiped = new Set([
  'Guide',
  'Privacy',
  'Cashier',
  'Checkout',
  'PayResult',
  'CheckoutPayResult',
  'ForumPost',
]);

/** In the reader a swipe turns the page. */
const ownsSwipes = (routeName: string) => routeName === 'EPubReader';

/** The `unswiped` screens, and the forced change of a weak password, can't be swiped away. */
const mustBeFinished = ({ routeName, params }: StackViewProps['state']['routes'][number]) =>
  unswiped.has(routeName) || (routeName === 'ForgotPwd' && params?.['verified'] === true);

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
          gestureEnabled={
            at > 0 &&
            !mustBeFinished(route) &&
            !ownsSwipes(route.routeName) &&
            !(isVideoLocked && route.routeName === 'LessonVideoPlay')
          }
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
