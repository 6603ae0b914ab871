import { useEffect, useState } from 'react';
import { ignoreFailure, Pending, isWeb, linkTo, useNavigation, useOnReturn, useRoute } from '../../app/hub';
import {
  BasePage,
  Button,
  Checkbox,
  ListView,
  Notice,
  Pressable,
  Text,
  createStyles,
  theme,
  useDialogs,
} from '../../kit';
import { lessonKey } from '../catalogue/PlayList';
import { confirmDownload } from '../common/cellular';
import { LessonRow, LessonSeparator } from '../common/LessonRow';
import { Duration, Tag, TextWithAngle, TypeIcon } from '../common/marks';
import { NO_COURSE_TEXT, spinner } from '../common/placeholder';
import { usePlayInfo } from '../common/use-play-info';
import type { Course, PlayLesson } from '../records';
import { BottomBar, hasAll, toggled } from './BottomBar';
import { isFinished, lessonDownloadManager, statusEnum, statusText } from './manager';
import { freeSpaceText, sizeText } from './sizes';
import { useDownloads } from './use-downloads';

/** Lets the user pick lessons of one course to download. */
export default function LessonDownloaderScreen() {
  const { course, lessons, pending } = usePlayInfo(useRoute('LessonDownloader').params.itemId);
  const hasUnfinished = !useDownloads().every(isFinished);
  const queryType = hasUnfinished ? 'getLessonOfflineUnfinished' : 'getLessonOfflineFinished';
  return (
    <BasePage
      title="选择章节"
      rightContent={
        <Pressable name="已下载" link={linkTo('MyLearning', { queryType })}>
          <TextWithAngle text="已下载" angleVisible={hasUnfinished} />
        </Pressable>
      }
      worksOffline
      style={styles.page}
    >
      {!course && <Pending {...pending} placeholder={spinner} missingText={NO_COURSE_TEXT} />}
      {course && !course.isPaid && <Notice picture="missing" text="请加入学习或购买商品后下载" />}
      {course?.isPaid &&
        (isWeb ? (
          <Notice picture="missing" text="下载仅支持在App中使用" />
        ) : (
          <Choice course={course} lessons={lessons} />
        ))}
    </BasePage>
  );
}

function Choice({ course, lessons }: { course: Course; lessons: readonly PlayLesson[] }) {
  const { navigate } = useNavigation();
  const records = new Map(useDownloads().map((record) => [record.lessonId, record]));
  const [checkedLessonIds, setChecked] = useState<readonly number[]>([]);
  useOnReturn(() => setChecked([]));
  const [freeSpace, setFreeSpace] = useState<number>();
  // Downloads work without knowing the free space.
  useEffect(() => void lessonDownloadManager.getFreeSpace().then(setFreeSpace, ignoreFailure), []);

  const canCheck = ({ lessonId, defaultDownloadStream }: PlayLesson) => {
    const status = records.get(lessonId)?.status;
    return (
      !!defaultDownloadStream &&
      (status === undefined || status === statusEnum.PAUSED || status === statusEnum.FAILURE)
    );
  };
  const canCheckIds = lessons.filter(canCheck).map(lessonKey);
  const chosen = lessons.filter((lesson) => canCheck(lesson) && checkedLessonIds.includes(lesson.lessonId));
  const dialogs = useDialogs();
  const download = () =>
    confirmDownload(dialogs, (hasAgreed) => {
      void lessonDownloadManager.addTasks(course, chosen, hasAgreed);
      navigate('MyLearning', { queryType: 'getLessonOfflineUnfinished' });
    });

  const renderRow = (lesson: PlayLesson) => {
    const record = records.get(lesson.lessonId);
    const checked = checkedLessonIds.includes(lesson.lessonId);
    const state = record && statusText(record);
    return (
      <LessonRow
        number={lesson.sequenceId}
        name={lesson.name}
        notes={[state]}
        checked={checked}
        disabled={!canCheck(lesson)}
        onPress={() => setChecked(toggled(checkedLessonIds, [lesson.lessonId]))}
        before={<Checkbox checked={checked} disabled={!canCheck(lesson)} style={styles.box} />}
        after={
          <Text kind="note">{sizeText(lesson.defaultDownloadStream?.size ?? 0, record?.progress ?? 0)}</Text>
        }
      >
        <TypeIcon type={course.type} />
        <Duration value={lesson.duration} />
        {!lesson.defaultDownloadStream && <Tag name="资源错误" />}
        {!!state && <Tag name={state} isPrimary={record.status === statusEnum.PROCESSING} />}
      </LessonRow>
    );
  };
  return (
    <>
      <ListView
        rows={lessons}
        keyOf={lessonKey}
        renderRow={renderRow}
        separator={<LessonSeparator />}
        label="章节"
      />
      <BottomBar
        left={
          <>
            <Checkbox
              checked={hasAll(checkedLessonIds, canCheckIds)}
              disabled={!canCheckIds.length}
              onChange={(isOn) => setChecked(isOn ? canCheckIds : [])}
            >
              全选
            </Checkbox>
            <Text kind="note">{`可用空间${freeSpaceText(freeSpace)}`}</Text>
          </>
        }
      >
        <Button type="primary" disabled={!chosen.length} onClick={download}>
          确认下载
        </Button>
      </BottomBar>
    </>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
  box: { alignSelf: 'flex-start' },
});
