import type { ReactNode } from 'react';

export interface MainRegionProps {
  /** Whether this is the screen in front. */
  isActive: boolean;
  /** Read out as the page's heading while it draws none of its own. */
  heading?: string;
  children: ReactNode;
}

/** On phones the native stack tells screen readers of a new screen. */
export const MainRegion = ({ children }: MainRegionProps) => children;

export const HiddenHeading = (_props: { children: string }) => null;
