import { View } from 'react-native';
import { linkTo } from '../../app/hub';
import { Pressable, Svg, Text, createStyles, theme } from '../../kit';
import type { Course } from '../records';

/** The course's name, linked to its item page. */
export const CourseLink = ({ course: { itemId, name } }: { course: Course }) => (
  <View style={styles.row}>
    <Text kind="title" numberOfLines={2} style={styles.title}>
      {name}
    </Text>
    <Pressable name="详情" link={linkTo('Item', { itemId })} style={styles.more}>
      <Text kind="note">详情</Text>
      <Svg type="rightx" size={12} color={theme.gray} />
    </Pressable>
  </View>
);

/** The "目录" heading, with a link to all lessons. */
export const DirectoryTitle = ({ total, link }: { total: number; link: ReturnType<typeof linkTo> }) => (
  <View style={[styles.row, styles.low]}>
    <Text kind="heading" role="heading" style={[styles.title, styles.bold]}>
      目录
    </Text>
    <Pressable name={`全${total}章节`} link={link} style={styles.more}>
      <Text kind="note">{`全${total}章节`}</Text>
      <Svg type="rightx" size={12} color={theme.gray} />
    </Pressable>
  </View>
);

const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, backgroundColor: theme.white },
  low: { paddingVertical: 0 },
  title: { flex: 1 },
  bold: { fontWeight: '600' },
  more: { flexDirection: 'row', alignItems: 'center', gap: 2, height: 44 },
});
