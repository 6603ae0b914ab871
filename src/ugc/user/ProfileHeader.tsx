import { View } from 'react-native';
import { linkTo } from '../../app/hub';
import { Avatar, IconButton, Pressable, Text, createStyles, theme, type Link } from '../../kit';
import { nameOf } from '../common/AuthorLink';
import type { ForumProfile } from '../records';

const COLLECTED_POSTS_TAB = 3;

export function ProfileHeader({ profile, isSelf }: { profile: ForumProfile; isSelf: boolean }) {
  return (
    <View style={styles.header}>
      <Avatar uri={profile.avatarUrl} size={72} />
      <View style={styles.words}>
        <Text kind="title" numberOfLines={1}>
          {nameOf(profile)}
        </Text>
        <Text kind="note" numberOfLines={isSelf ? 1 : 2}>
          {profile.brief || '这个人很懒什么简介都没写~'}
        </Text>
        {isSelf && (
          <View style={styles.counters}>
            <Counter label="评论" count={profile.remarkNum} link={linkTo('MyComment')} />
            <Counter
              label="收藏"
              count={profile.savedNum}
              link={linkTo('Collections', { defaultActiveKey: COLLECTED_POSTS_TAB })}
            />
          </View>
        )}
      </View>
      {isSelf && (
        <IconButton
          icon="rightx"
          name="个人信息"
          link={linkTo('InfoSetting')}
          size={12}
          color={theme.color_text_caption}
        />
      )}
    </View>
  );
}

const Counter = ({ label, count, link }: { label: string; count?: number; link: Link }) => (
  <Pressable name={`${label} ${count || 0}`} link={link}>
    <Text style={styles.label}>
      {`${label}  `}
      <Text style={styles.count}>{count || 0}</Text>
    </Text>
  </Pressable>
);

const styles = createStyles({
  header: {
    height: 100,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: theme.space_md,
    backgroundColor: theme.white,
  },
  words: { flex: 1, paddingHorizontal: theme.space_md, gap: 2 },
  counters: { flexDirection: 'row', gap: theme.space_xl, marginTop: 2 },
  label: { fontSize: theme.font_size_subhead, color: theme.color_text_secondary },
  count: { fontWeight: '600', color: theme.color_text_base },
});
