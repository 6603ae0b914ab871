import type { Footprint } from '../../accounts/user-data/records';
import { useDispatch, useShop, useReloadBack } from '../../app/hub';
import {
  BasePage,
  HeaderButton,
  Pagination,
  Text,
  createStyles,
  theme,
  usePagedList,
  useDialogs,
} from '../../kit';
import { dayHeading } from './days';
import { ItemRow } from './rows';

const drawVisit = (row: Footprint) => <Visit row={row} />;

export default function ViewHistoryScreen() {
  const dispatch = useDispatch();
  const { confirm } = useDialogs();
  const dataList = useShop(({ user }) => user.viewHistoryList);
  const list = usePagedList({
    dataList,
    getData: (params) => dispatch({ type: 'user/getViewHistoryInfo', payload: { params } }),
  });
  useReloadBack(list.reload);
  const clear = async () => {
    if (await confirm('提示', '确定清空?')) void dispatch({ type: 'user/clearViewHistory' });
  };
  return (
    <BasePage
      title="浏览记录"
      handleRefresh={list.restart}
      rightContent={
        <HeaderButton disabled={!list.rows.length} onPress={clear}>
          清空
        </HeaderButton>
      }
    >
      <Pagination list={list} renderRow={drawVisit} emptyText="暂无浏览记录" />
    </BasePage>
  );
}

function Visit({ row }: { row: Footprint }) {
  const dispatch = useDispatch();
  const { confirm } = useDialogs();
  const remove = async () => {
    if (await confirm('提示', '确定删除?'))
      void dispatch({ type: 'user/deleteViewHistory', payload: { id: row.id } });
  };
  return (
    <>
      {row.isFirstItemOfDay && (
        <Text role="heading" kind="note" style={styles.day}>
          {dayHeading(row)}
        </Text>
      )}
      <ItemRow row={row} onDelete={remove} />
    </>
  );
}

const styles = createStyles({ day: { paddingTop: theme.space_md, paddingHorizontal: theme.space_lg } });
