/*
 * Lists a book's chapters below a fixed header and scrolls once, so that the current chapter
 * stands near the middle of the space that remains. The scroll waits until the list first reports
 * its content size, and the initial row count is chosen to reach past the current chapter. A tap
 * hands the entry to `onChoose` whether it is locked or not, so the caller decides what happens
 * with a locked one.
 */
import { useCallback, useRef } from 'react';
import { View } from 'react-native';
import {
  ListView,
  Pressable,
  Svg,
  Text,
  createStyles,
  getWindowHeight,
  rem,
  statusBar,
  theme,
} from '../../kit';
import type { ListHandle } from '../../kit';
import type { CatalogEntry } from '../../platform/contracts';

/**
 * The scroll target is calculated from this height, not measured, so the rows must really be this
 * high.
 */
const ROW_HEIGHT = 45;
const HEADER_HEIGHT = 60;
const INDENT = 12;
/**
 * Added to the current index for the first draw: with index 30 the list starts with 50 rows, so
 * the target is already among them.
 */
const ROWS_IN_WINDOW = 20;

interface ReaderCatalogProps {
  catalog: readonly CatalogEntry[];
  currentIndex: number;
  bookName: string;
  onChoose(entry: CatalogEntry): void;
}

const keyOf = (_: CatalogEntry, index: number) => index;

export function ReaderCatalog({ catalog, currentIndex, bookName, onChoose }: ReaderCatalogProps) {
  const list = useRef<ListHandle>(null);
  // Set at the first size report even if no scroll is needed, so that later size changes don't
  // pull the user away from where they have scrolled.
  const hasCentred = useRef(false);
  const centre = () => {
    if (hasCentred.current) return;
    hasCentred.current = true;
    // The middle of the current row less half the height below the header. At a scale of 1 in a
    // window 800 high, index 20 gives 45 × 20.5 − 370 = 552.5. Index 3 gives 157.5 − 370, which is
    // negative, so the list stays at its top.
    const y = rem(ROW_HEIGHT) * (currentIndex + 0.5) - (getWindowHeight() - rem(HEADER_HEIGHT)) / 2;
    if (y > 0) list.current?.scrollTo({ y, animated: false });
  };

  const renderRow = useCallback(
    (entry: CatalogEntry, index: number) => {
      // Only an explicit false locks a chapter; a missing value leaves it unlocked.
      const isLocked = entry.readAble === false;
      // A level that is missing, not a number or below 1 counts as 1. Level 3 is indented by 36
      // plus the small space.
      const level = typeof entry.level === 'number' ? Math.max(entry.level, 1) : 1;
      return (
        <Pressable
          role="button"
          name={isLocked ? `${entry.title}，未解锁` : entry.title}
          onPress={() => onChoose(entry)}
          feedback="shade"
          tight
          style={[styles.row, { paddingLeft: rem(theme.space_sm + INDENT * level) }]}
        >
          <Text
            numberOfLines={1}
            style={[styles.title, index === currentIndex && styles.current, isLocked && styles.locked]}
          >
            {entry.title}
          </Text>
          {isLocked && <Svg type="suodingx" size={16} color={theme.gray} />}
        </Pressable>
      );
    },
    [currentIndex, onChoose],
  );

  return (
    <>
      <View style={[styles.header, { marginTop: statusBar }]}>
        <Text role="heading" style={styles.heading}>
          目录
        </Text>
        <Text numberOfLines={1} style={[styles.heading, styles.bookName]}>
          《{bookName}》
        </Text>
      </View>
      <ListView
        ref={list}
        label="目录"
        rows={catalog}
        renderRow={renderRow}
        keyOf={keyOf}
        initialRows={currentIndex + ROWS_IN_WINDOW}
        onContentSizeChange={centre}
        empty={<Text style={styles.none}>暂无目录</Text>}
      />
    </>
  );
}

const styles = createStyles({
  header: {
    height: HEADER_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
  },
  heading: { fontSize: theme.font_size_heading, fontWeight: '600', color: theme.book_title_text },
  bookName: { flex: 1, textAlign: 'right' },
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_sm,
    paddingRight: 20,
    borderTopWidth: 1,
    borderColor: theme.fill_grey,
  },
  title: { flex: 1, fontSize: theme.font_size_heading, color: theme.book_title_text },
  current: { color: theme.book_theme_color, fontWeight: '600' },
  locked: { color: theme.gray },
  none: { marginTop: 200, color: theme.gray, textAlign: 'center' },
});
