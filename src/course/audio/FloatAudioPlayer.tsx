import { useEffect } from 'react';
import { View } from 'react-native';
import { isWeb, popScreens, useDispatch, useNavigation, useShop } from '../../app/hub';
import { getCurrentScreen } from '../../app/navigation/state';
import type { ShopState } from '../../app/store/hooks';
import { Image, Pressable, Progress, Svg, Text, createStyles, safeBottom, theme } from '../../kit';
import { formatTime } from '../common/time';

/** These screens pause the sound. */
const silentRoutes = new Set(['LessonVideoPlay', 'Login']);

/** Whether the screen is a live room that has started, and so has a sound of its own. The mobile site plays none. */
const isLiveRoom = (state: ShopState, key: string) =>
  !isWeb && 'livePlv' in state && !!state.livePlv.liveDetails[key]?.viewModel.isStartLive;

/** The floating audio player, shown over all other screens. */
export default function FloatAudioPlayer() {
  const dispatch = useDispatch();
  const { dispatch: step, navigate } = useNavigation();
  const { course, playing, isPlaying, isVisible, isFold, isSilent, stepsBack } = useShop((state) => {
    const { lessonPlay, router } = state;
    const { routeName, key } = getCurrentScreen(router);
    const screenAt = router.routes.map((route) => route.routeName).lastIndexOf('LessonAudioPlay');
    return {
      course: lessonPlay.course,
      playing: lessonPlay.playing,
      isPlaying: lessonPlay.status === 'PLAYING',
      isVisible: lessonPlay.floatAudioVisible && routeName !== 'LessonAudioPlay',
      isFold: lessonPlay.floatAudioIsFold,
      isSilent: silentRoutes.has(routeName) || isLiveRoom(state, key),
      stepsBack: screenAt < 0 ? 0 : router.index - screenAt,
    };
  });
  const mustPause = isSilent && isPlaying && course?.type === 'audio';
  useEffect(() => {
    if (mustPause) void dispatch({ type: 'lessonPlay/pauseAudio' });
  }, [mustPause, dispatch]);
  if (!isVisible || isSilent || !course || !playing) return null;

  const fold = (floatAudioIsFold: boolean) =>
    dispatch({ type: 'lessonPlay/putData', payload: { floatAudioIsFold } });
  const open = () =>
    stepsBack ? step(popScreens(stepsBack)) : navigate('LessonAudioPlay', { itemId: course.itemId });
  const cover = (
    <Image source={{ uri: course.coverUrl || playing.coverUrl }} resizeMode="cover" style={styles.cover} />
  );
  const place = [styles.float, { marginBottom: safeBottom }];

  if (isFold)
    return (
      <Pressable
        role="button"
        name="展开播放器"
        tight
        onPress={() => fold(false)}
        style={[place, styles.folded]}
      >
        {cover}
      </Pressable>
    );
  return (
    <View style={[place, styles.unfolded]}>
      <Pressable
        role="button"
        name="关闭播放器"
        onPress={() => void dispatch({ type: 'lessonPlay/closeAudio' })}
        style={styles.button}
      >
        <Svg type="sousuowenzishanchu" size={18} color={theme.color_text_disabled} />
      </Pressable>
      <Pressable role="button" name={`正在播放：${playing.name}`} onPress={open} style={styles.lesson}>
        {cover}
        <View style={styles.words}>
          <Text numberOfLines={1}>{playing.name}</Text>
          <Position />
        </View>
      </Pressable>
      <Pressable
        role="button"
        name={isPlaying ? '暂停' : '播放'}
        onPress={() => void dispatch({ type: isPlaying ? 'lessonPlay/pauseAudio' : 'lessonPlay/playAudio' })}
      >
        <Svg type={isPlaying ? 'yinpinzanting' : 'yinpinbofang'} size={38} color={theme.brand_primary} />
      </Pressable>
      <Pressable role="button" name="收起播放器" onPress={() => fold(true)} style={styles.button}>
        <Svg type="yinpinxiaochuangshouqi" size={18} color={theme.gray} />
      </Pressable>
    </View>
  );
}

function Position() {
  const { currentPosition, endPosition } = useShop(({ lessonPlay }) => lessonPlay.positions);
  return (
    <>
      <Progress percent={Math.floor((100 * currentPosition) / endPosition)} style={styles.progress} />
      <Text kind="tiny" role="timer">{`${formatTime(currentPosition)}/${formatTime(endPosition)}`}</Text>
    </>
  );
}

const styles = createStyles({
  float: {
    position: 'absolute',
    bottom: 62,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: theme.white,
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.18)',
  },
  folded: {
    left: 0,
    width: 74,
    height: 64,
    paddingLeft: 14,
    borderTopRightRadius: 32,
    borderBottomRightRadius: 32,
  },
  unfolded: { left: 12, right: 12, height: 75, borderRadius: theme.radius_lg },
  cover: { width: 56, height: 56, borderRadius: 28 },
  button: { width: 38, height: 44, alignItems: 'center', justifyContent: 'center' },
  lesson: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, marginRight: 10 },
  words: { flex: 1, gap: 4 },
  progress: { height: 2 },
});
