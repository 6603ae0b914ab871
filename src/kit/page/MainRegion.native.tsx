import type { ReactNode } from 'react';

export interface MainRegionProps {
  /** Whether this is the screen in front. */
  isActive: boolean;
  /** The page's heading for screen readers, if it has no visible one. */
  heading?: string;
  children: ReactNode;
}

/** Nothing to do on phones: the native stack announces a new screen to screen readers. */
export const MainRegion = ({ children }: MainRegionProps) => children;

export const HiddenHeading = (_props: { children: string }) => null;
