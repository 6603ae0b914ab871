import { View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import { Pressable } from '../basics/Pressable';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface UnderlineTab {
  key: string | number;
  title: string;
}

interface UnderlineTabBarProps<T extends UnderlineTab> {
  tabs: readonly T[];
  /** A key. One that no tab has marks none. */
  activeTab?: T['key'];
  /** Not called for the tab that is active already. */
  onChange?(tab: T): void;
  style?: StyleProp<ViewStyle>;
}

/** Tabs of equal width; the active one's title is underlined. */
export function UnderlineTabBar<T extends UnderlineTab>({
  tabs,
  activeTab,
  onChange,
  style,
}: UnderlineTabBarProps<T>) {
  return (
    <View role="tablist" style={[styles.bar, style]}>
      {tabs.map((tab) => {
        const isActive = tab.key === activeTab;
        return (
          <Pressable
            key={tab.key}
            role="tab"
            name={tab.title}
            selected={isActive}
            onPress={() => isActive || onChange?.(tab)}
            tight
            style={styles.tab}
          >
            <View style={[styles.title, isActive && styles.underlined]}>
              <Text numberOfLines={1} style={[styles.text, isActive && styles.active]}>
                {tab.title}
              </Text>
            </View>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = createStyles({
  bar: { flexDirection: 'row', height: theme.touch_height, backgroundColor: theme.white },
  tab: { flex: 1, alignItems: 'center' },
  title: { flex: 1, justifyContent: 'center', borderBottomWidth: 2, borderColor: 'transparent' },
  underlined: { borderColor: theme.brand_primary },
  text: { fontSize: theme.font_size_heading, color: theme.color_text_secondary },
  active: { color: theme.brand_primary, fontWeight: '600' },
});
