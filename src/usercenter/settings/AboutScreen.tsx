import { View } from 'react-native';
import { APPSOTRE_APPLE_ID, isIOS, isWeb, linkTo, reportLinkFailure } from '../../app/hub';
import { settings } from '../../base/settings';
import { BasePage, Image, List, Text, createStyles, theme } from '../../kit';
import { getAppVersionName } from '../../platform/app-info';
import { openUrlUnchecked } from '../../platform/linking';
import { Panel, Panels } from '../Panel';

const articles = [
  { title: '证照信息', article: 'credentialsNote' },
  { title: '使用帮助', article: 'license' },
  { title: '隐私政策', article: 'specialNote' },
  { title: '用户协议', article: 'registerNote' },
];

const ratingLink = `itms-apps://${settings.appStoreHost}/cn/app/id${APPSOTRE_APPLE_ID}?mt=8&action=write-review`;
const score = () => void openUrlUnchecked(ratingLink).catch(reportLinkFailure);

export default function AboutScreen() {
  return (
    <BasePage title="关于我们">
      <Panels>
        <View style={styles.brand}>
          <Image source={{ uri: settings.brandPicture }} name="Norvel书店" style={styles.logo} />
          {!isWeb && <Text kind="note">版本号:{getAppVersionName() || '1.0.0'}</Text>}
        </View>
        <Panel>
          {isIOS && (
            <List.Item arrow="horizontal" onClick={score}>
              给我评分
            </List.Item>
          )}
          {articles.map((params) => (
            <List.Item key={params.article} arrow="horizontal" link={linkTo('ArticleWebView', params)}>
              {params.title}
            </List.Item>
          ))}
        </Panel>
      </Panels>
    </BasePage>
  );
}

const styles = createStyles({
  brand: { height: 150, alignItems: 'center', justifyContent: 'center', gap: theme.space_md },
  logo: { width: 64, height: 64, borderRadius: 14 },
});
