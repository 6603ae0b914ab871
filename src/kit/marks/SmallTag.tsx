import { memo } from 'react';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { createStyles } from '../styles';
import { Text } from '../basics/Text';
import { theme } from '../theme';

export const SmallTag = memo(function SmallTag({ children = ' ' }: { children?: ReactNode }) {
  return (
    <View style={styles.tag}>
      <Text style={styles.text}>{children}</Text>
    </View>
  );
});

const styles = createStyles({
  tag: {
    height: 15,
    paddingHorizontal: 2,
    borderRadius: 2,
    borderWidth: 0.5,
    borderStyle: 'solid',
    borderColor: theme.brand_primary,
    alignSelf: 'flex-start',
    justifyContent: 'center',
  },
  text: { fontSize: 10, lineHeight: 12, fontWeight: '200', color: theme.brand_primary },
});
