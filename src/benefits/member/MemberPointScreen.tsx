/*
 * Shows the member's balance on a card and, below it, a paged history of the changes. Points
 * drives both from getData, which fetches the pages of the history and, along with the first one,
 * the member info. The answers come back through the store, whose memberPoints are the rows of the
 * list. The two requests can fail separately, so the card has a retry of its own.
 */
import { View } from 'react-native';
import { WithUser } from '../../accounts';
import {
  formatDate,
  linkTo,
  numberOf,
  useDispatch,
  useEffectState,
  useReloadBack,
  useShop,
} from '../../app/hub';
import {
  BasePage,
  HeaderButton,
  Image,
  Pagination,
  RetryButton,
  Text,
  createStyles,
  getBorderStyle,
  gradient,
  theme,
  usePagedList,
  type PageRequest,
} from '../../kit';
import type { MemberPointRecord } from './records';

const RECORDS_PER_PAGE = 20;

/** The member's points and their history. */
export default function MemberPointScreen() {
  const rules = linkTo('ArticleWebView', { title: '积分规则', article: 'pointRule' });
  return (
    <BasePage
      title="我的积分"
      rightContent={<HeaderButton onPress={rules.open}>积分规则</HeaderButton>}
      style={styles.page}
    >
      <WithUser>
        <Points />
      </WithUser>
    </BasePage>
  );
}

function Points() {
  const dispatch = useDispatch();
  const { memberInfo, memberPoints } = useShop(({ member }) => member);
  // getData does not wait for the member info, so the card learns from here whether that request
  // is running or has failed.
  const infoLoad = useEffectState('member/getMemberInfo');
  // Stays undefined until the store holds a usable number, which the header tells apart from a
  // balance of 0.
  const point = numberOf(memberInfo.point);
  const getInfo = () => dispatch({ type: 'member/getMemberInfo' });
  // Only the history's promise is returned, so the list waits neither for the card nor for its
  // failure.
  function getData(payload: PageRequest) {
    // The member card reloads with the first page: on entry, on pull-to-refresh and on retry.
    if (payload.page === 'first') void getInfo();
    return dispatch({ type: 'member/getMemberPoints', payload });
  }
  const list = usePagedList({ dataList: memberPoints, getData }, {}, { pageSize: RECORDS_PER_PAGE });
  useReloadBack(list.reload);
  // The card's retry needs three things: the info failed, no earlier balance is there to show, and
  // the list has not failed itself. A known balance therefore stays visible when a later request
  // fails. Without one, a non-breaking space holds the height of the line during loading, and
  // dashes stand there otherwise.
  const header = (
    <>
      <View style={styles.card}>
        {!!memberInfo.levelLogo && <Image source={{ uri: memberInfo.levelLogo }} style={styles.logo} />}
        <Text style={styles.levelName}>{memberInfo.levelName}</Text>
        {/* The retry of the whole list loads the card, too. */}
        {infoLoad.failure && point === undefined && list.status !== 'failed' ? (
          <RetryButton retry={getInfo} />
        ) : (
          <View>
            <Text style={styles.caption}>积分</Text>
            <Text numberOfLines={1} style={styles.figure}>
              {point ?? (infoLoad.loading ? '\u00A0' : '--')}
            </Text>
          </View>
        )}
      </View>
      <Text role="heading" kind="title">
        积分明细
      </Text>
    </>
  );
  // The closing line waits for the status 'ready', so it does not claim the end of the history
  // while the list is in another state.
  return (
    <Pagination
      list={list}
      renderRow={renderRow}
      header={header}
      footer={
        list.status === 'ready' && (
          <Text kind="note" style={styles.end}>
            没有更多了
          </Text>
        )
      }
      emptyComponent={<Text style={styles.none}>暂无积分明细</Text>}
      contentContainerStyle={styles.content}
    />
  );
}

/**
 * The sign comes from type, not from the amount: with a changePoint of 20, type 1 gives "+ 20" and
 * type 2 gives "- 20". Type 0, or one that is missing or not numeric, leaves the sign out, as
 * Number() then yields 0 or NaN. The non-breaking space keeps sign and amount on one line.
 */
const renderRow = ({ type, pointDes, changePoint, createdAt }: MemberPointRecord) => (
  <View style={styles.row}>
    <View style={styles.line}>
      <Text kind="heading" numberOfLines={1} style={styles.reason}>
        {pointDes}
      </Text>
      <Text kind="price" style={styles.change}>
        {`${Number(type) ? (Number(type) === 1 ? '+' : '-') : ''}\u00A0${numberOf(changePoint) ?? '--'}`}
      </Text>
    </View>
    <Text kind="note">{formatDate(createdAt)}</Text>
  </View>
);

const brown = '#5C3F1B';
/**
 * The logo is 172 high in a card of 160 and starts 24 beyond its left edge, so the card's
 * overflow: 'hidden' crops it. The reason's limit of 60% leaves room for the amount beside it.
 */
const styles = createStyles({
  page: { backgroundColor: theme.white },
  content: { paddingHorizontal: 20 },
  card: {
    height: 160,
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    marginTop: theme.space_md,
    marginBottom: theme.space_xl,
    padding: theme.space_lg,
    borderRadius: 10,
    backgroundColor: theme.gold,
    ...gradient(`linear-gradient(120deg, #FCEFD0, ${theme.gold} 60%, #E9C27A)`),
    overflow: 'hidden',
  },
  logo: { position: 'absolute', top: 30, left: -24, width: 172, height: 172 },
  levelName: { fontSize: theme.font_size_subtitle, color: brown },
  caption: { fontSize: theme.font_size_caption, color: brown, textAlign: 'right' },
  figure: {
    maxWidth: 160,
    fontSize: 30,
    lineHeight: 36,
    fontWeight: '600',
    color: brown,
    textAlign: 'right',
  },
  row: { gap: 2, paddingVertical: 14, ...getBorderStyle() },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  reason: { maxWidth: '60%' },
  change: { fontSize: theme.font_size_headline },
  end: { marginVertical: theme.space_xl, textAlign: 'center' },
  none: { marginTop: 120, color: theme.color_text_caption, textAlign: 'center' },
});
