/*
 * Reads an icon from the shared table, reads it again whenever a table is added, and asks for
 * further tables while its name is unknown.
 */
import { useEffect, useSyncExternalStore } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { loadFurtherIcons } from './further';
import { iconNamed, watchIcons } from './table';
import type { IconName } from './table';

export const iconSizeKeywords = { xxs: 15, xs: 18, sm: 21, md: 22, lg: 36 };

export interface SvgProps {
  type: IconName;
  size?: keyof typeof iconSizeKeywords | number;
  width?: number;
  height?: number;
  /** Overrides the colour of every path, including those with their own. */
  color?: string;
  style?: StyleProp<ViewStyle>;
  /** The accessible name. Without it the icon is decorative. */
  name?: string;
}

export function useIcon({ type, size, width, height }: SvgProps) {
  const read = () => iconNamed(type);
  const icon = useSyncExternalStore(watchIcons, read, read);
  useEffect(() => {
    if (!icon) void loadFurtherIcons(type);
  }, [icon, type]);
  const keyed = typeof size === 'string' ? iconSizeKeywords[size] : size;
  // The fallbacks use ||, so a width, height or size of 0 counts as unset. Size lg alone gives 36
  // by 36; with width 20 it gives 20 by 20.
  return {
    paths: icon?.paths ?? [],
    viewBox: icon?.viewBox,
    width: width || keyed || iconSizeKeywords.md,
    height: height || width || keyed || iconSizeKeywords.md,
  };
}
