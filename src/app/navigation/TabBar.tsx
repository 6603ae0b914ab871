/*
 * Draws the row of tabs and highlights one of them. A press calls `navigate`; while a login check
 * runs, the navigator reports the route that waits for it, so the highlight can move before
 * `active` does. Each tab takes its label, icons and badge from its route entry, and its count
 * from the shop's state.
 */
import { useContext, useSyncExternalStore } from 'react';
import { View } from 'react-native';
import { ignoreFailure } from '../../base/failures';
import { createStyles, Pressable, safeBottom, Svg, Text, theme } from '../../kit';
import { Screens } from '../registry';
import { useShop } from '../store/hooks';
import { NavigatorContext, useNavigation } from './hooks';
import { routeEntry, screenOf } from './routes';
import type { Route, RouteName } from './types';

const IDLE = '#bbbbbb';

export function TabBar({ tabs, active }: { tabs: readonly Route[]; active: string }) {
  const { navigate } = useNavigation();
  // The bar must be rendered inside a `NavigatorContext` provider: the `!` checks nothing at run
  // time, and the next lines read the navigator's methods at once.
  const navigator = useContext(NavigatorContext)!;
  // A guarded tab opens only after the login check, but is highlighted at once.
  const pending = useSyncExternalStore(navigator.watchChecks, navigator.pending, () => undefined);
  const forumHidden = useShop(({ common }) => common.disableForum);
  const shown = tabs.filter(({ routeName }) => routeName !== 'Discover' || !forumHidden);
  // `pending` is a route name compared with tab keys, so a tab's key must equal its route name. A
  // pending screen without a shown tab matches nothing, and `active` stays lit.
  const lit = shown.some(({ key }) => key === pending) ? pending : active;
  return (
    <View style={styles.bar} role="tablist">
      {shown.map(({ key, routeName }) => (
        <Tab
          key={key}
          routeName={routeName}
          active={key === lit}
          onPress={() => navigate(routeName as RouteName)}
        />
      ))}
    </View>
  );
}

function Tab({ routeName, active, onPress }: { routeName: string; active: boolean; onPress: () => void }) {
  // Requires a route entry with a `tab`. Without an `activeIcon`, the same icon serves both states
  // and only its color changes.
  const { label, icon, activeIcon = icon, badge } = routeEntry(routeName)!.tab!;
  // Without a `badge` the count is 0, which hides the bubble. A count of 120 shows as 99+, but the
  // accessible name still says 120.
  const count = useShop((state) => badge?.(state) ?? 0);
  const color = active ? theme.brand_primary : IDLE;
  return (
    <View
      style={styles.cell}
      // Only a preload: the screen shows its own failure.
      onPointerEnter={() => void Screens.loadModule(screenOf(routeName)).catch(ignoreFailure)}
    >
      <Pressable
        role="tab"
        name={count ? `${label}，${count}条未读` : label}
        selected={active}
        onPress={onPress}
        style={styles.tab}
      >
        <Svg type={active ? activeIcon : icon} size="md" color={color} />
        <Text style={[styles.label, { color }]}>{label}</Text>
        {count > 0 && (
          <View style={styles.badge}>
            <Text style={styles.count}>{count > 99 ? '99+' : count}</Text>
          </View>
        )}
      </Pressable>
    </View>
  );
}

const styles = createStyles({
  bar: {
    flexDirection: 'row',
    backgroundColor: theme.white,
    borderTopWidth: 1,
    borderTopColor: theme.border_color_base,
    paddingBottom: safeBottom,
  },
  cell: { flex: 1 },
  tab: {
    height: 50,
    paddingTop: 6,
    paddingBottom: 4,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 2,
  },
  label: { fontSize: theme.font_size_caption, lineHeight: 14 },
  badge: {
    position: 'absolute',
    top: 2,
    left: '50%',
    marginLeft: 5,
    minWidth: 16,
    height: 16,
    paddingHorizontal: 4,
    borderRadius: 8,
    backgroundColor: theme.brand_primary,
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: { color: theme.white, fontSize: theme.font_size_icontext, lineHeight: 12 },
});
