import { View } from 'react-native';
import { Pending, useDispatch, useEffectState, useShop } from '../../app/hub';
import { BasePage, List, Switch, Text, createStyles, theme } from '../../kit';
import { Panel, Panels } from '../Panel';

export default function RecommendedSettingScreen() {
  const dispatch = useDispatch();
  const isOn = useShop(({ user }) => user.recommendedSettings);
  // A response on its way would turn the switch back.
  const { loading } = useEffectState('user/getRecommendedSettings');
  const change = (checked: boolean) => dispatch({ type: 'user/setRecommendedSettings', checked });
  return (
    <BasePage title="推荐设置">
      <Pending effect="user/getRecommendedSettings" kept>
        {isOn !== undefined && (
          <Panels>
            <Panel>
              <List.Item
                extra={<Switch name="个性化推荐" checked={isOn} disabled={loading} onChange={change} />}
              >
                <View style={styles.words}>
                  <Text style={styles.title}>个性化推荐</Text>
                  <Text kind="note">开启后将展示个性化推荐内容，提升您的浏览或购物体验</Text>
                </View>
              </List.Item>
            </Panel>
          </Panels>
        )}
      </Pending>
    </BasePage>
  );
}

const styles = createStyles({
  words: { maxWidth: 250, gap: 2 },
  title: { fontSize: theme.font_size_heading },
});
