/*
 * Stacks a designed part, the calendar of the current month and the check-in rules on one
 * scrolling page. The rules are requested on mount and appear once the store has their content.
 * The signed days are only read from the store; while they are undefined, the calendar shows no
 * missed days.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Part, useDispatch, useRoute, useShop } from '../../app/hub';
import { BasePage, PageScroll, WebView, createStyles, rem, theme } from '../../kit';
import { Calendar } from './Calendar';

/** The month's check-ins, between a designed header and the rules. */
export default function MemberSignScreen({ designPartPath = '/activity/sign' }: { designPartPath?: string }) {
  const dispatch = useDispatch();
  // A route that leaves isPreview out counts as '1', so the part is then shown as a preview.
  const { isPreview = '1' } = useRoute('MemberSign').params;
  const { monthSignedList, signNote } = useShop(({ member }) => member);
  // The initializer runs once, so later renders share one date and the calendar stays on the day
  // the screen was opened.
  const [today] = useState(() => new Date());
  // void makes the effect return undefined; React would take a returned promise for a cleanup
  // function.
  useEffect(
    () => void dispatch({ type: 'member/getSignNote', payload: { signNotePath: 'signNote' } }),
    [dispatch],
  );
  return (
    <BasePage title="签到" style={styles.page}>
      <PageScroll>
        <View style={styles.head}>
          <Part
            name="DesignPart"
            path={designPartPath}
            isPreview={isPreview === '1'}
            heightBefore={rem(144)}
          />
        </View>
        <Calendar signedDays={monthSignedList} today={today} />
        {!!signNote.content && <WebView html={signNote.content} style={styles.note} />}
      </PageScroll>
    </BasePage>
  );
}

const styles = createStyles({
  page: { backgroundColor: theme.white },
  head: { minHeight: 120, backgroundColor: theme.fill_disabled },
  note: { paddingHorizontal: theme.space_xl, paddingBottom: theme.space_md },
});
