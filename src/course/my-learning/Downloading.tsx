/*
 * Lists the unfinished downloads and lets the user start, pause or delete them, singly or as a
 * selection. The same start and pause functions serve the button in each Row and the actions of
 * the EditBar. Each of them first notes the current records and then calls the download manager. A
 * spinner shows until useDownloads returns other records than the noted ones, or until a time
 * limit ends the wait.
 */
import { useEffect, useMemo, useState } from 'react';
import { View } from 'react-native';
import {
  ActivityIndicator,
  Checkbox,
  ListView,
  Pressable,
  Text,
  createStyles,
  theme,
  useDialogs,
} from '../../kit';
import type { DownloadRecord } from '../../platform/database';
import { lessonKey } from '../catalogue/PlayList';
import { confirmDownload } from '../common/cellular';
import { lessonSeparator } from '../common/LessonRow';
import { Duration, TypeIcon } from '../common/marks';
import { getUnfinishedData, lessonDownloadManager, statusEnum, statusText } from '../downloads/manager';
import { sizeText } from '../downloads/sizes';
import { useDownloads } from '../downloads/use-downloads';
import { EditBar, NoCourses, SwipeRow, useSelection } from './parts';
import { Progress } from './Progress';

/**
 * Ends the spinner when a request leaves the records as they were.
 */
const ANSWER_TIMEOUT_MS = 8000;

export function Downloading() {
  // Kept whole beside the filtered list, because the spinner compares this very reference. That
  // works as long as getAllData returns the same object as this hook while nothing has changed.
  const all = useDownloads();
  const records = getUnfinishedData(all);

  // After a tap, the spinner shows until the records change.
  const [request, setRequest] = useState<{ before: typeof all }>();
  // A further tap makes a new request object, so the old timer is cleared and the full 8 seconds
  // start again. Unmounting clears it too.
  useEffect(() => {
    if (!request) return undefined;
    const timer = setTimeout(() => setRequest(undefined), ANSWER_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [request]);
  const dialogs = useDialogs();
  // Memoised so that the functions keep their identity while the records change, as progress would
  // otherwise rebuild them.
  const { actions, renderRow } = useMemo(() => {
    // Reads the records from the manager at the moment of the tap; a captured `all` would be out
    // of date inside the memo.
    const noteRequest = () => setRequest({ before: lessonDownloadManager.getAllData() });
    // Noting waits for confirmDownload to call back, so the spinner doesn't start on the tap
    // itself. It comes before the start, or a change made at once would already be in the snapshot
    // and the spinner would run to its limit.
    const start = (lessonIds: readonly number[]) =>
      confirmDownload(dialogs, (hasAgreed) => {
        noteRequest();
        void lessonDownloadManager.startDownloadByLessonIds(lessonIds, hasAgreed);
      });
    const pause = (lessonIds: readonly number[]) => {
      noteRequest();
      lessonDownloadManager.pauseDownloadByLessonIds(lessonIds);
    };
    // The keys of `actions` are the captions of the EditBar's buttons, in this order.
    return {
      actions: { 开始: start, 暂停: pause },
      renderRow: (record: DownloadRecord) => <Row {...{ record, start, pause }} />,
    };
  }, [dialogs]);

  // Stands below the hooks, which must run on each render.
  if (!records.length) return <NoCourses />;
  return (
    <>
      <ListView rows={records} renderRow={renderRow} separator={lessonSeparator} label="下载中" />
      <EditBar tab="downloading" allIds={records.map(lessonKey)} actions={actions} />
      <ActivityIndicator toast animating={request?.before === all} />
    </>
  );
}

/**
 * Both take lists, so a row passes its one id as an array.
 */
interface RowProps {
  record: DownloadRecord;
  start(lessonIds: readonly number[]): void;
  pause(lessonIds: readonly number[]): void;
}

function Row({ record, start, pause }: RowProps) {
  const { isEditing, has, toggle, remove } = useSelection('downloading');
  const { lessonId, lessonName, type, duration, status, size, progress } = record;
  // Only PROCESSING offers a pause; a record in another status, such as PAUSED, offers a start.
  const isRunning = status === statusEnum.PROCESSING;
  return (
    <SwipeRow onDelete={() => remove([lessonId])}>
      <View style={styles.row}>
        {isEditing && (
          <Checkbox name={lessonName} checked={has([lessonId])} onChange={() => toggle([lessonId])} />
        )}
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.name}>
            {lessonName}
          </Text>
          <View style={styles.marks}>
            <TypeIcon type={type} />
            <Duration value={duration} />
            <Text kind="note" style={[styles.status, status === statusEnum.PAUSED && styles.paused]}>
              {statusText(record)}
            </Text>
            <Text kind="note">{sizeText(size, progress)}</Text>
          </View>
        </View>
        <Pressable
          role="button"
          name={`${isRunning ? '暂停' : '开始'}下载${lessonName}`}
          onPress={() => (isRunning ? pause : start)([lessonId])}
        >
          <Progress progress={progress} type={isRunning ? 'pause' : 'play'} />
        </Pressable>
      </View>
    </SwipeRow>
  );
}

/**
 * In `marks` the status takes the free width and pushes the size text to the right end.
 */
const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, backgroundColor: theme.white },
  words: { flex: 1, gap: 4 },
  name: { fontSize: theme.font_size_heading },
  marks: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  status: { flex: 1 },
  paused: { color: theme.red },
});
