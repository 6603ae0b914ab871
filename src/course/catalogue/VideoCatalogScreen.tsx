import { useCallback } from 'react';
import { View } from 'react-native';
import { useDispatch, useNavigation, useShop } from '../../app/hub';
import { Header, Notice, createStyles, theme } from '../../kit';
import type { PlayListEntry } from '../records';
import { PlayList } from './PlayList';

/** The chapters of the video that plays on the screen below. */
export default function VideoCatalogScreen() {
  const { goBack } = useNavigation();
  const dispatch = useDispatch();
  const isEmpty = useShop(({ lessonPlay }) => !lessonPlay.playList.length);
  const choose = useCallback(
    ({ lessonId }: PlayListEntry) => {
      goBack();
      void dispatch({ type: 'lessonPlay/setPlaying', payload: { lessonId } });
    },
    [goBack, dispatch],
  );
  return (
    <View style={styles.page}>
      <Header title="目录" />
      {isEmpty ? <Notice picture="missing" text="暂无目录" /> : <PlayList onChoose={choose} />}
    </View>
  );
}

const styles = createStyles({ page: { flex: 1, backgroundColor: theme.white } });
