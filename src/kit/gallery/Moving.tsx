/*
 * Shows the controls that move or open over the page, split into two examples that Sections draws
 * as titled cards. Moving covers what slides and folds in place, and keeps only the tab of its
 * first tab strip in state. Overlays covers what appears above the page: toasts and alerts are
 * called straight from button handlers, whereas the two modals stay mounted in the tree and follow
 * booleans held in state. Closing a modal therefore means setting its boolean back.
 */
import { useState } from 'react';
import { TextInput, View } from 'react-native';
import { Accordion } from '../rows/Accordion';
import { Button } from '../controls/Button';
import { Carousel } from '../tabs/Carousel';
import { Iconfont } from '../icons/Iconfont';
import { List } from '../rows/List';
import { Modal } from '../dialogs/Modal';
import { Popover } from '../dialogs/Popover';
import { Steps } from '../marks/Steps';
import { Svg } from '../icons/Svg';
import { SwipeAction } from '../rows/SwipeAction';
import { Tabs } from '../tabs/Tabs';
import { Text } from '../basics/Text';
import { Toast } from '../dialogs/Toast';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { Row, Sections } from './Sections';

/**
 * The title also serves as the key, so titles have to stay unique.
 */
const shelves = ['推荐', '文学', '少儿', '历史', '科技', '艺术', '生活'].map((title) => ({
  title,
  key: title,
}));

/**
 * The two Tabs show two ways of use: the first is given its page and a setter and draws content
 * with a function, the second is left to manage its own page and takes one child per tab, in tab
 * order. The Popover's overlay is a function that receives the Item component to build its entries
 * with; the `value` of the chosen entry, 'main' or 'cart', is what reaches onSelect.
 */
const Moving = () => {
  // Belongs to the first Tabs only; the carousels, the accordion and the second Tabs get no state
  // from here.
  const [tab, setTab] = useState(0);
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
 * The alerts differ in their buttons: two plain ones, two with the first typed 'default', none at
 * all, and three. None of these buttons has an onPress, so a choice has no effect on this
 * component.
 */
const Overlays = () => {
  // The sheet and the dialog have separate flags, so opening one doesn't close the other. Each is
  // cleared by its modal's onClose; the dialog's footer button clears its flag as well.
  const [sheet, setSheet] = useState(false);
  const [dialog, setDialog] = useState(false);
  // Kept here and not cleared on closing, so a number typed into the dialog is still there when it
  // is opened again.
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

/** What opens, folds, slides and lies above the page. */
export default function MovingThings() {
  // The keys of `of` are the card headings, and the values are component types, not elements.
  // Sections renders each as its own element, which gives Moving and Overlays separate hook state.
  return (
    <Sections
      of={{
        会动的: Moving,
        弹层: Overlays,
      }}
    />
  );
}

/**
 * `news` and `newsText` share the height 24 so that the vertical carousel shows one headline at a
 * time; change them together.
 */
const styles = createStyles({
  sheet: { height: 240, padding: 16 },
  field: { height: 40, marginTop: 12, paddingHorizontal: 12, backgroundColor: theme.fill_grey, fontSize: 16 },
  slide: { height: 120, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  slideText: { color: theme.white, fontSize: 32 },
  news: { height: 24 },
  newsText: { height: 24, lineHeight: 24 },
});
