import type { ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';

interface HomeGrayFilterProps {
  isGray: boolean;
  children: ReactNode;
}

/** Days of mourning: the page stands in grey. */
export const HomeGrayFilter = ({ isGray, children }: HomeGrayFilterProps) => (
  <View style={[{ flex: 1 }, isGray && ({ filter: 'grayscale(95%)' } as ViewStyle)]}>{children}</View>
);
