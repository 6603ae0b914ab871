import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { lastOf } from '../../base/arrays';
import { Screens } from '../registry';
import { Freeze } from './Freeze';
import { Screen } from './Screen';
import { FocusContext } from './hooks';
import { screenOf } from './routes';
import type { StackViewProps } from './types';

/** A deeper screen is let go; coming back to it loads it again. */
const MAX_KEPT_SCREENS = 12;
/** How long a screen's code may take before its empty page shows instead of the page that was left. */
const ARRIVAL_TIMEOUT_MS = 400;

/** The screens of the stack in a browser: the top one is seen, those below wait as they were. */
export function StackView({ state }: StackViewProps) {
  const top = state.routes[state.index]!;
  const name = screenOf(top.routeName);
  const [late, setLate] = useState<string>();
  const arriving = !Screens.getModule(name) && late !== top.key;
  const [, draw] = useState(0);
  useEffect(() => {
    if (!arriving) return undefined;
    const timer = setTimeout(() => setLate(top.key), ARRIVAL_TIMEOUT_MS);
    Screens.loadModule(name).then(
      () => draw((count) => count + 1),
      () => setLate(top.key),
    );
    return () => clearTimeout(timer);
  }, [arriving, name, top.key]);

  // In the order in which they were last seen.
  const [visited, setVisited] = useState<readonly string[]>([]);
  const below = state.routes[state.index - 1];
  // Only the page that was just left waits for the new one: after a replacement, the one below would take it for a return.
  const seen = arriving && below && lastOf(visited) === below.key ? state.index - 1 : state.index;
  const seenKey = state.routes[seen]!.key;
  if (lastOf(visited) !== seenKey) setVisited([...visited.filter((key) => key !== seenKey), seenKey]);
  return (
    <View style={styles.fill}>
      {state.routes.map((route, at) => {
        // What was never seen isn't made: a page opened by its address doesn't wait for the home page below it.
        const isMade = at === seen || visited.includes(route.key);
        if (!isMade || (at > 0 && at < state.index - MAX_KEPT_SCREENS)) return null;
        return (
          <View key={route.key} style={StyleSheet.absoluteFill} pointerEvents={at === seen ? 'auto' : 'none'}>
            <Freeze frozen={at !== seen}>
              <FocusContext value={at === seen}>
                <Screen route={route} />
              </FocusContext>
            </Freeze>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
