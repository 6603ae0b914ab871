/*
 * Shows the kit's dialogs, each opened by a small button on its card. Toasts and questions are
 * plain calls that need no state, so they live in tables outside the component. The other dialogs
 * are elements controlled by a single `open` value: a button stores a name, the dialog comparing
 * itself with that name appears, and `close` clears it. The popover has no part in this and is
 * given only its trigger, items and handler.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '../basics/Text';
import { Button } from '../controls/Button';
import { ActionSheet } from '../dialogs/ActionSheet';
import { CommentPopup } from '../dialogs/CommentPopup';
import { Dropdown } from '../dialogs/Dropdown';
import { Modal } from '../dialogs/Modal';
import { Popover } from '../dialogs/Popover';
import { PopupModal } from '../dialogs/PopupModal';
import { Toast } from '../dialogs/Toast';
import { ControlledTextInput } from '../forms/ControlledTextInput';
import { Svg } from '../icons/Svg';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { Chapter, Line, Exhibit } from './Exhibit';

/**
 * The `key` values tell the entries apart and must stay unique within the list.
 */
const notes = [
  { key: 1, title: '七天无理由退货', content: '自签收之日起七天内，商品完好可申请退货。' },
  { key: 2, title: '运费说明', content: '单笔订单满 59 元包邮，偏远地区除外。' },
];

/**
 * The keys are the captions of the buttons. The calls are wrapped in functions so that a toast
 * appears on a press and not when the module loads.
 */
const toasts = {
  短消息: () => Toast.info('已加入购物车'),
  成功: () => Toast.success('评价成功'),
  失败: () => Toast.fail('上传失败'),
  加载: () => Toast.loading('加载中', 2),
};

/**
 * The samples range from a bare title to three answers. Their callbacks are empty or left out, so
 * answering changes nothing in the gallery.
 */
const questions = {
  询问: () => Modal.confirm('提示', '确定要删除这 3 件商品吗？', () => {}),
  轻询问: () =>
    Modal.alert('提示', '登录后可以继续', [{ text: '取消', type: 'default' }, { text: '去登录' }]),
  告知: () => Modal.alert('库存不足'),
  三选: () =>
    Modal.alert('选择原因', '请告诉我们原因', [{ text: '不想要了' }, { text: '买错了' }, { text: '取消' }]),
};

/**
 * Turns a table into a row of buttons in the order of its keys. The caption doubles as the React
 * key, which works because an object can't hold the same key twice. `void` drops whatever the call
 * returns, so a table may mix functions with different results.
 */
const Buttons = ({ of }: { of: Record<string, () => unknown> }) => (
  <Line>
    {Object.entries(of).map(([text, show]) => (
      <Button key={text} size="small" onClick={() => void show()}>
        {text}
      </Button>
    ))}
  </Line>
);

export function Dialogs() {
  // One value instead of a flag for each dialog: opening one closes the one before it, and
  // undefined means that none is open.
  const [open, setOpen] = useState<
    'card' | 'sheet' | 'side' | 'dropdown' | 'notes' | 'comment' | 'actions'
  >();
  // Kept apart from `open`, so the typed card number is still there after the dialog was closed
  // and opened again.
  const [card, setCard] = useState('');
  // Takes no arguments, so it fits every callback below whatever that passes along. Handing over
  // `setOpen` itself would store the passed value as the open dialog.
  const close = () => setOpen(undefined);
  // The modals, the popup, the comment box and the action sheet are rendered all the time and told
  // by `visible` whether to show. The dropdown differs: it gets its panel only while open and
  // `false` otherwise, and the button inside the panel closes it.
  return (
    <Chapter>
      <Exhibit name="Toast" title="消息">
        <Buttons of={toasts} />
      </Exhibit>
      <Exhibit name="Modal.alert" title="询问">
        <Buttons of={questions} />
      </Exhibit>
      <Exhibit name="Modal" title="对话框与底部弹层">
        <Buttons
          of={{
            对话框: () => setOpen('card'),
            底部弹层: () => setOpen('sheet'),
            侧边弹层: () => setOpen('side'),
          }}
        />
      </Exhibit>
      <Exhibit name="PopupModal" title="说明">
        <Buttons of={{ 说明: () => setOpen('notes') }} />
      </Exhibit>
      <Exhibit name="CommentPopup" title="评论">
        <Buttons of={{ 写评论: () => setOpen('comment') }} />
      </Exhibit>
      <Exhibit name="ActionSheet" title="操作列表">
        <Buttons of={{ 选择操作: () => setOpen('actions') }} />
      </Exhibit>
      <Exhibit name="Dropdown" title="下拉面板">
        <Buttons of={{ 下拉面板: () => setOpen('dropdown') }} />
        <View style={styles.page}>
          <Dropdown
            name="排序"
            panel={open === 'dropdown' && <Buttons of={{ 新品优先: close }} />}
            onClose={close}
          >
            <Text>被遮住的内容</Text>
          </Dropdown>
        </View>
      </Exhibit>
      <Exhibit name="Popover" title="菜单">
        <Line>
          <Popover
            name="更多页面"
            triggerComponent={<Svg type="gengduo" size={28} />}
            overlay={(Item) => [
              <Item key="1" value="首页">
                首页
              </Item>,
              <Item key="2" value="购物车">
                购物车
              </Item>,
            ]}
            onSelect={(value) => Toast.info(value)}
          />
        </Line>
      </Exhibit>

      <Modal
        visible={open === 'card'}
        title="绑定礼品卡"
        closable
        maskClosable
        onClose={close}
        footer={[{ text: '绑定', onPress: close }]}
      >
        <Text>礼品卡绑定后不可撤销。</Text>
        <ControlledTextInput name="卡号" value={card} onChange={setCard} style={styles.field} />
      </Modal>
      <Modal visible={open === 'sheet'} popup closable maskClosable title="优惠券" onClose={close}>
        <Text style={styles.sheet}>满 100 元减 20 元</Text>
      </Modal>
      <Modal visible={open === 'side'} side closable maskClosable title="筛选" onClose={close}>
        <Text style={styles.sheet}>价格区间</Text>
      </Modal>
      <PopupModal visible={open === 'notes'} title="服务说明" lists={notes} onClose={close} />
      <CommentPopup
        visible={open === 'comment'}
        commentatorName="林黛玉"
        onClose={close}
        returnInfo={close}
      />
      <ActionSheet
        visible={open === 'actions'}
        actions={[
          { text: '编辑', onClick() {} },
          { text: '删除', isDestructive: true, onClick() {} },
        ]}
        onClose={close}
      />
    </Chapter>
  );
}

/**
 * The fixed heights give the samples room: 80 for the content under the dropdown, 240 for sheets
 * that hold just one line of text.
 */
const styles = createStyles({
  field: {
    height: 44,
    marginTop: theme.space_md,
    paddingHorizontal: theme.space_md,
    borderRadius: theme.radius_sm,
    backgroundColor: theme.fill_grey,
  },
  page: { height: 80 },
  sheet: { height: 240, padding: theme.space_lg },
});
