/*
 * Lays out a header that has two modes, chosen by whether `isFolded` is given. The overlaying one
 * keeps its full height, and folding only slides its parts: the coloured ground and the search box
 * go up by `fold`, while the name fades out and the box narrows to fit between the buttons. The
 * fixed one is shorter and has no ground or name. Each moving part is a `Moving`, which gets the
 * same `folded` flag, so that they move together.
 */
import { View } from 'react-native';
import { Badge, Pressable, Svg, Text, createStyles, rem, statusBar, theme } from '../../kit';
import type { IconName } from '../../kit';
import { Moving } from './Moving';
import { barHeight, foldedBy } from './measures';

interface HeaderButton {
  icon: IconName;
  name: string;
  onPress: () => void;
}
interface SearchHeaderProps {
  /**
   * Without a left button the box keeps its full width on that side, and an empty view holds the
   * place, so that the right button stays at the right edge.
   */
  left?: HeaderButton;
  right?: HeaderButton;
  /** Shown as a badge on the right button. */
  numberMessage?: number;
  /**
   * Undefined or empty text falls back to the plain search label.
   */
  hotword: string | undefined;
  onSearch: () => void;
  /**
   * When set, the header overlays the page and folds on scroll. When undefined, it sits above the page,
   * always folded.
   */
  isFolded?: boolean;
}

/** The header of the shop's pages: the shop's name, two buttons and the search box. */
export function SearchHeader({ left, right, numberMessage, hotword, onSearch, isFolded }: SearchHeaderProps) {
  const isFixed = isFolded === undefined;
  // The fixed header counts as folded to get the side insets; its `up` is 0, so its box doesn't
  // move.
  const folded = isFixed || isFolded;
  // Already went through `rem`, unlike `barHeight`, which needs it wherever it is used inline.
  const fold = foldedBy();
  // Also the badge's background, which is why the count on a white badge takes the brand colour.
  const ink = isFixed ? theme.brand_primary : theme.white;
  // A count of 0 or undefined leaves the name bare; a count of 3 gives "客服，3条消息".
  const button = ({ icon, name, onPress }: HeaderButton, count?: number) => (
    <Pressable
      role="button"
      name={count ? `${name}，${count}条消息` : name}
      onPress={onPress}
      style={styles.button}
    >
      <Svg type={icon} size={26} color={ink} />
      <Badge
        text={count}
        style={[styles.badge, { backgroundColor: ink }]}
        textStyle={!isFixed && styles.count}
      />
    </Pressable>
  );
  // If `rem` changed nothing and `statusBar` were 20, the overlaying header would be 102 high,
  // with the box at 58 moving up to 20. The strip that the ground leaves then shows the page, and
  // "box-none" lets touches through to it. The row of buttons is drawn last, over the box, and
  // needs "box-none" for the same reason.
  return (
    <View
      pointerEvents="box-none"
      style={[
        isFixed ? styles.fixed : styles.over,
        { height: statusBar + rem(barHeight) + (isFixed ? 0 : fold), paddingTop: statusBar },
      ]}
    >
      {!isFixed && <Moving moved={folded} up={fold} style={styles.ground} />}
      {!isFixed && (
        <Moving moved={folded} up={rem(barHeight)} fades style={[styles.name, { top: statusBar }]}>
          <Text style={styles.nameText}>Norvel书店</Text>
        </Moving>
      )}
      <Moving
        moved={folded}
        up={isFixed ? 0 : fold}
        insetLeft={left ? rem(barHeight) : 0}
        insetRight={right ? rem(barHeight) : 0}
        style={[styles.search, { top: statusBar + (isFixed ? 0 : fold) }]}
      >
        <Pressable
          role="button"
          name={hotword ? `搜索，${hotword}` : '搜索'}
          tight
          onPress={onSearch}
          style={[styles.box, isFixed && styles.greyBox]}
        >
          <Svg type="search" size={16} color={theme.color_text_caption} />
          <Text numberOfLines={1} style={styles.hotword}>
            {hotword || '搜索'}
          </Text>
        </Pressable>
      </Moving>
      <View style={styles.buttons} pointerEvents="box-none">
        {left ? button(left) : <View />}
        {right && button(right, numberMessage)}
      </View>
    </View>
  );
}

const styles = createStyles({
  fixed: { backgroundColor: theme.header_bg_color },
  over: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1, overflow: 'hidden' },
  ground: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    right: 0,
    backgroundColor: theme.brand_primary,
  },
  name: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: barHeight,
    alignItems: 'center',
    justifyContent: 'center',
  },
  nameText: { fontSize: 19, fontWeight: '700', letterSpacing: 1, color: theme.white },
  search: { position: 'absolute', left: 12, right: 12, height: barHeight, justifyContent: 'center' },
  box: {
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: theme.white,
  },
  greyBox: { backgroundColor: theme.fill_grey },
  hotword: { flex: 1, fontSize: theme.font_size_base, color: theme.color_text_placeholder },
  badge: { position: 'absolute', top: 2, right: 0 },
  count: { color: theme.brand_primary },
  buttons: { height: barHeight, flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 4 },
  button: { width: barHeight, height: barHeight, alignItems: 'center', justifyContent: 'center' },
});
