import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { StatusBar, View, useWindowDimensions } from 'react-native';
import {
  Pending,
  useBackKey,
  useDispatch,
  useEffectState,
  useFullScreen,
  useIsFocused,
  useNavigation,
  useOnReturn,
  useRoute,
  useShop,
  useIsCurrentRoute,
} from '../../app/hub';
import { createStyles, theme, useWindowWidth } from '../../kit';
import { CourseLink } from '../common/CourseLink';
import { LessonPlayHeader } from '../common/Header';
import { NO_COURSE_TEXT, spinner } from '../common/placeholder';
import { useGuide } from '../common/use-guide';
import { isSameId } from '../player/play-list';
import type { Course } from '../records';
import { AliyunVideoPlayer, type VideoPlayerHandle } from './AliyunVideoPlayer';
import { FloatLayer } from './FloatLayer';
import { Guide } from './Guide';
import { LessonCards } from './LessonCards';
import { MS_OF_SYNC_INTERVAL, useVideoLesson } from './use-video-lesson';

export default function LessonVideoPlayScreen() {
  const { itemId, lessonId: firstLessonId } = useRoute('LessonVideoPlay').params;
  const dispatch = useDispatch();
  const isCurrentRoute = useIsCurrentRoute();
  const { loading, failure } = useEffectState('lessonPlay/query');
  const { course, playingId } = useShop(({ lessonPlay: { course, playing } }) => ({
    course: course?.type === 'video' && isSameId(course.itemId, itemId) ? course : undefined,
    playingId: playing?.lessonId,
  }));

  const lessonId = useRef(Number(firstLessonId) || undefined);
  // Not the route's load, which would start the URL's lesson instead of the last played one.
  const load = () => dispatch({ type: 'lessonPlay/query', payload: { itemId, lessonId: lessonId.current } });
  const reload = useEffectEvent(() => void load());
  const wasLoaded = useRef(false);
  const isLoaded = !!course;
  useLayoutEffect(() => {
    if (!isCurrentRoute) return;
    if (isLoaded) lessonId.current = playingId;
    // Another course replaced or cleared this one while the screen was covered.
    else if (wasLoaded.current) reload();
    wasLoaded.current = isLoaded;
  }, [isCurrentRoute, isLoaded, playingId]);
  useEffect(() => () => void dispatch({ type: 'lessonPlay/clear', payload: { itemId } }), [dispatch, itemId]);
  useOnReturn(() => {
    // The user may have bought the course in the meantime.
    if (course && !course.isPaid)
      void dispatch({ type: 'lessonPlay/query', payload: { itemId, isReturn: true } });
  });

  if (course) return <VideoCourse course={course} />;
  return (
    <View style={styles.page}>
      <LessonPlayHeader course={undefined} />
      <Pending
        loading={loading}
        failure={failure}
        retry={load}
        placeholder={spinner}
        missingText={NO_COURSE_TEXT}
      />
    </View>
  );
}

function VideoCourse({ course }: { course: Course }) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const { isOfflineMode, isScreenLock } = useShop(({ lessonPlay: { isOfflineMode, isScreenLock } }) => ({
    isOfflineMode,
    isScreenLock,
  }));
  const player = useRef<VideoPlayerHandle>(null);
  const [inFullscreen, setInFullscreen] = useState(false);
  useFullScreen(inFullscreen);
  const isFocused = useIsFocused();
  const pageGuide = useGuide('isVideoPageGuideViewed');
  const playerGuide = useGuide('isVideoGuideViewed');
  const isOnGuide = !isOfflineMode && !inFullscreen && !pageGuide.isViewed;
  const { lesson, next, layer, proceed, cancelNext, events } = useVideoLesson(player, course, isOnGuide);

  const { width, height } = useWindowDimensions();
  const isLandscape = width > height;
  const inlineHeight = (useWindowWidth() * 9) / 16;
  useEffect(() => player.current?.setVideoViewFullScreen(isLandscape), [isLandscape]);
  const exitFullScreen = () => player.current?.exitFullScreen();
  useBackKey(() => {
    if (inFullscreen && !isScreenLock) exitFullScreen();
    return inFullscreen;
  });

  const guide = inFullscreen && !isOfflineMode && playerGuide.isViewed === false && (
    <Guide kind="player" onFinish={playerGuide.finish} />
  );
  const float = layer && (
    <FloatLayer
      layer={layer}
      lessonName={lesson?.name}
      nextName={next?.name}
      onProceed={proceed}
      onCancelNext={cancelNext}
      onExitFullScreen={inFullscreen ? exitFullScreen : undefined}
    />
  );
  return (
    <View style={styles.page}>
      {inFullscreen ? <StatusBar hidden={isFocused} /> : <LessonPlayHeader course={course} />}
      <View style={[styles.screen, inFullscreen ? styles.full : { height: inlineHeight }]}>
        <AliyunVideoPlayer
          ref={player}
          autoPlay={false}
          msOfProgressInterval={MS_OF_SYNC_INTERVAL}
          videoTitle={lesson?.name}
          floatVisible={!!(guide || float)}
          renderFloatView={() => guide || float}
          {...events}
          onBackClick={goBack}
          onFullScreenChanged={setInFullscreen}
          onScreenLock={(isLocked) =>
            dispatch({ type: 'lessonPlay/putData', payload: { isScreenLock: isLocked } })
          }
        />
      </View>
      {!inFullscreen && !isOfflineMode && (
        <>
          <CourseLink course={course} />
          <LessonCards course={course} onChoose={cancelNext} />
        </>
      )}
      {isOnGuide && pageGuide.isViewed === false && <Guide kind="page" onFinish={pageGuide.finish} />}
    </View>
  );
}

const styles = createStyles({
  page: { flex: 1, backgroundColor: theme.fill_grey },
  screen: { backgroundColor: theme.black },
  full: { flex: 1 },
});
