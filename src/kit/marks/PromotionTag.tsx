import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { View } from 'react-native';
import { createStyles } from '../styles';
import { Text } from '../basics/Text';
import { theme } from '../theme';

interface PromotionTagProps {
  tagStyle?: StyleProp<ViewStyle>;
  tagTextStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
}

/** An outlined tag for the words of a promotion. */
export function PromotionTag({ tagStyle, tagTextStyle, children }: PromotionTagProps) {
  return (
    <View style={[styles.tag, tagStyle]}>
      <Text style={[styles.text, tagTextStyle]}>{children}</Text>
    </View>
  );
}

const styles = createStyles({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'flex-start',
    paddingHorizontal: 4,
    borderRadius: 2,
    borderWidth: 1,
    borderStyle: 'solid',
    borderColor: theme.brand_primary,
  },
  text: { flexShrink: 1, fontSize: 12, lineHeight: 16, textAlign: 'center', color: theme.brand_primary },
});
