import { useCallback, useState } from 'react';
import { View } from 'react-native';
import { Pending, linkTo, useOnFocus, useOneAtATime, useRoute } from '../../app/hub';
import { BasePage, Button, Image, ListView, Text, createStyles, theme, useOnline, useShell } from '../../kit';
import { CourseLink } from '../common/CourseLink';
import { Header } from '../common/Header';
import { LessonRow, lessonSeparator } from '../common/LessonRow';
import { Duration, Tag, TypeIcon } from '../common/marks';
import { openLesson } from '../common/open-lesson';
import { NO_COURSE_TEXT, spinner } from '../common/placeholder';
import { usePlayInfo } from '../common/use-play-info';
import { useIsDownloaded } from '../downloads/use-downloads';
import type { Course, PlayLesson } from '../records';
import { collectCheck, setCollected } from '../services';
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
            separator={lessonSeparator}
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
  const isOnline = useOnline();
  const { oneAtATime } = useOneAtATime();
  const [isCollected, show] = useState<boolean>();
  // If the shopper has changed it meanwhile, that is newer than this response.
  const showUnchanged = (answer: boolean) => show((now) => (now === isCollected ? answer : now));
  useOnFocus(() => isOnline && collectCheck(itemId).then(showUnchanged, reportFailure));
  return {
    isCollected,
    onCollectClick: oneAtATime(() => setCollected(itemId, !isCollected).then(show)),
  };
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
