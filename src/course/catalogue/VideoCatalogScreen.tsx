import { useCallback } from 'react';
import { CloseScreen, useDispatch, useNavigation, useShop } from '../../app/hub';
import { BasePage, Notice, createStyles, theme } from '../../kit';
import type { PlayListEntry } from '../records';
import { PlayList } from './PlayList';

/** The chapters of the video that plays on the screen below. */
export default function VideoCatalogScreen() {
  const { goBack } = useNavigation();
  const dispatch = useDispatch();
  const { course, playList } = useShop(({ lessonPlay }) => lessonPlay);
  const choose = useCallback(
    ({ lessonId }: PlayListEntry) => {
      goBack();
      void dispatch({ type: 'lessonPlay/setPlaying', payload: { lessonId } });
    },
    [goBack, dispatch],
  );
  if (!course) return <CloseScreen />;
  return (
    <BasePage title="目录" worksOffline style={styles.page}>
      {playList.length ? <PlayList onChoose={choose} /> : <Notice picture="missing" text="暂无目录" />}
    </BasePage>
  );
}

const styles = createStyles({ page: { backgroundColor: theme.white } });
