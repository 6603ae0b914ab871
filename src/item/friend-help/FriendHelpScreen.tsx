/*
 * Composes the campaign page from the data that `useHelp` provides: a heading, the initiator's
 * card, the row of helpers and the action bar. `isSelf` is worked out once here and passed down,
 * since it changes the wording in each part and the buttons in the bar. Until `help` exists,
 * `fallback` fills the page.
 */
import { View } from 'react-native';
import { linkTo, useShop } from '../../app/hub';
import type { FriendHelpState, Helper } from './records';
import {
  Avatar,
  BasePage,
  Header,
  Image,
  ListView,
  PageScroll,
  Pressable,
  Svg,
  Text,
  createStyles,
  gradient,
  safeBottom,
  theme,
} from '../../kit';
import picture from './activity.png';
import { FriendHelpBar } from './FriendHelpBar';
import { changeAuthorName, getCountText, missingHelpers } from './texts';
import { useHelp } from './use-help';

/** A friend-help campaign: its initiator invites friends here, and friends give their help. */
export default function FriendHelpScreen() {
  const { address, help, fallback, reload } = useHelp();
  // The address carries ids as strings, so the shopper's numeric id is converted first. Without a
  // login this compares 'undefined' and the visitor is treated as a friend.
  const isSelf = useShop(({ user }) => String(user.baseUser.id) === address.userId);
  const rules = (
    <Pressable name="活动规则" link={linkTo('FriendHelpRule', address)}>
      <Text style={styles.text}>活动规则</Text>
    </Pressable>
  );
  return (
    <BasePage
      header={<Header title="助力活动" mode="dark" rightContent={rules} style={styles.header} />}
      handleRefresh={reload}
      style={help && styles.page}
    >
      {help ? (
        <>
          <PageScroll onRefresh={reload} contentStyle={styles.content}>
            <Text role="heading" style={styles.heading}>
              {isSelf ? '邀请好友帮你助力' : '帮助好友来助力'}
            </Text>
            <Image source={picture} style={styles.picture} />
            <Initiator help={help} itemId={address.itemId} isSelf={isSelf} />
            <Supporters help={help} isSelf={isSelf} />
          </PageScroll>
          <FriendHelpBar address={address} help={help} isSelf={isSelf} />
        </>
      ) : (
        fallback
      )}
    </BasePage>
  );
}

function Initiator({ help, itemId, isSelf }: { help: FriendHelpState; itemId: string; isSelf: boolean }) {
  const name = changeAuthorName(help.authorName);
  // Built apart because it is placed inside a sentence; it is used when the campaign has an item
  // name, and otherwise the sentence says that help was started.
  const item = (
    <Text role="link" onPress={linkTo('Item', { itemId }).open} style={styles.link}>
      {help.itemName}
    </Text>
  );
  return (
    <View style={styles.card}>
      <View style={styles.person}>
        <Avatar uri={help.authorImg} size={46} style={styles.avatar} />
        <Text kind="heading" numberOfLines={1} style={[styles.text, styles.nickname]}>
          发起者:{name}
        </Text>
      </View>
      {!isSelf && (
        <Text style={styles.text}>
          你的好友{name}
          {help.itemName ? <>，想要《{item}》</> : '发起了助力'}
          ，赶紧助他一臂之力吧！参与助力也有机会获得神秘奖励！
        </Text>
      )}
      <View>
        {getCountText(help, isSelf).map((line) => (
          <Text key={line} style={styles.level}>
            {line}
          </Text>
        ))}
      </View>
    </View>
  );
}

/** A slot for one helper; empty without `helper`. */
interface Seat {
  helper?: Helper;
}
/**
 * Kept outside the component, so the list receives the same function on each render. Placeholder
 * and avatar share nearly one size, which keeps the row even as seats fill.
 */
const drawSeat = ({ helper }: Seat) => (
  <View style={styles.seat}>
    {helper ? (
      <Avatar uri={helper.avatarUrl} size={36} />
    ) : (
      <Svg type="zhulizhanwei" size={35} color="rgba(255, 255, 255, 0.3)" />
    )}
  </View>
);

function Supporters({ help, isSelf }: { help: FriendHelpState; isSelf: boolean }) {
  // Helpers come first and free seats follow: two helpers with three missing give five seats, the
  // last three empty.
  const seats: Seat[] = [
    ...help.helperList.map((helper) => ({ helper })),
    ...Array.from({ length: missingHelpers(help) }, () => ({})),
  ];
  // The number comes from `currentNum`, not from the length of `helperList`, and zero switches to
  // the text for no helpers.
  const thanks = isSelf ? `你已获得${help.currentNum}人助力` : '这些朋友已帮他助力，有机会获得礼品一份哟！';
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.text}>
        {help.currentNum ? thanks : '暂无助力者'}
      </Text>
      <View style={styles.seats}>
        <ListView horizontal rows={seats} renderRow={drawSeat} showsScrollBar={false} label="助力者" />
      </View>
    </View>
  );
}

/**
 * The header and the top of the page gradient share this colour, so they join without an edge.
 */
const violet = '#2A1B55';
const styles = createStyles({
  header: { backgroundColor: violet },
  page: {
    paddingBottom: safeBottom,
    backgroundColor: violet,
    ...gradient(`linear-gradient(${violet}, #4A2C85 35%, ${violet})`),
  },
  content: { paddingHorizontal: 13, paddingBottom: theme.space_md },
  heading: {
    marginVertical: theme.space_md,
    fontSize: 28,
    fontWeight: '700',
    color: theme.gold,
    textAlign: 'center',
  },
  picture: { width: 335, height: 174, alignSelf: 'center' },
  card: {
    gap: theme.space_md,
    marginTop: theme.space_md,
    padding: theme.space_lg,
    borderRadius: theme.radius_md,
    backgroundColor: 'rgba(255, 255, 255, 0.1)',
  },
  person: { flexDirection: 'row', alignItems: 'center', gap: theme.space_md },
  avatar: { borderWidth: 2, borderColor: theme.gold },
  text: { color: theme.white },
  nickname: { flexShrink: 1 },
  link: { color: '#9CCBFF', textDecorationLine: 'underline' },
  level: { fontSize: theme.font_size_caption, lineHeight: 22, color: theme.gold },
  seats: { height: 36 },
  seat: { width: 44, height: 36, justifyContent: 'center' },
});
