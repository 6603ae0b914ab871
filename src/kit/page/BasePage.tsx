import { useEffect, useEffectEvent, useRef } from 'react';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { useOnline } from '../shell';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { Header } from './Header';
import { HiddenHeading } from './MainRegion';
import { NoNetwork } from './NoNetwork';

interface BasePageProps {
  /** Draws the usual header with its way back; without it there is none. */
  title?: ReactNode;
  /** What screen readers call a page that shows no title. */
  heading?: string;
  /** In place of the usual header. */
  header?: ReactNode;
  leftContent?: ReactNode;
  rightContent?: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  headerStyle?: StyleProp<ViewStyle>;
  /** In place of going back. */
  onGoBack?(): void;
  /** Loads the page anew once the network is back. */
  handleRefresh?(): unknown;
  /** The content stays without a network, too. */
  worksOffline?: boolean;
  /** Of the space below the header. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/**
 * The frame of a screen. Without a network it shows that in place of the content, which keeps its state and
 * comes back refreshed when the network does.
 */
export function BasePage({
  title,
  heading,
  header,
  handleRefresh,
  worksOffline,
  titleStyle,
  headerStyle,
  leftContent,
  rightContent,
  onGoBack,
  style,
  children,
}: BasePageProps) {
  const isOnline = useOnline();
  const wasOnline = useRef(isOnline);
  const refresh = useEffectEvent(() => handleRefresh?.());
  useEffect(() => {
    if (isOnline && !wasOnline.current) refresh();
    wasOnline.current = isOnline;
  }, [isOnline]);
  const isCutOff = !isOnline && !worksOffline;
  return (
    <View style={styles.page}>
      {heading && <HiddenHeading>{heading}</HiddenHeading>}
      {header ??
        (title !== undefined && (
          <Header {...{ title, titleStyle, leftContent, rightContent, onGoBack }} style={headerStyle} />
        ))}
      <View style={[styles.content, style, isCutOff && styles.hidden]}>{children}</View>
      {isCutOff && <NoNetwork refresh={() => handleRefresh?.()} />}
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.fill_body },
  content: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minHeight: 0 },
  hidden: { display: 'none' },
});
