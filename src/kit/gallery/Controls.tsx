import { useState } from 'react';
import { View } from 'react-native';
import { ActivityIndicator } from '../marks/ActivityIndicator';
import { Badge } from '../marks/Badge';
import { Button } from '../controls/Button';
import { Checkbox } from '../controls/Checkbox';
import { Header } from '../page/Header';
import { Image } from '../images/Image';
import { List } from '../rows/List';
import { NavBar } from '../page/NavBar';
import { Progress } from '../marks/Progress';
import { Rate } from '../controls/Rate';
import { SegmentedControl } from '../controls/SegmentedControl';
import { Stepper } from '../controls/Stepper';
import { Svg } from '../icons/Svg';
import { Switch } from '../controls/Switch';
import { Tag } from '../controls/Tag';
import { Text } from '../basics/Text';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { Row, Sections } from './Sections';

const Texts = () => (
  <>
    <Text kind="display">三体全集</Text>
    <Text kind="title">地球往事三部曲</Text>
    <Text kind="heading">刘慈欣 著 重庆出版社</Text>
    <Text>
      文化大革命如火如荼进行的同时，军方探寻外星文明的绝秘计划“红岸工程”取得了突破性进展。
      <Text style={{ color: theme.brand_primary }}>展开</Text>
    </Text>
    <Text kind="note">已售 12,806 件 · 98% 好评</Text>
    <Text kind="tiny">满 99 元包邮</Text>
    <Text kind="price">¥93.00</Text>
  </>
);

const Buttons = () => (
  <>
    <Row>
      <Button type="primary">加入购物车</Button>
      <Button type="ghost">去评价</Button>
      <Button>查看物流</Button>
      <Button type="warning">删除</Button>
    </Row>
    <Row>
      <Button type="primary" size="small">
        购买
      </Button>
      <Button type="ghost" size="small">
        领取
      </Button>
      <Button size="small">更多</Button>
      <Button type="circle" size="small">
        关注
      </Button>
      <Button type="primary" size="small" disabled>
        已领完
      </Button>
    </Row>
    <Button type="primary" size="large">
      提交订单
    </Button>
    <Button type="primary" size="large" loading>
      提交中
    </Button>
    <Button size="large" disabled>
      暂时缺货
    </Button>
    <Button type="ghost" width="fixed">
      随便逛逛
    </Button>
  </>
);

const Choices = () => {
  const [amount, setAmount] = useState(1);
  const [stars, setStars] = useState(4);
  return (
    <>
      <Row>
        <Checkbox defaultChecked onChange={() => {}}>
          同意协议
        </Checkbox>
        <Checkbox onChange={() => {}}>设为默认</Checkbox>
        <Checkbox disabled checked onChange={() => {}}>
          必选
        </Checkbox>
        <Checkbox disabled onChange={() => {}}>
          不可选
        </Checkbox>
      </Row>
      <Row>
        <Switch name="接收消息" defaultChecked />
        <Switch name="个性化推荐" />
        <Switch name="夜间模式" checked disabled />
        <Stepper min={1} max={99} value={amount} onChange={setAmount} />
        <Stepper min={1} max={1} value={1} disabled />
      </Row>
      <Row>
        <Rate activedStars={stars} selectedStar={setStars} />
        <Rate activedStars={3.5} disabled starSize={14} margin={4} />
      </Row>
      <SegmentedControl values={['综合', '销量', '新品']} />
      <Row>
        <Tag>文学</Tag>
        <Tag onChange={() => {}} selected>
          科幻
        </Tag>
        <Tag onClose={() => {}}>历史</Tag>
        <Tag small>自营</Tag>
      </Row>
    </>
  );
};

const Marks = () => (
  <>
    <Row>
      <Badge text={3}>
        <Svg type="wodegouwuche" size={28} />
      </Badge>
      <Badge text={128}>
        <Svg type="xiaoxi" size={28} />
      </Badge>
      <Badge dot>
        <Svg type="kefu" size={28} />
      </Badge>
      <Badge text="新品" />
      <ActivityIndicator />
      <ActivityIndicator text="加载中" />
    </Row>
    <Progress percent={36} />
  </>
);

const Bars = () => (
  <View style={styles.bleed}>
    <Header title="商品详情" rightContent={<Svg type="share" name="分享" />} />
    <NavBar mode="dark">我的订单</NavBar>
    <List renderHeader="账户与安全">
      <List.Item extra="138****0000" arrow="horizontal" onClick={() => {}}>
        手机号
      </List.Item>
      <List.Item extra="已开通">会员卡</List.Item>
      <List.Item arrow="horizontal" onClick={() => {}}>
        <Text>收货地址</Text>
        <List.Brief>最多可保存 20 个地址</List.Brief>
      </List.Item>
    </List>
  </View>
);

const Pictures = () => (
  <Row>
    <Image width={96} height={96} source={{ uri: '' }} />
    <Image width={96} height={96} source={{ uri: 'https://nowhere.invalid/a.jpg' }} />
  </Row>
);

/** What is pressed, ticked, counted and read. */
export default function Controls() {
  return (
    <Sections
      of={{
        文字: Texts,
        按钮: Buttons,
        选择: Choices,
        标记: Marks,
        栏与列表: Bars,
        图片: Pictures,
      }}
    />
  );
}

const styles = createStyles({
  bleed: { marginHorizontal: -12 },
});
