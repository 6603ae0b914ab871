import { View } from 'react-native';
import {
  Pending,
  fromNow,
  linkTo,
  openChat,
  useEffectState,
  useReload,
  useRoute,
  useShop,
} from '../../app/hub';
import {
  ActivityIndicator,
  Badge,
  BasePage,
  Image,
  NavLine,
  PageScroll,
  SearchBar,
  Svg,
  Text,
  createStyles,
  theme,
  type Link,
} from '../../kit';
import { Panel } from '../Panel';
import { latestLine } from './interaction';

const title = '消息中心';

export default function MessageCenterScreen() {
  // As a home tab, the route's key equals its name.
  const isTab = useRoute().key === 'MessageIndex';
  const { types, user } = useShop((state) => ({
    types: state.user.messageTypeList,
    user: state.user.baseUser,
  }));
  const { failure } = useEffectState('user/getMessageTypeList');
  const reload = useReload();
  return (
    <BasePage
      title={title}
      header={isTab ? <SearchBar bgColor={theme.header_bg_color} centerText={title} /> : undefined}
      handleRefresh={reload}
    >
      <PageScroll onRefresh={reload}>
        <View style={styles.content}>
          <Pending
            effect="user/getMessageTypeList"
            isEmpty={!types?.length}
            placeholder={<ActivityIndicator />}
          >
            {types && (
              <Panel>
                {types.map((type) => (
                  <TypeRow
                    key={type.messageTypeId}
                    name={type.messageType}
                    icon={type.messageIcon}
                    line={latestLine(type)}
                    time={fromNow(type.latestMessageTime)}
                    unreadCount={type.unreadCount}
                    link={linkTo('MessageList', { messageType: type.messageTypeId, reloadBack: true })}
                  />
                ))}
              </Panel>
            )}
          </Pending>
          {/* Not before the types, which would push it down under the finger. */}
          {(types || !!failure) && (
            <Panel>
              <TypeRow name="客服消息" line="点击查看您与客服的沟通记录" onClick={() => openChat(user)} />
            </Panel>
          )}
        </View>
      </PageScroll>
    </BasePage>
  );
}

interface TypeRowProps {
  name: string;
  icon?: string;
  line: string;
  time?: string;
  unreadCount?: number;
  link?: Link;
  onClick?(): void;
}

const TypeRow = ({ name, icon, line, time, unreadCount = 0, ...press }: TypeRowProps) => (
  <NavLine
    {...press}
    name={[name, time, line, unreadCount > 0 && `${unreadCount}条未读`].filter(Boolean).join('，')}
    navLineRightStyle={styles.noExtra}
  >
    <View style={styles.row}>
      {icon ? (
        <Image source={{ uri: icon }} style={styles.icon} />
      ) : (
        <View style={styles.defaultIcon}>
          <Svg type="kefu" size={26} color={theme.white} />
        </View>
      )}
      <View style={styles.words}>
        <View style={styles.line}>
          <Text kind="heading" numberOfLines={1} style={styles.fill}>
            {name}
          </Text>
          <Text kind="tiny">{time}</Text>
        </View>
        <View style={styles.line}>
          <Text kind="note" numberOfLines={1} style={styles.fill}>
            {line}
          </Text>
          {unreadCount > 0 && <Badge text={unreadCount} />}
        </View>
      </View>
    </View>
  </NavLine>
);

const styles = createStyles({
  content: { padding: theme.space_md, gap: 10 },
  noExtra: { flexGrow: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space_md, paddingVertical: 2 },
  icon: { width: 48, height: 48, borderRadius: theme.radius_sm, backgroundColor: theme.white },
  defaultIcon: {
    width: 48,
    height: 48,
    // Matches the corner radius of the server's message-type pictures.
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: theme.brand_primary,
  },
  words: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: theme.space_sm },
  fill: { flex: 1 },
});
