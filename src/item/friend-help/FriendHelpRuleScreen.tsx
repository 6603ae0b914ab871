/*
 * Shows a campaign's rules as HTML. Pictures are requested at twice the window's width, 780 for a
 * width of 390, and stretched to the full line.
 */
import { formatCdn } from '../../app/hub';
import { attribute, withPictures } from '../../base/html';
import { BasePage, PageScroll, WebView, createStyles, theme, useWindowWidth } from '../../kit';
import { useHelp } from './use-help';

export default function FriendHelpRuleScreen() {
  const { help, fallback, reload } = useHelp();
  const width = useWindowWidth();
  const html = withPictures(
    help?.helpRule ?? '',
    (address) => `<img width="100%" src="${attribute(formatCdn(address, 2 * width))}">`,
  );
  return (
    <BasePage title="活动规则" handleRefresh={reload} style={styles.page}>
      {help ? <PageScroll>{!!html && <WebView html={html} style={styles.rules} />}</PageScroll> : fallback}
    </BasePage>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
  rules: { paddingHorizontal: theme.space_md },
});
