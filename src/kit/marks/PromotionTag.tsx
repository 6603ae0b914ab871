/*
 * Draws a short text, cut to one line, inside a thin rounded border in the brand colour. The box
 * and its text take separate styles, which are applied after the defaults and so win over them.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';

interface PromotionTagProps {
  tagStyle?: StyleProp<ViewStyle>;
  tagTextStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
}

/** An outlined tag for a few words, such as those of a promotion. */
export function PromotionTag({ tagStyle, tagTextStyle, children }: PromotionTagProps) {
  return (
    <View style={[styles.tag, tagStyle]}>
      <Text numberOfLines={1} style={[styles.text, tagTextStyle]}>
        {children}
      </Text>
    </View>
  );
}

/**
 * `alignSelf` keeps the tag as narrow as its text instead of stretching it across a column, and
 * `maxWidth` keeps a long text within the parent.
 */
const styles = createStyles({
  tag: {
    maxWidth: '100%',
    alignSelf: 'flex-start',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: theme.space_xs,
    borderRadius: theme.radius_xs,
    borderWidth: 1,
    borderColor: theme.brand_primary,
  },
  text: { fontSize: theme.font_size_caption, lineHeight: 16, color: theme.brand_primary },
});
