import { useEffect, useState } from 'react';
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
import { LessonSeparator } from '../common/LessonRow';
import { Duration, TypeIcon } from '../common/marks';
import { getUnfinishedData, lessonDownloadManager, statusEnum, statusText } from '../downloads/manager';
import { sizeText } from '../downloads/sizes';
import { useDownloads } from '../downloads/use-downloads';
import { EditBar, NoCourses, SwipeRow, useSelection } from './parts';
import { Progress } from './Progress';

const ANSWER_TIMEOUT_MS = 8000;

export function Downloading() {
  const all = useDownloads();
  const records = getUnfinishedData(all);
  const selection = useSelection('downloading', records.map(lessonKey));

  // After a tap, the spinner shows until the records change.
  const [request, setRequest] = useState<{ before: typeof all }>();
  useEffect(() => {
    if (!request) return undefined;
    const timer = setTimeout(() => setRequest(undefined), ANSWER_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [request]);
  const dialogs = useDialogs();
  const start = (lessonIds: readonly number[]) =>
    confirmDownload(dialogs, (hasAgreed) => {
      setRequest({ before: lessonDownloadManager.getAllData() });
      void lessonDownloadManager.startDownloadByLessonIds(lessonIds, hasAgreed);
    });
  const pause = (lessonIds: readonly number[]) => {
    setRequest({ before: all });
    lessonDownloadManager.pauseDownloadByLessonIds(lessonIds);
  };

  if (!records.length) return <NoCourses />;
  const renderRow = (record: DownloadRecord) => {
    const { lessonId, lessonName, type, duration, status, size, progress } = record;
    const isRunning = status === statusEnum.PROCESSING;
    return (
      <SwipeRow onDelete={() => selection.remove([lessonId])}>
        <View style={styles.row}>
          {selection.isEditing && (
            <Checkbox
              name={lessonName}
              checked={selection.has([lessonId])}
              onChange={() => selection.toggle([lessonId])}
            />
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
  };
  return (
    <>
      <ListView rows={records} renderRow={renderRow} separator={<LessonSeparator />} label="下载中" />
      <EditBar selection={selection} actions={{ 开始: start, 暂停: pause }} />
      <ActivityIndicator toast animating={request?.before === all} />
    </>
  );
}

const styles = createStyles({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, backgroundColor: theme.white },
  words: { flex: 1, gap: 4 },
  name: { fontSize: theme.font_size_heading },
  marks: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  status: { flex: 1 },
  paused: { color: theme.red },
});
