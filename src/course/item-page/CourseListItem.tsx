import { StyleSheet, View } from 'react-native';
import { timeOf } from '../../app/hub';
import type { Lesson } from '../../item/course/records';
import { Svg, createStyles, theme } from '../../kit';
import { LessonRow } from '../common/LessonRow';
import { Duration, Lock, Tag, trialName } from '../common/marks';

export type OnLessonPress = (lesson: Lesson & { notReachTime: boolean }) => void;

interface CourseListItemProps {
  itemData: Lesson;
  number: number;
  playStartAt?: number;
  onPress: OnLessonPress;
}

const isInFuture = (time: number | undefined) => timeOf(time) > Date.now();

export function CourseListItem({ itemData: lesson, number, playStartAt, onPress }: CourseListItemProps) {
  const { isPaid, isFree, watchProcess = 0 } = lesson;
  const isUnlocked = isPaid && !isInFuture(playStartAt);
  const type = lesson.fileType === 1 ? 'audio' : 'video';
  const trial = !isPaid && isFree && trialName(type);
  const lastViewed = isUnlocked && lesson.isLastView && '上次学到';
  const downloaded = isUnlocked && lesson.isDownload && '已下载';
  const locked = !isUnlocked && !isFree && '未解锁';
  return (
    <LessonRow
      number={number}
      name={lesson.name}
      tone={watchProcess > 0 ? 'done' : undefined}
      notes={[trial, lastViewed, downloaded, locked]}
      onPress={() => onPress({ ...lesson, notReachTime: isInFuture(playStartAt) })}
    >
      <ProgressBarNew progress={watchProcess} type={type} />
      <Duration value={lesson.duration} />
      {!!trial && <Tag name={trial} isPrimary />}
      {!!lastViewed && <Tag name={lastViewed} isFilled />}
      {!!downloaded && <Tag name={downloaded} />}
      {!!locked && <Lock />}
    </LessonRow>
  );
}

/** The lesson's audio or video icon, in a box that fills with the playback progress. */
const ProgressBarNew = ({ progress, type }: { progress: number; type: string }) => (
  <View style={[styles.box, progress > 0 && styles.begun]}>
    <Svg type={type === 'audio' ? 'yinpinzhongjian' : 'shipinzhongjian'} size={10} color={theme.red} />
    <View style={[StyleSheet.absoluteFill, styles.fill, { width: `${Math.min(progress, 1) * 100}%` }]} />
  </View>
);

const styles = createStyles({
  box: {
    width: 18,
    height: 14,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: theme.red,
    borderRadius: theme.radius_xs,
  },
  begun: { opacity: 0.6 },
  fill: { backgroundColor: theme.red, opacity: 0.5 },
});
