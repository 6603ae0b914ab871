import { useCallback } from 'react';
import { useDispatch, useNavigation, useShop } from '../../app/hub';
import { BasePage, Notice, createStyles, theme } from '../../kit';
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
    <BasePage title="目录" worksOffline style={styles.page}>
      {isEmpty ? <Notice picture="missing" text="暂无目录" /> : <PlayList onChoose={choose} />}
    </BasePage>
  );
}

const styles = createStyles({ page: { backgroundColor: theme.white } });
