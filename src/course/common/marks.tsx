// The small labels under a lesson's name.
import { View } from 'react-native';
import { PromotionTag, Svg, Text, createStyles, theme } from '../../kit';
import { useIsDownloaded } from '../downloads/use-downloads';
import type { Course, PlayLesson } from '../records';
import { formatTime } from './time';

const tagPresets = { downloading: '正在下载...', downloaded: '已下载' };

interface TagProps {
  name?: string;
  /** Selects a preset text, used when no name is given. */
  type?: keyof typeof tagPresets;
  isPrimary?: boolean;
  isFilled?: boolean;
}

export function Tag({ name, type, isPrimary, isFilled }: TagProps) {
  const color = isPrimary || isFilled ? theme.red : theme.color_text_caption;
  return (
    <PromotionTag
      tagStyle={[styles.tag, { borderColor: color }, isFilled && { backgroundColor: color }]}
      tagTextStyle={{ color: isFilled ? theme.white : color }}
    >
      {name || (type && tagPresets[type])}
    </PromotionTag>
  );
}

export const trialName = (type: string) => (type === 'video' ? '试看' : '试听');

/** "试听" or "试看" on a free lesson of a course that isn't owned, and "已下载". */
export function LessonTags({ course, lesson }: { course: Course; lesson: PlayLesson }) {
  const isDownloaded = useIsDownloaded(lesson.videoId);
  return (
    <>
      {!!lesson.isFree && !course.isPaid && <Tag name={trialName(course.type)} isPrimary />}
      {isDownloaded && <Tag type="downloaded" />}
    </>
  );
}

export const TypeIcon = ({ type }: { type: string }) => (
  <Svg type={type === 'video' ? 'shipinkebiaoqian' : 'yinpinkebiaoqian'} size={18} color={theme.red} />
);

export const Lock = () => <Svg type="suodingx" name="未解锁" size={16} color={theme.color_text_disabled} />;

/** Renders nothing unless the unit is seconds. */
export const Duration = ({ value = 0, unit = 'second' }: { value?: number; unit?: string }) =>
  unit === 'second' && <Text kind="note">{formatTime(value * 1000)}</Text>;

/** A text with a red dot that marks new content. */
export function TextWithAngle({
  text,
  angleVisible,
  isActive,
}: {
  text: string;
  angleVisible?: boolean;
  isActive?: boolean;
}) {
  return (
    <View style={styles.dotted}>
      <Text style={isActive && styles.active}>{text}</Text>
      {angleVisible && <View style={styles.dot} />}
    </View>
  );
}

const styles = createStyles({
  tag: { alignSelf: 'center' },
  dotted: { flexDirection: 'row' },
  active: { color: theme.red, fontWeight: '500' },
  dot: {
    position: 'absolute',
    top: 2,
    right: -6,
    width: 5,
    height: 5,
    borderRadius: 3,
    backgroundColor: theme.red,
  },
});
