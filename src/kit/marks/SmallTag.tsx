/*
 * Renders a `PromotionTag` with smaller measures.
 */
import { memo } from 'react';
import type { ReactNode } from 'react';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { PromotionTag } from './PromotionTag';

/** A tiny outlined label in the brand colour. */
export const SmallTag = memo(function SmallTag({ children = ' ' }: { children?: ReactNode }) {
  return (
    <PromotionTag tagStyle={styles.tag} tagTextStyle={styles.text}>
      {children}
    </PromotionTag>
  );
});

/**
 * These win over the styles of `PromotionTag`, which puts passed ones last. What isn't named here,
 * such as the border's colour and radius, stays as it is there.
 */
const styles = createStyles({
  tag: { height: 15, paddingHorizontal: 2, borderWidth: 0.5 },
  text: { fontSize: theme.font_size_icontext, lineHeight: 12, fontWeight: '200' },
});
