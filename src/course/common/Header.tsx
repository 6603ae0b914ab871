import { View } from 'react-native';
import {
  Part,
  defaultShareContent,
  getApiOrigin,
  isWeb,
  linkTo,
  useDispatch,
  useNavigation,
  useShop,
} from '../../app/hub';
import {
  HiddenHeading,
  IconButton,
  Pressable,
  Svg,
  Text,
  createStyles,
  statusBar,
  theme,
  useDialogs,
} from '../../kit';
import type { Course } from '../records';

const NAME_LENGTH = 10;
/** Waits for the alert to close. */
const BUY_DELAY_MS = 500;

const shareDataOf = ({ itemId, name, coverUrl, mainImage, advertise }: Course) => ({
  title: name,
  link: `${getApiOrigin()}/items/${itemId}?isShare=true`,
  imgUrl: coverUrl || mainImage,
  desc: advertise || defaultShareContent.desc || '亲爱的，快来看看这件正品好物吧!',
});

interface HeaderProps {
  /** Without a course, only the back button shows. */
  course: Course | undefined;
  showsName?: boolean;
  /** Undefined while unknown. */
  isCollected: boolean | undefined;
  onCollectClick(): void;
}

/** The header of a course's screens. */
export function Header({ course, showsName, isCollected, onCollectClick }: HeaderProps) {
  const { goBack, navigate } = useNavigation();
  const { confirm } = useDialogs();
  const download = async ({ itemId, isPaid }: Course) => {
    if (isPaid) return navigate('LessonDownloader', { itemId });
    if (await confirm('请加入学习或购买商品后下载', '', '购买'))
      setTimeout(() => navigate('Item', { itemId }), BUY_DELAY_MS);
    return undefined;
  };
  return (
    <View style={[styles.header, { paddingTop: statusBar }]}>
      <HiddenHeading>{course?.name ?? '课程'}</HiddenHeading>
      <IconButton icon="back" name="返回" onPress={goBack} />
      <View style={styles.middle}>{course && showsName && <CourseName course={course} />}</View>
      {course && (
        <IconButton
          icon={isCollected ? 'yishoucangMobile' : 'weishoucang'}
          name={isCollected ? '取消收藏' : '收藏'}
          onPress={onCollectClick}
          size={24}
        />
      )}
      {course && !isWeb && (
        <>
          <Part name="Share" shareData={shareDataOf(course)} itemId={course.itemId} style={styles.button} />
          <IconButton icon="xiazaikecheng" name="下载" onPress={() => download(course)} size={24} />
        </>
      )}
    </View>
  );
}

function CourseName({ course: { itemId, name, docentName, docentDisplay } }: { course: Course }) {
  const docent = docentName && [docentDisplay, docentName].filter(Boolean).join('：');
  return (
    <Pressable name={[name, docent].filter(Boolean).join('，')} link={linkTo('Item', { itemId })} tight>
      <View style={styles.title}>
        <Text numberOfLines={1} style={styles.name}>{`${name.slice(0, NAME_LENGTH)}...`}</Text>
        <Svg type="rightx" size={12} color={theme.gray} />
      </View>
      {!!docent && (
        <Text kind="tiny" numberOfLines={1}>
          {docent}
        </Text>
      )}
    </Pressable>
  );
}

/** The header for the course that is playing. */
export function LessonPlayHeader({ course }: Pick<HeaderProps, 'course'>) {
  const dispatch = useDispatch();
  const isCollected = useShop(({ lessonPlay }) => lessonPlay.isCollected);
  return (
    <Header
      course={course}
      showsName={course?.type === 'audio'}
      isCollected={isCollected}
      onCollectClick={() => void dispatch({ type: 'lessonPlay/collectToggle' })}
    />
  );
}

const styles = createStyles({
  header: { flexDirection: 'row', alignItems: 'center', paddingRight: 4, backgroundColor: theme.fill_grey },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  middle: { flex: 1, minWidth: 0 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  name: { flexShrink: 1, lineHeight: 18, fontWeight: '500' },
});
