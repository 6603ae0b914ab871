import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react';
import { View } from 'react-native';
import type { MessageType, UserMessage } from '../../accounts/user-data/records';
import {
  Pending,
  isAndroidWeb,
  linkTo,
  useDispatch,
  useNavigation,
  useReload,
  useRoute,
  useShop,
} from '../../app/hub';
import {
  Badge,
  BasePage,
  Button,
  Carousel,
  Empty,
  Pagination,
  Pressable,
  TabBar,
  Text,
  createStyles,
  safeBottom,
  theme,
  usePagedList,
  type ListHandle,
} from '../../kit';
import { MessageCard } from './MessageCard';

const emptyText = '暂无消息通知';
const ORDER_MESSAGES = 1;
const AFTER_SALE_MESSAGES = 2;

/** The types in the order in which this page first had them: a new message must not move the tabs under the finger. */
function useMessageTypes() {
  const types = useShop(({ user }) => user.messageTypeList);
  const [order, setOrder] = useState<readonly number[]>([]);
  const added = (types ?? []).map((type) => type.messageTypeId).filter((id) => !order.includes(id));
  if (added.length) setOrder([...order, ...added]);
  return types && [...types].sort((a, b) => order.indexOf(a.messageTypeId) - order.indexOf(b.messageTypeId));
}

export default function MessageListScreen() {
  const { setParams } = useNavigation('MessageList');
  const activeKey = useRoute('MessageList').params.messageType;
  const types = useMessageTypes();
  const reload = useReload();
  const [presses, countPress] = useReducer((count: number) => count + 1, 0);

  const tabs = (types ?? []).map((type) => ({ ...type, key: String(type.messageTypeId) }));
  const active = Math.max(
    tabs.findIndex(({ key }) => key === activeKey),
    0,
  );
  // Changing the parameters reruns the route's load, which refreshes the unread counts.
  const activate = (place: number) => {
    if (place !== active) setParams({ messageType: tabs[place]?.key });
  };
  // A press on the active tab loads what has come since.
  const press = (place: number) => (place === active ? void reload().then(countPress) : activate(place));

  if (!tabs.length)
    return (
      <BasePage title="消息中心" handleRefresh={reload}>
        <Pending effect="user/getMessageTypeList" isEmpty>
          {types && <Empty text={emptyText} button={{}} />}
        </Pending>
      </BasePage>
    );
  return (
    <BasePage title="消息中心" handleRefresh={reload}>
      <TabBar
        tabs={tabs}
        activeTab={active}
        goToPage={press}
        animated={false}
        renderTab={({ tab: { messageType, unreadCount }, isTabActive, onPress, onLayout }) => (
          <Pressable
            role="tab"
            name={unreadCount > 0 ? `${messageType}，${unreadCount}条未读` : messageType}
            selected={isTabActive}
            feedback="none"
            tight
            style={styles.tab}
            {...{ onPress, onLayout }}
          >
            <Text style={isTabActive ? styles.active : styles.idle}>{messageType}</Text>
            {unreadCount > 0 && <Badge text={unreadCount} />}
          </Pressable>
        )}
      />
      <Carousel
        name="消息"
        dots={false}
        swiping={!isAndroidWeb}
        selectedIndex={active}
        afterChange={activate}
        style={styles.fill}
      >
        {tabs.map((type, place) => (
          <MessagePage key={type.key} type={type} isActive={place === active} presses={presses} />
        ))}
      </Carousel>
    </BasePage>
  );
}

const drawMessage = (message: UserMessage) => <MessageCard message={message} />;
const keyOf = ({ messageId }: UserMessage) => messageId;

interface MessagePageProps {
  type: MessageType;
  isActive: boolean;
  /** Counts the presses on the active tab. */
  presses: number;
}

/** Fetching the list marks its messages as read, so only the active tab loads. */
function MessagePage({ type, isActive, presses }: MessagePageProps) {
  const dispatch = useDispatch();
  const { messageTypeId } = type;
  const dataList = useShop(({ user }) => user.messageList[messageTypeId]);
  const list = usePagedList(
    { dataList, getData: (payload) => dispatch({ type: 'user/getMessageList', payload }) },
    { messageTypeId },
    { enabled: isActive },
  );

  const view = useRef<ListHandle>(null);
  const wasShown = useRef(false);
  const show = useEffectEvent(() => {
    // On first display the list loads by itself.
    if (wasShown.current && (type.unreadCount > 0 || !list.rows.length)) {
      view.current?.scrollTo({ y: 0, animated: false });
      void list.restart();
    }
    wasShown.current = true;
  });
  useEffect(() => {
    if (isActive) show();
  }, [isActive, presses]);

  const shortcut = shortcutOf(messageTypeId);
  return (
    <View style={styles.fill}>
      <Pagination
        ref={view}
        list={list}
        renderRow={drawMessage}
        keyOf={keyOf}
        emptyText={emptyText}
        contentContainerStyle={shortcut && styles.aboveShortcut}
      />
      {shortcut && (
        <Button type="primary" size="large" link={shortcut.link} style={styles.shortcut}>
          {shortcut.title}
        </Button>
      )}
    </View>
  );
}

function shortcutOf(messageTypeId: number) {
  if (messageTypeId === ORDER_MESSAGES)
    return { title: '查看所有订单', link: linkTo('OrderList', { reloadBack: true }) };
  if (messageTypeId === AFTER_SALE_MESSAGES)
    return { title: '查看售后订单', link: linkTo('AfterSaleList', { reloadBack: true, tabIndex: 1 }) };
  return undefined;
}

const styles = createStyles({
  fill: { flex: 1, minHeight: 0 },
  tab: {
    flexGrow: 1,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    paddingHorizontal: theme.space_sm,
  },
  active: { color: theme.brand_primary, fontWeight: '600' },
  idle: { color: theme.color_text_secondary },
  aboveShortcut: { paddingBottom: 90 },
  shortcut: {
    position: 'absolute',
    bottom: 26,
    alignSelf: 'center',
    width: 180,
    marginBottom: safeBottom,
    boxShadow: '0 2px 10px rgba(0, 0, 0, 0.2)',
  },
});
