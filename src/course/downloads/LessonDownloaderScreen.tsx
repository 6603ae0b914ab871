import { useCallback, useEffect, useState } from 'react';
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
import type { DownloadRecord } from '../../platform/database';
import { lessonKey } from '../catalogue/PlayList';
import { confirmDownload } from '../common/cellular';
import { LessonRow, lessonSeparator } from '../common/LessonRow';
import { Duration, Tag, TextWithAngle, TypeIcon } from '../common/marks';
import { NO_COURSE_TEXT, spinner } from '../common/placeholder';
import { usePlayInfo } from '../common/use-play-info';
import type { Course, PlayLesson } from '../records';
import { BottomBar, hasAll, toggled } from './BottomBar';
import { lessonDownloadManager, statusEnum, statusText } from './manager';
import { freeSpaceText, sizeText } from './sizes';
import { useDownload, useDownloads, useHasUnfinished } from './use-downloads';

/** Lets the user pick lessons of one course to download. */
export default function LessonDownloaderScreen() {
  const { course, lessons, pending } = usePlayInfo(useRoute('LessonDownloader').params.itemId);
  const hasUnfinished = useHasUnfinished();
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

/** Whether a lesson can be chosen: it is neither on the device nor on its way. */
const canChoose = ({ defaultDownloadStream }: PlayLesson, record: DownloadRecord | undefined) =>
  !!defaultDownloadStream &&
  (!record || record.status === statusEnum.PAUSED || record.status === statusEnum.FAILURE);

function Choice({ course, lessons }: { course: Course; lessons: readonly PlayLesson[] }) {
  const { navigate } = useNavigation();
  const records = new Map(useDownloads().map((record) => [record.lessonId, record]));
  const [checkedLessonIds, setChecked] = useState<readonly number[]>([]);
  useOnReturn(() => setChecked([]));
  const [freeSpace, setFreeSpace] = useState<number>();
  // Downloads work without knowing the free space.
  useEffect(() => void lessonDownloadManager.getFreeSpace().then(setFreeSpace, ignoreFailure), []);

  const canCheck = (lesson: PlayLesson) => canChoose(lesson, records.get(lesson.lessonId));
  const canCheckIds = lessons.filter(canCheck).map(lessonKey);
  const chosen = lessons.filter((lesson) => canCheck(lesson) && checkedLessonIds.includes(lesson.lessonId));
  const dialogs = useDialogs();
  const download = () =>
    confirmDownload(dialogs, (hasAgreed) => {
      void lessonDownloadManager.addTasks(course, chosen, hasAgreed);
      navigate('MyLearning', { queryType: 'getLessonOfflineUnfinished' });
    });

  const renderRow = useCallback(
    (lesson: PlayLesson) => (
      <Row
        lesson={lesson}
        type={course.type}
        checked={checkedLessonIds.includes(lesson.lessonId)}
        onPress={() => setChecked(toggled(checkedLessonIds, [lesson.lessonId]))}
      />
    ),
    [course.type, checkedLessonIds, setChecked],
  );
  return (
    <>
      <ListView
        rows={lessons}
        keyOf={lessonKey}
        renderRow={renderRow}
        separator={lessonSeparator}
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

interface RowProps {
  lesson: PlayLesson;
  type: string;
  checked: boolean;
  onPress(): void;
}

function Row({ lesson, type, checked, onPress }: RowProps) {
  const { lessonId, sequenceId, name, duration, defaultDownloadStream: stream } = lesson;
  const record = useDownload(lessonId);
  const state = record && statusText(record);
  const disabled = !canChoose(lesson, record);
  return (
    <LessonRow
      number={sequenceId}
      name={name}
      notes={[state]}
      checked={checked}
      disabled={disabled}
      onPress={onPress}
      before={<Checkbox checked={checked} disabled={disabled} style={styles.box} />}
      after={<Text kind="note">{sizeText(stream?.size ?? 0, record?.progress ?? 0)}</Text>}
    >
      <TypeIcon type={type} />
      <Duration value={duration} />
      {!stream && <Tag name="资源错误" />}
      {!!state && <Tag name={state} isPrimary={record.status === statusEnum.PROCESSING} />}
    </LessonRow>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
  box: { alignSelf: 'flex-start' },
});
