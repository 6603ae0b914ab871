import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useShop } from '../store/hooks';
import { Freeze } from './Freeze';
import { RegisteredScreen } from './RegisteredScreen';
import { TabBar } from './TabBar';
import { FocusContext, useIsFocused } from './hooks';
import type { HomeRoute } from './types';

/** The home tabs. A tab's screen mounts when it is first shown, and stays mounted until a logout. */
export function HomeTabs({ route }: { route: HomeRoute }) {
  const focused = useIsFocused();
  const active = route.routes[route.index]!.key;
  const logouts = useShop(({ loading }) => loading.logouts);
  const [{ visited, since }, setVisits] = useState({ visited: [active], since: logouts });
  // Unmount the other tabs on logout: in browsers a frozen tab doesn't re-render, so it would keep the
  // previous user's data.
  if (since !== logouts) setVisits({ visited: [active], since: logouts });
  else if (!visited.includes(active)) setVisits({ visited: [...visited, active], since });
  return (
    <View style={styles.fill}>
      <View style={styles.fill}>
        {route.routes
          .filter(({ key }) => visited.includes(key))
          .map((tab) => (
            <View
              key={tab.key}
              collapsable={false}
              style={StyleSheet.absoluteFill}
              pointerEvents={tab.key === active ? 'auto' : 'none'}
            >
              <Freeze frozen={tab.key !== active}>
                <FocusContext value={focused && tab.key === active}>
                  <RegisteredScreen route={tab} />
                </FocusContext>
              </Freeze>
            </View>
          ))}
      </View>
      <TabBar tabs={route.routes} active={active} />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
