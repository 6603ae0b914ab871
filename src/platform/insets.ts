import { initialWindowMetrics } from 'react-native-safe-area-context';

/** What the system's bars and the camera take of the window. The app stays upright, so they are read once. */
export const insets: { top: number; bottom: number } = initialWindowMetrics?.insets ?? { top: 0, bottom: 0 };
