/*
 * Loads the member's profile and shows it as a card with avatar, level and points above a grid of
 * privileges. The request puts its answer in the store, and Membership renders from there, not
 * from the result of the load. The points lead to MemberPoint, and a privilege leads to
 * MemberPrivilege with its position in the list.
 */
import { View } from 'react-native';
import { WithUser } from '../../accounts';
import { alreadyReported, numberOf, Pending, linkTo, useDispatch, useLoad, useShop } from '../../app/hub';
import {
  Avatar,
  BasePage,
  Image,
  PageScroll,
  Pressable,
  Text,
  cellWidth,
  createStyles,
  getBorderStyle,
  theme,
} from '../../kit';
import { MemberCard } from './MemberCard';

/** The member's card and privileges. */
export default function MemberCenterScreen() {
  return (
    <BasePage title="会员中心">
      <WithUser>
        <Membership />
      </WithUser>
    </BasePage>
  );
}

/**
 * A component of its own, so that its hooks and its request belong to the content of WithUser and
 * not to the page around it.
 */
function Membership() {
  const dispatch = useDispatch();
  const profile = useShop(({ member }) => member.memberProfile);
  // Serves both the first load and the pull to refresh, so both update the same stored profile.
  const getProfile = () => dispatch({ type: 'member/getMemberProfile' });
  const load = useLoad(getProfile);
  // Pending stands in only while the store has no profile; one from an earlier visit is shown at
  // once, even if the new request is still running or fails. The effect stores an empty object for
  // an empty answer, which passes this test, so the fields read below may be missing.
  if (!profile) return <Pending {...load} text="加载中" />;
  const { avatar, nickname, mobile, memberLevel, equityList } = profile;
  // With ?? a balance of 0 remains a number; || would turn it into the dashes.
  const point = numberOf(profile.point) ?? '--';
  // Refreshing calls the request directly, and the old profile stays on screen until a new one
  // replaces it in the store. An empty nickname falls back to the mobile number, hence || there.
  // The index passed as activeKey selects the panel to open on the privilege page, so equityList
  // must have the same order here as in that page's entry for the level.
  return (
    <PageScroll onRefresh={() => getProfile().catch(alreadyReported)}>
      <MemberCard>
        <View style={styles.person}>
          <Avatar uri={avatar} size={60} />
          <Text numberOfLines={1} style={styles.name}>
            {nickname || mobile}
          </Text>
          {memberLevel && (
            <View style={styles.level}>
              <Image source={{ uri: memberLevel.logo }} style={styles.levelLogo} />
              <Text style={styles.levelName}>{memberLevel.name}</Text>
            </View>
          )}
          <Pressable name={`积分，${point}`} link={linkTo('MemberPoint')} style={styles.points}>
            <Text style={styles.caption}>积分</Text>
            <Text kind="title" style={styles.figure}>
              {point}
            </Text>
          </Pressable>
        </View>
      </MemberCard>
      <View style={styles.privileges}>
        <Text role="heading" kind="section" style={styles.title}>
          我的特权
        </Text>
        <View style={styles.grid}>
          {equityList?.map(({ id, name, logo }, activeKey) => (
            <Pressable
              key={id}
              name={name}
              link={linkTo('MemberPrivilege', { activeKey })}
              tight
              style={styles.cell}
            >
              <Image source={{ uri: logo }} style={styles.icon} />
              <Text kind="note" numberOfLines={1}>
                {name}
              </Text>
            </Pressable>
          ))}
        </View>
      </View>
    </PageScroll>
  );
}

const styles = createStyles({
  person: { alignItems: 'center', paddingHorizontal: theme.space_xl },
  name: { marginTop: theme.space_md, fontSize: theme.font_size_headline, color: theme.white },
  level: { flexDirection: 'row', alignItems: 'center', gap: 6, marginTop: 2 },
  levelLogo: { width: 20, height: 20 },
  levelName: { color: theme.gold },
  points: { alignItems: 'center', marginTop: theme.space_lg, paddingHorizontal: theme.space_xl },
  caption: { fontSize: theme.font_size_caption, color: theme.white },
  figure: { color: theme.white },
  privileges: {
    marginHorizontal: theme.space_md,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
  },
  title: { padding: theme.space_md, ...getBorderStyle() },
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingVertical: theme.space_sm },
  cell: { width: cellWidth(4), alignItems: 'center', gap: 6, paddingVertical: 11 },
  icon: { width: 36, height: 36 },
});
