import { useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { lastOf } from '../../base/arrays';
import { Screens } from '../registry';
import { Freeze } from './Freeze';
import { Screen } from './Screen';
import { FocusContext } from './hooks';
import { screenOf } from './routes';
import type { StackViewProps } from './types';

/** Screens deeper in the stack are unmounted, and reload on return. */
const MAX_KEPT_SCREENS = 12;
/** How long the previous page stays visible while a screen's chunk loads, before a blank page replaces it. */
const ARRIVAL_TIMEOUT_MS = 400;

/** The stack in a browser: the top screen is visible, and those below are frozen with their state. */
export function StackView({ state }: StackViewProps) {
  const top = state.routes[state.index]!;
  const name = screenOf(top.routeName);
  const [late, setLate] = useState<string>();
  const read = () => Screens.getModule(name);
  const arriving = !useSyncExternalStore(Screens.watch, read, read) && late !== top.key;
  useEffect(() => {
    if (!arriving) return undefined;
    const timer = setTimeout(() => setLate(top.key), ARRIVAL_TIMEOUT_MS);
    Screens.loadModule(name).catch(() => setLate(top.key));
    return () => clearTimeout(timer);
  }, [arriving, name, top.key]);

  // Screen keys, in the order in which they were last shown.
  const [visited, setVisited] = useState<readonly string[]>([]);
  const below = state.routes[state.index - 1];
  // While the new screen loads, keep showing only the page just left: after a replace, the one below would
  // see a return.
  const seen = arriving && below && lastOf(visited) === below.key ? state.index - 1 : state.index;
  const seenKey = state.routes[seen]!.key;
  if (lastOf(visited) !== seenKey) setVisited([...visited.filter((key) => key !== seenKey), seenKey]);
  return (
    <View style={styles.fill}>
      {state.routes.map((route, at) => {
        // Screens never shown aren't mounted, so a page opened by URL doesn't wait for the home page below
        // it.
        const isMounted = at === seen || visited.includes(route.key);
        if (!isMounted || (at > 0 && at < state.index - MAX_KEPT_SCREENS)) return null;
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
