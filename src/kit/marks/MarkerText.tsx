import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { PromotionTag } from './PromotionTag';

const kinds: Record<string, { label: string; color: string } | null> = {
  ebook: { label: '电子书', color: theme.item_tag_primary },
  video: { label: '视频', color: theme.item_tag_video },
  audio: { label: '音频', color: theme.item_tag_audio },
  virtualCard: null,
  entityCard: null,
};

const kindOf = (type: string) => (type in kinds ? kinds[type] : kinds['ebook']);
/** The marker's text, for the accessible name of its card. */
export const markerLabel = (type?: string) => (type ? (kindOf(type)?.label ?? '') : '');

interface MarkerTextProps {
  /** `ebook`, `video` or `audio`. Gift cards get no marker; any other type gets the ebook's. */
  type?: string;
  /** Overrides the type's label. */
  name?: string;
  color?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The small label that shows an item's type. */
export function MarkerText({ type = 'ebook', name, color, style, children }: MarkerTextProps) {
  const kind = kindOf(type);
  if (!kind) return null;
  const ink = color ?? kind.color;
  return (
    <PromotionTag
      tagStyle={[styles.box, { borderColor: ink }, style]}
      tagTextStyle={[styles.text, { color: ink }]}
    >
      {name ?? children ?? kind.label}
    </PromotionTag>
  );
}

const styles = createStyles({
  box: { width: 38, height: 16, paddingHorizontal: 0 },
  text: { fontSize: theme.font_size_icontext, lineHeight: 12 },
});
