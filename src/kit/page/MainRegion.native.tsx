import { useLayoutEffect, type ReactNode } from 'react';
import { releasePage } from '../dialogs/Toast';

export interface MainRegionProps {
  /** Whether this is the screen in front. */
  isActive: boolean;
  /** The page's heading for screen readers, if it has no visible one. */
  heading?: string;
  children: ReactNode;
}

/** The frame of each screen. The native stack itself announces a new one to screen readers. */
export function MainRegion({ isActive, children }: MainRegionProps) {
  useLayoutEffect(() => (isActive ? releasePage : undefined), [isActive]);
  return children;
}

export const HiddenHeading = (_props: { children: string }) => null;
