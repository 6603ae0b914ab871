/*
 * Stands in for a loading page: placeholder blocks, unless `isEmpty`, stacked below `top` or,
 * without it, below 10 of padding.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { createStyles, theme } from '../../kit';

interface PageSkeletonProps {
  top?: ReactNode;
  /** No placeholder blocks: the page is about to appear and they would only flash. */
  isEmpty?: boolean;
}

/** The skeleton shown while a page loads. */
export const PageSkeleton = ({ top, isEmpty }: PageSkeletonProps) => (
  <View style={[styles.page, !top && styles.bare]}>
    {top}
    {!isEmpty && <Blocks />}
  </View>
);

/**
 * Heights and gaps add up to 150 + 90 + 120 + 180 + 150 + 4 × 10 = 730; the page clips what a
 * shorter screen can't hold.
 */
const Blocks = () => (
  <>
    <View style={[styles.block, { height: 150 }]} />
    <View style={[styles.block, { height: 90 }]} />
    <View style={styles.line}>
      <View style={styles.cell} />
      <View style={styles.cell} />
    </View>
    <View style={[styles.block, { height: 180 }]} />
    <View style={[styles.block, { height: 150 }]} />
  </>
);

/**
 * Shared by `block` and `cell`; the cells leave the side margins to `line`.
 */
const block = { borderRadius: theme.radius_md, backgroundColor: theme.fill_skeleton };
const styles = createStyles({
  page: { flex: 1, overflow: 'hidden', gap: 10 },
  bare: { paddingTop: 10 },
  block: { ...block, marginHorizontal: 12 },
  line: { flexDirection: 'row', gap: 10, marginHorizontal: 12 },
  cell: { ...block, flex: 1, height: 120 },
});
