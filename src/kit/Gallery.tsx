/*
 * Draws the kit's controls in a range of states on one scrolling page. Each section is a component
 * without props, listed with its title in one array, and the page wraps each in a card; a new
 * section needs a component and an entry there. State lives in the section that uses it, so a
 * press in one doesn't render the others again. Handlers end in a toast, an alert or local state,
 * and none of them navigates or dispatches.
 */
import { useState } from 'react';
import type { ComponentType, ReactNode } from 'react';
import { ScrollView, TextInput, View } from 'react-native';
import { Accordion } from './Accordion';
import { ActivityIndicator } from './ActivityIndicator';
import { Badge } from './Badge';
import { Button } from './Button';
import { Carousel } from './Carousel';
import { Checkbox } from './Checkbox';
import { Header } from './Header';
import { Iconfont } from './Iconfont';
import { Image } from './Image';
import { List } from './List';
import { Modal } from './Modal';
import { NavBar } from './NavBar';
import { Popover } from './Popover';
import { Progress } from './Progress';
import { Rate } from './Rate';
import { SegmentedControl } from './SegmentedControl';
import { Stepper } from './Stepper';
import { Steps } from './Steps';
import { Svg } from './Svg';
import { SwipeAction } from './SwipeAction';
import { Switch } from './Switch';
import { Tabs } from './Tabs';
import { Tag } from './Tag';
import { Text } from './Text';
import { Toast } from './Toast';
import first from './icons/first.json';
import shop from './icons/shop.json';
import study from './icons/study.json';
import type { IconName } from './icons/table';
import { createStyles } from './styles';
import { theme } from './theme';

/**
 * The page passes nothing to an Example, so a section has to bring its own sample data and state.
 */
export interface GallerySection {
  /**
   * Also serves as the React key of the section's card, so two sections can't share a title.
   */
  title: string;
  /**
   * A component rather than a ready element, which lets a section use hooks of its own.
   */
  Example: ComponentType;
}

/**
 * Lays samples side by side and wraps them when the card is too narrow. It can refer to styles,
 * declared at the end of the module, because it reads them on render and not while the module
 * loads.
 */
export const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

/**
 * Merging the tables first means that a name found in two of them is listed once. Each table may
 * carry viewBox beside its icons, and that key is no icon: { viewBox, a } and { viewBox, b } give
 * ['a', 'b']. Object.keys is typed as string[], hence the cast. Icons added to a table show up
 * here by themselves.
 */
const names = Object.keys({ ...first, ...shop, ...study }).filter((name) => name !== 'viewBox') as IconName[];

/**
 * The title doubles as the key, so a repeated shelf would give two tabs the same key. Being built
 * once at module level, the array keeps its identity across renders of Moving.
 */
const shelves = ['推荐', '文学', '少儿', '历史', '科技', '艺术', '生活'].map((title) => ({
  title,
  key: title,
}));

/**
 * A fragment, so its children become direct children of the card and are spaced by the card's gap.
 * The small variants flow in a Row, while the last four buttons stand outside one and take a line
 * of the card each. None has a handler, so pressing shows just the control's own feedback.
 */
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

/**
 * One sample per kind, with the plain Text in the middle showing the look without a kind. The Text
 * nested at the end of the paragraph overrides only the colour, for a coloured run inside a
 * sentence.
 */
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

/**
 * Mixes two ways of driving a control. Those with defaultChecked, or with no value at all, keep
 * their own state, so their empty onChange does no harm; those given a value follow it. The second
 * Stepper has min and max both at 1, so it has no room to move in either direction.
 */
const Choices = () => {
  // Starts at the Stepper's min, so its lower limit is visible straight away; the upper one is 99.
  const [amount, setAmount] = useState(1);
  // Drives the first Rate only. The second is disabled and fixed at 3.5 to show a fraction.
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

/**
 * The badges cover a one-digit count, a three-digit count, a dot without text, and a text badge
 * that wraps no icon. The spinner comes bare and with a caption.
 */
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

/**
 * The bars are meant to span the full width, so the wrapper's margin of -12 cancels the card's
 * padding of 12. Change one and the other must follow, or the bars will fall short of the card's
 * edges or stick out past them. The list mixes rows that have an arrow and a handler with one that
 * has neither.
 */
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

/**
 * The second picture's host ends in .invalid, a domain reserved so that it never resolves. Its
 * load therefore fails on any network, which keeps the failed state on view.
 */
const Pictures = () => (
  <Row>
    <Image width={96} height={96} source={{ uri: '' }} />
    <Image width={96} height={96} source={{ uri: 'https://nowhere.invalid/a.jpg' }} />
  </Row>
);

/**
 * Toasts and alerts are opened by a call and need no state here, whereas the two Modal elements
 * are shown by the flags below. The alerts run from a title alone to two and three buttons.
 */
const Overlays = () => {
  // Drives the popup variant, which closes through onClose alone.
  const [sheet, setSheet] = useState(false);
  // Cleared both by onClose and by the footer's button, whose handler has to close the dialog
  // itself.
  const [dialog, setDialog] = useState(false);
  // Held outside the Modal and not reset on closing, so text typed into the field is there again
  // when the dialog is reopened.
  const [card, setCard] = useState('');
  return (
    <>
      <Row>
        <Button size="small" onClick={() => Toast.info('已加入购物车')}>
          短消息
        </Button>
        <Button size="small" onClick={() => Toast.success('评价成功')}>
          成功
        </Button>
        <Button size="small" onClick={() => Toast.fail('上传失败')}>
          失败
        </Button>
        <Button size="small" onClick={() => Toast.loading('加载中', 2)}>
          加载
        </Button>
      </Row>
      <Row>
        <Button
          size="small"
          onClick={() =>
            Modal.alert('提示', '确定要删除这 3 件商品吗？', [{ text: '取消' }, { text: '确定' }])
          }
        >
          询问
        </Button>
        <Button
          size="small"
          onClick={() =>
            Modal.alert('温馨提示', '登录后才能继续', [{ text: '取消', type: 'default' }, { text: '去登录' }])
          }
        >
          轻询问
        </Button>
        <Button size="small" onClick={() => Modal.alert('库存不足')}>
          告知
        </Button>
        <Button
          size="small"
          onClick={() =>
            Modal.alert('选择原因', '请告诉我们原因', [
              { text: '不想要了' },
              { text: '买错了' },
              { text: '取消' },
            ])
          }
        >
          三选
        </Button>
        <Button size="small" onClick={() => setDialog(true)}>
          对话框
        </Button>
        <Button size="small" onClick={() => setSheet(true)}>
          底部弹层
        </Button>
      </Row>
      <Modal
        visible={dialog}
        title="兑换礼品卡"
        closable
        maskClosable
        onClose={() => setDialog(false)}
        footer={[{ text: '兑换', onPress: () => setDialog(false) }]}
      >
        <Text>礼品卡兑换后不可撤销。</Text>
        <TextInput aria-label="卡号" value={card} onChangeText={setCard} style={styles.field} />
      </Modal>
      <Modal visible={sheet} popup closable maskClosable title="优惠券" onClose={() => setSheet(false)}>
        <View style={styles.sheet}>
          <Text>满 100 元减 20 元</Text>
        </View>
      </Modal>
    </>
  );
};

/**
 * Gathers the controls that slide, unfold or open. The first Tabs is driven from here and gets a
 * function that draws a page from its tab; the second keeps its own position and gets an array,
 * whose items must stand in the order of its tabs. The Popover hands its Item component to
 * overlay, and the chosen value is merely shown in a toast.
 */
const Moving = () => {
  // An index into shelves; 0 is the first. Without goToPage writing it back, the first Tabs would
  // stay on that page.
  const [tab, setTab] = useState(0);
  // The slides use their colour as key and the headlines their text, so neither list may hold
  // duplicates. Slide numbers are index + 1, giving 1 to 3. In the vertical Carousel a headline is
  // as tall as the frame, 24, so one shows at a time.
  return (
    <>
      <Tabs tabs={shelves} page={tab} goToPage={setTab}>
        {({ title }) => <Text kind="note">{title}图书</Text>}
      </Tabs>
      <Tabs tabs={[{ title: '商品' }, { title: '评价' }, { title: '详情' }]}>
        {[<Text key="a">商品</Text>, <Text key="b">评价</Text>, <Text key="c">详情</Text>]}
      </Tabs>
      <Carousel infinite autoplay>
        {['#C62F2E', '#3D6FB4', '#1E8E3E'].map((backgroundColor, index) => (
          <View key={backgroundColor} style={[styles.slide, { backgroundColor }]}>
            <Text style={styles.slideText}>{index + 1}</Text>
          </View>
        ))}
      </Carousel>
      <Carousel vertical infinite autoplay autoplayInterval={2000} dots={false} style={styles.news}>
        {['新书首发：三体全集典藏版', '满 99 元包邮', '会员日全场八折'].map((news) => (
          <Text key={news} style={styles.newsText}>
            {news}
          </Text>
        ))}
      </Carousel>
      <SwipeAction
        autoClose
        right={[{ text: '收藏', style: { backgroundColor: theme.gray } }, { text: '删除' }]}
      >
        <List.Item extra="向左滑动">购物车里的书</List.Item>
      </SwipeAction>
      <Accordion defaultActiveKey="1">
        <Accordion.Panel key="1" header="配送说明">
          <Text>现货当日发出。</Text>
        </Accordion.Panel>
        <Accordion.Panel key="2" header="退换货">
          <Text>七天无理由退货。</Text>
        </Accordion.Panel>
      </Accordion>
      <Steps current={1}>
        <Steps.Step title="已下单" description="12-26 10:00" />
        <Steps.Step title="运输中" description="离开北京" />
        <Steps.Step title="已签收" />
      </Steps>
      <Row>
        <Popover
          name="更多页面"
          triggerComponent={<Svg type="gengduo" size={28} />}
          overlay={(Item) => [
            <Item key="1" value="main">
              首页
            </Item>,
            <Item key="2" value="cart">
              购物车
            </Item>,
          ]}
          onSelect={(value) => Toast.info(value)}
        />
        <Iconfont type="home" />
        <Iconfont type="category" />
      </Row>
    </>
  );
};

/**
 * Cells are 20% wide, which puts five in a line: 12 icons fill lines of 5, 5 and 2. The container
 * has no gap, as one would push the fifth cell onto the next line. Names are cut to one line and
 * to the cell's width, so a long one can't disturb the grid.
 */
const Icons = () => (
  <View style={styles.icons}>
    {names.map((name) => (
      <View key={name} style={styles.icon}>
        <Svg type={name} size={24} />
        <Text numberOfLines={1} style={styles.iconName}>
          {name}
        </Text>
      </View>
    ))}
  </View>
);

/**
 * The order here is the order on the page. The array reads the components while the module loads,
 * so it must stay below their const declarations; moved above them, it would throw on import.
 */
const sections: GallerySection[] = [
  { title: '文字', Example: Texts },
  { title: '按钮', Example: Buttons },
  { title: '选择', Example: Choices },
  { title: '标记', Example: Marks },
  { title: '栏与列表', Example: Bars },
  { title: '会动的', Example: Moving },
  { title: '图片', Example: Pictures },
  { title: '弹层', Example: Overlays },
  { title: '图标', Example: Icons },
];

/** Every control of the kit in its states. */
export default function Gallery() {
  // A ScrollView mounts all its children at once, so the carousels run and the icons are drawn
  // even while out of sight. Example keeps its capital when destructured, because JSX takes a
  // lower-case tag for a built-in element.
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      {sections.map(({ title, Example }) => (
        <View key={title} style={styles.card}>
          <Text kind="heading">{title}</Text>
          <Example />
        </View>
      ))}
    </ScrollView>
  );
}

/**
 * Some sizes belong together: bleed undoes the padding of card, and news and newsText share a
 * height of 24, with a line height to match, so that a headline fills its frame exactly.
 */
const styles = createStyles(() => ({
  page: { flex: 1, backgroundColor: theme.fill_body },
  content: { padding: 12, gap: 12 },
  card: { padding: 12, gap: 12, borderRadius: theme.radius_md, backgroundColor: theme.white },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  bleed: { marginHorizontal: -12 },
  sheet: { height: 240, padding: 16 },
  icons: { flexDirection: 'row', flexWrap: 'wrap' },
  icon: { width: '20%', height: 56, alignItems: 'center', justifyContent: 'center', gap: 4 },
  field: { height: 40, marginTop: 12, paddingHorizontal: 12, backgroundColor: theme.fill_grey, fontSize: 16 },
  slide: { height: 120, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  slideText: { color: theme.white, fontSize: 32 },
  news: { height: 24 },
  newsText: { height: 24, lineHeight: 24 },
  iconName: { fontSize: 10, lineHeight: 12, maxWidth: '100%' },
}));
