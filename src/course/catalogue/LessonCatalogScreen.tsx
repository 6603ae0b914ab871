import { useCallback, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { Pending, linkTo, useRoute, useOnReturn } from '../../app/hub';
import { BasePage, Button, Image, ListView, Text, createStyles, theme, useShell } from '../../kit';
import { CourseLink } from '../common/CourseLink';
import { Header } from '../common/Header';
import { LessonRow, LessonSeparator } from '../common/LessonRow';
import { Duration, Tag, TypeIcon } from '../common/marks';
import { openLesson } from '../common/open-lesson';
import { NO_COURSE_TEXT, spinner } from '../common/placeholder';
import { usePlayInfo } from '../common/use-play-info';
import { useCanRefresh } from '../common/use-can-refresh';
import { useIsDownloaded } from '../downloads/use-downloads';
import type { Course, PlayLesson } from '../records';
import { collectAdd, collectCheck } from '../services';
import { lessonKey } from './PlayList';

/** A course with all its lessons and the user's progress. */
export default function LessonCatalogScreen() {
  const { itemId } = useRoute('LessonCatalog').params;
  const { course, lessons, pending } = usePlayInfo(itemId);
  const favorite = useFavorite(itemId);
  const renderRow = useCallback(
    (lesson: PlayLesson) => course && <Row course={course} lesson={lesson} />,
    [course],
  );
  return (
    <BasePage header={<Header course={course} {...favorite} />} worksOffline style={styles.page}>
      <Pending {...pending} placeholder={spinner} missingText={NO_COURSE_TEXT}>
        {course && (
          <ListView
            rows={lessons}
            keyOf={lessonKey}
            renderRow={renderRow}
            separator={<LessonSeparator />}
            label="章节"
            header={
              <View style={styles.top}>
                <LastViewed
                  course={course}
                  lesson={lessons.find(({ lessonId }) => lessonId === course.lastViewLessonId)}
                />
                <CourseLink course={course} />
              </View>
            }
          />
        )}
      </Pending>
    </BasePage>
  );
}

function useFavorite(itemId: string) {
  const { reportFailure } = useShell();
  const [isCollected, setCollected] = useState(false);
  const check = useCallback(
    () => void collectCheck(itemId).then(setCollected, reportFailure),
    [itemId, reportFailure],
  );
  useEffect(check, [check]);
  const canRefresh = useCanRefresh();
  useOnReturn(() => void (canRefresh && check()));
  // The request toggles the favourite, so a double tap would undo itself.
  const toggling = useRef<Promise<unknown>>(undefined);
  const onCollectClick = () => {
    toggling.current ??= collectAdd(itemId)
      .then(setCollected, reportFailure)
      .finally(() => (toggling.current = undefined));
  };
  return { isCollected, onCollectClick };
}

function LastViewed({
  course: { itemId, type, isPaid, coverUrl },
  lesson,
}: {
  course: Course;
  lesson?: PlayLesson;
}) {
  return (
    <View style={styles.last}>
      <Image source={{ uri: coverUrl }} resizeMode="cover" style={styles.cover} />
      <View style={styles.state}>
        <Text kind="heading" numberOfLines={2}>
          {isPaid ? (lesson?.name ?? '未学习') : '未购买'}
        </Text>
        {isPaid ? (
          <Button
            type="ghost"
            size="small"
            style={styles.button}
            onClick={() => openLesson(type, itemId, lesson?.lessonId)}
          >
            {lesson ? '进入学习' : '立即开始'}
          </Button>
        ) : (
          <Button type="ghost" size="small" style={styles.button} link={linkTo('Item', { itemId })}>
            立即购买
          </Button>
        )}
      </View>
    </View>
  );
}

function Row({ course, lesson }: { course: Course; lesson: PlayLesson }) {
  const isDownloaded = useIsDownloaded(lesson.videoId);
  const isLastViewed = lesson.lessonId === course.lastViewLessonId;
  return (
    <LessonRow
      number={lesson.sequenceId}
      name={lesson.name}
      tone={lesson.lastViewAt === lesson.duration ? 'done' : undefined}
      notes={[isLastViewed && '上次学到', isDownloaded && '已下载']}
      onPress={() => openLesson(course.type, course.itemId, lesson.lessonId)}
    >
      <TypeIcon type={course.type} />
      <Duration value={lesson.duration} />
      {isLastViewed && <Tag name="上次学到" isFilled />}
      {isDownloaded && <Tag type="downloaded" />}
    </LessonRow>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.fill_grey },
  top: { gap: 8, marginBottom: 1 },
  last: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16, backgroundColor: theme.white },
  cover: { width: 88, height: 88, borderRadius: 44 },
  state: { flex: 1, gap: 10 },
  button: { width: 100, height: 32, borderRadius: 16 },
});
