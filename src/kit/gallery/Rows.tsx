/*
 * Shows rows in their variants: with and without arrow, grouped under a header, disabled,
 * swipeable and folding, plus text that expands. Everything is static, and the open or swiped
 * state lives inside the controls.
 */
import { View } from 'react-native';
import { Text } from '../basics/Text';
import { Accordion } from '../rows/Accordion';
import { List } from '../rows/List';
import { NavLine } from '../rows/NavLine';
import { SpreadText } from '../rows/SpreadText';
import { SwipeAction } from '../rows/SwipeAction';
import { theme } from '../theme';
import { Chapter, Exhibit } from './Exhibit';

/**
 * Lets a row count as clickable without doing anything; 版本 and 会员卡 leave the handler out to show
 * plain rows.
 */
const nothing = () => {};
/**
 * Two copies of the paragraph joined without a separator, to give SpreadText more text than a
 * short sample would.
 */
const longText =
  '一座大观园，半部人情史。贾府由盛而衰，宝玉、黛玉与宝钗的命运也随之散场。全书写了四百多人，开口便知是谁。'.repeat(
    2,
  );

/**
 * defaultActiveKey has to equal the `key` of a panel, here "1". React doesn't pass `key` on as a
 * prop, so the keys on these panels are more than list bookkeeping and shouldn't be dropped.
 */
export const Rows = () => (
  <Chapter>
    <Exhibit name="NavLine" title="导航行" wide>
      <View>
        <NavLine extra="未设置" onClick={nothing}>
          昵称
        </NavLine>
        <NavLine arrow={false} last extra="1.0.0">
          版本
        </NavLine>
      </View>
    </Exhibit>
    <Exhibit name="List" title="成组的行" wide>
      <List renderHeader="账户与安全">
        <List.Item extra="138****0000" arrow="horizontal" onClick={nothing}>
          手机号
        </List.Item>
        <List.Item extra="已开通">会员卡</List.Item>
        <List.Item arrow="horizontal" disabled onClick={nothing}>
          实名认证
        </List.Item>
      </List>
    </Exhibit>
    <Exhibit name="SwipeAction" title="左滑操作" wide>
      <SwipeAction
        autoClose
        right={[{ text: '收藏', style: { backgroundColor: theme.gray } }, { text: '删除' }]}
      >
        <NavLine last extra="向左滑动" arrow={false}>
          购物车里的书
        </NavLine>
      </SwipeAction>
    </Exhibit>
    <Exhibit name="Accordion" title="折叠" wide>
      <Accordion defaultActiveKey="1">
        <Accordion.Panel key="1" header="配送说明">
          <Text style={{ padding: theme.space_md }}>现货当日发出。</Text>
        </Accordion.Panel>
        <Accordion.Panel key="2" header="退换货">
          <Text style={{ padding: theme.space_md }}>七天无理由退货。</Text>
        </Accordion.Panel>
      </Accordion>
    </Exhibit>
    <Exhibit name="SpreadText" title="展开文字">
      <SpreadText>{longText}</SpreadText>
    </Exhibit>
  </Chapter>
);
