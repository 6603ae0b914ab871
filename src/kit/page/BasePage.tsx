import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { useOnReconnect, useOnline } from '../shell';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { Header } from './Header';
import { HiddenHeading } from './MainRegion';
import { NoNetwork } from './NoNetworkScreen';
import { PageBody } from './PageBody';

interface BasePageProps {
  /** Shows the standard header with a back button. Without a title there is no header. */
  title?: ReactNode;
  /** The heading for screen readers on a page without a visible title. */
  heading?: string;
  /** Replaces the standard header. */
  header?: ReactNode;
  leftContent?: ReactNode;
  rightContent?: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  headerStyle?: StyleProp<ViewStyle>;
  /** Replaces the back button's default action. */
  onGoBack?(): void;
  /** Called to reload the page when the network is back. */
  handleRefresh?(): unknown;
  /** Keeps showing the content while offline. */
  worksOffline?: boolean;
  /** The style of the area below the header. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/**
 * The frame of a screen. While offline it shows the no-network page instead of the content, which keeps its
 * state and is refreshed when the network is back.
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
  useOnReconnect(() => void handleRefresh?.());
  const isCutOff = !isOnline && !worksOffline;
  return (
    <View style={styles.page}>
      {heading && <HiddenHeading>{heading}</HiddenHeading>}
      {header ??
        (title !== undefined && (
          <Header {...{ title, titleStyle, leftContent, rightContent, onGoBack }} style={headerStyle} />
        ))}
      <PageBody style={style} cover={isCutOff && <NoNetwork refresh={() => handleRefresh?.()} />}>
        {children}
      </PageBody>
    </View>
  );
}

const styles = createStyles({ page: { flex: 1, backgroundColor: theme.fill_body } });
