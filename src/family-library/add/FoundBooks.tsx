// Parts shared by the search results and the scan results.
import { useNavigation } from '../../app/hub';
import { Button, Notice } from '../../kit';
import { BOOK_SOURCE, type AddableItem } from '../records';
import { FamilyLibraryAddRow } from './AddRow';

export const keyOfFound = ({ itemId }: AddableItem) => itemId;
/**
 * No `closeModal` is passed, because these rows stand on a full screen. Scanned books get the
 * `search` source too.
 */
export const drawFound = (item: AddableItem) => (
  <FamilyLibraryAddRow item={item} source={BOOK_SOURCE.search} />
);

export function NothingFound() {
  // `replace` takes the empty result out of the history, so going back from the manual form skips
  // it.
  const { replace } = useNavigation();
  return (
    <Notice picture="nothingFound" text="抱歉，没有查询到此商品">
      <Button type="primary" size="large" onClick={() => replace('FamilyLibraryItemAdd')}>
        手动添加
      </Button>
    </Notice>
  );
}
