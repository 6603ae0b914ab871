import { initialWindowMetrics } from 'react-native-safe-area-context';

/** The safe-area insets. Read once, because the app is always in portrait. */
export const insets: { top: number; bottom: number } = initialWindowMetrics?.insets ?? { top: 0, bottom: 0 };
