/*
 * Hands the flag to a native view that wraps the page in either state, so that switching it
 * doesn't remount the children.
 */
import type { ReactNode } from 'react';
import { isIOS } from '../../app/hub';
import { nativeView } from '../../platform/native-view';

/**
 * Created once at module level; a new component type on each render would remount the page.
 */
const Filter = nativeView(isIOS ? 'FilterIOSView' : 'FilterViewManager');

interface HomeGrayFilterProps {
  isGray: boolean;
  children: ReactNode;
}

/** Turns the page grey on days of mourning. */
export const HomeGrayFilter = ({ isGray, children }: HomeGrayFilterProps) => (
  <Filter gray={isGray} style={{ flex: 1 }}>
    {children}
  </Filter>
);
