import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import type { ScrollerProps } from './types';

/** Browsers lay out new content before they scroll. */
export const Scroller = ScrollView as unknown as (props: ScrollerProps) => ReactNode;
