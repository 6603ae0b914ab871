import { View } from 'react-native';
import { CloseScreen, formatCdn, useShop } from '../../app/hub';
import { attribute, withPictures } from '../../base/html';
import {
  Avatar,
  BasePage,
  Notice,
  PageScroll,
  Text,
  WebView,
  createStyles,
  theme,
  useWindowWidth,
} from '../../kit';

const withFullWidthPictures = (html: string, width: number) =>
  withPictures(html, (address) => `<img width="100%" src="${attribute(formatCdn(address, 2 * width))}">`);

/** The manuscript of the current lesson. */
export default function LessonPresentationScreen() {
  const { course, playing } = useShop(({ lessonPlay: { course, playing } }) => ({ course, playing }));
  const width = useWindowWidth();
  if (!playing) return <CloseScreen />;
  return (
    <BasePage title="文稿" worksOffline style={styles.page}>
      {playing.article ? (
        <PageScroll key={playing.lessonId}>
          <View style={styles.text}>
            <Text kind="title" role="heading" numberOfLines={2}>
              {playing.name}
            </Text>
            <View style={styles.docent}>
              <Avatar uri={course?.docentImage} size={36} />
              <Text style={styles.name}>{course?.docentName}</Text>
            </View>
            <WebView html={withFullWidthPictures(playing.article, width)} bottom={0} />
          </View>
        </PageScroll>
      ) : (
        <Notice picture="missing" text="暂无文稿" />
      )}
    </BasePage>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
  text: { gap: 12, padding: 16, paddingBottom: 140 },
  docent: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
});
