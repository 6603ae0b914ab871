import { useEffect, useState, type ReactNode } from 'react';
import {
  DynamicModules,
  ignoreFailure,
  Part,
  untilAnswered,
  useDispatch,
  useNavigation,
  useShop,
} from '../../app/hub';
import type { SearchType } from '../../app/common/records';
import { whenIdle } from '../../platform/idle';

const PRELOAD_DELAY_MS = 2000;

/** The hot word for a page's search box, and the search sheet that the box opens. */
export function useSearch(searchType: SearchType, resultParams: object = {}) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const hotword = useShop(({ common }) => common.hotSearch[searchType]?.defaultWord);
  const [visible, setVisible] = useState(false);
  useEffect(
    () => untilAnswered(() => dispatch({ type: 'common/getHotSearch', payload: { searchType } })),
    [dispatch, searchType],
  );

  // Preloads the sheet: mobile browsers open the keyboard only for a field that is focused during the tap.
  useEffect(() => {
    // If this fails, opening the sheet fetches it again.
    const preload = () => void DynamicModules.loadModule('SearchPopModal').catch(ignoreFailure);
    const timer = setTimeout(() => whenIdle(preload), PRELOAD_DELAY_MS);
    return () => clearTimeout(timer);
  }, []);

  const open = () => setVisible(true);
  const sheet: ReactNode = visible && (
    <Part
      name="SearchPopModal"
      visible
      searchType={searchType}
      q={hotword ?? ''}
      onClose={() => setVisible(false)}
      onSearchInputSubmit={(keyword) => {
        setVisible(false);
        navigate('Search', { keyword, ...resultParams });
      }}
    />
  );
  return { hotword, open, sheet };
}
