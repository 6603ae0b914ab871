import type { ReactNode } from 'react';
import { View, type ViewStyle } from 'react-native';

interface HomeGrayFilterProps {
  isGray: boolean;
  children: ReactNode;
}

/** Turns the page grey on days of mourning. */
export const HomeGrayFilter = ({ isGray, children }: HomeGrayFilterProps) => (
  <View style={[{ flex: 1 }, isGray && ({ filter: 'grayscale(95%)' } as ViewStyle)]}>{children}</View>
);
