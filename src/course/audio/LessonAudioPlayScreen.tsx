import { useCallback, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import {
  Pending,
  useDispatch,
  useEffectState,
  useNavigation,
  useOnReturn,
  useRoute,
  useShop,
  useIsCurrentRoute,
} from '../../app/hub';
import { Modal, Text, Toast, createStyles, safeBottom, theme } from '../../kit';
import { PlayList } from '../catalogue/PlayList';
import { LessonPlayHeader } from '../common/Header';
import { LessonTags } from '../common/marks';
import { NO_COURSE_TEXT, spinner } from '../common/placeholder';
import { errorMsg } from '../messages';
import { isSameId } from '../player/play-list';
import type { Course, PlayListEntry } from '../records';
import { AudioControlBar } from './AudioControlBar';
import { Disc } from './Disc';
import { useCellularGuard } from './use-cellular-guard';

/** Shows the loaded audio course. Playback continues after the user leaves the screen. */
export default function LessonAudioPlayScreen() {
  const { itemId } = useRoute('LessonAudioPlay').params;
  const dispatch = useDispatch();
  const { loading, failure } = useEffectState('lessonPlay/query');
  const loaded = useShop(({ lessonPlay: { course } }) => (course?.type === 'audio' ? course : undefined));
  const course = loading && itemId && !isSameId(loaded?.itemId, itemId) ? undefined : loaded;
  useAddressOfLesson(!loading && !failure);
  useOnReturn(() => {
    // While the screen was covered, a video may have replaced the course, or the user may have bought it.
    const id = loaded?.itemId ?? itemId;
    if (id && !loaded?.isPaid)
      void dispatch({ type: 'lessonPlay/query', payload: { itemId: id, isReturn: true } });
  });
  return (
    <View style={[styles.page, { paddingBottom: safeBottom }]}>
      <LessonPlayHeader course={course} />
      <Pending loading={loading} failure={failure} placeholder={spinner} missingText={NO_COURSE_TEXT}>
        {course && <Player course={course} />}
      </Pending>
    </View>
  );
}

/** Keeps the current lesson's id in the URL, so that a reload resumes that lesson. */
function useAddressOfLesson(isSettled: boolean) {
  const { params } = useRoute('LessonAudioPlay');
  const { setParams } = useNavigation('LessonAudioPlay');
  const isCurrentRoute = useIsCurrentRoute();
  const { itemId, lessonId } = useShop(({ lessonPlay: { course, playing } }) => ({
    itemId: course?.itemId,
    lessonId: course?.type === 'audio' ? playing?.lessonId : undefined,
  }));
  const isBehind = isSettled && isCurrentRoute && !!lessonId && !isSameId(params.lessonId, lessonId);
  useLayoutEffect(() => {
    if (isBehind) setParams({ itemId, lessonId });
  }, [isBehind, itemId, lessonId, setParams]);
}

function Player({ course }: { course: Course }) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const { playing, isPlaying } = useShop(({ lessonPlay }) => ({
    playing: lessonPlay.playing,
    isPlaying: lessonPlay.status === 'PLAYING',
  }));
  const [catalogModalVisible, setCatalogModalVisible] = useState(false);
  const { play, choose } = useCellularGuard();

  const togglePlay = () => {
    if (!playing) setCatalogModalVisible(true);
    else if (isPlaying) void dispatch({ type: 'lessonPlay/pauseAudio' });
    else play();
  };
  const onModalItemClick = useCallback(
    (lesson: PlayListEntry) => {
      if (!lesson.playable)
        return Toast.info(
          course.isPaid && lesson.notReachTime
            ? errorMsg.not_reach_time
            : '该章节需要购买或加入我的学习后才播放',
        );
      setCatalogModalVisible(false);
      choose(lesson);
    },
    [course.isPaid, choose],
  );

  return (
    <>
      <View style={styles.card}>
        <Disc source={course.coverUrl || playing?.coverUrl} />
        <Text kind="title" numberOfLines={2} style={styles.name}>
          {playing?.name ?? '请在目录中选择章节'}
        </Text>
        <View style={styles.tags}>{playing && <LessonTags course={course} lesson={playing} />}</View>
      </View>
      <AudioControlBar
        isPlaying={isPlaying}
        onPlay={togglePlay}
        onArticle={playing?.article ? () => navigate('LessonPresentation') : undefined}
        onCatalog={() => setCatalogModalVisible(true)}
      />
      <Modal
        popup
        closable
        maskClosable
        title="目录"
        visible={catalogModalVisible}
        onClose={() => setCatalogModalVisible(false)}
        bodyStyle={styles.sheet}
      >
        <PlayList onChoose={onModalItemClick} />
      </Modal>
    </>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.fill_grey },
  card: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    margin: 12,
    padding: 16,
    borderRadius: theme.radius_md,
    backgroundColor: theme.white,
    overflow: 'hidden',
  },
  name: { marginTop: 28, textAlign: 'center' },
  tags: { flexDirection: 'row', gap: 6, height: 20, marginTop: 8 },
  sheet: { height: 470 },
});
