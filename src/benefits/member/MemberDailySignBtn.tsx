/*
 * Offers the daily check-in as a button, or hands its state and handler to a renderer. On mount
 * and shortly after midnight it dispatches the request for the month's signed days. A press makes
 * sure there is a user id, checks in if the store does not say it is done, and then goes to
 * MemberSign. Both paths get the id from ensureUserId, which asks for the user only when the store
 * has no id.
 */
import { useEffect, useEffectEvent, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { alreadyReported, useDispatch, useNavigation, useShop } from '../../app/hub';
import { Modal, Pressable, Svg, type IconName, useDialogs } from '../../kit';

interface SignStyles {
  wrap?: StyleProp<ViewStyle>;
  icon?: StyleProp<ViewStyle>;
}
interface MemberDailySignBtnProps {
  /**
   * Takes the place of the default button. iconType then has no effect, and styles are only passed
   * through.
   */
  renderer?(button: { styles?: SignStyles; handleSign(): void; isSigned: boolean }): ReactNode;
  styles?: SignStyles;
  iconType?: Record<'memberSigned' | 'memberUnSigned', IconName>;
}

/**
 * The refresh aims this far past midnight, so that a slightly early timer does not still ask on
 * the old day.
 */
const AFTER_MIDNIGHT_MS = 2000;
/** Timers pause while a phone sleeps, so the time to midnight is recomputed at this interval. */
const RECHECK_MS = 303_000;

/** Does the member's daily check-in, and opens the calendar. */
export default function MemberDailySignBtn({ renderer, styles, iconType }: MemberDailySignBtnProps) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const { isSigned, knownId } = useShop(({ member, user }) => ({
    isSigned: member.isSigned,
    knownId: user.userInfo.id,
  }));
  // The background refresh passes false and a press passes true. Both callers stop when no id
  // comes back.
  const ensureUserId = async (needLogin: boolean) =>
    knownId ??
    (await dispatch({ type: 'user/getUserInfo', payload: { needLogin } }).catch(alreadyReported))?.id;

  // The effect below runs once, with no dependencies; as an effect event, this still sees the
  // current knownId whenever the timer fires.
  const getSignedList = useEffectEvent(async () => {
    if (await ensureUserId(false)) void dispatch({ type: 'member/getMonthSignList' });
  });
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const arm = () => {
      // Hour 24 rolls over to the next day, so the target is 00:00:02. At 23:50:00 there are 602
      // seconds left, more than the limit of 305, so arm runs again after 303. Then 299 are left,
      // and that timer calls refresh.
      const left = new Date().setHours(24, 0, 0, AFTER_MIDNIGHT_MS) - Date.now();
      // The limit includes the margin for a reason: with 304 seconds left, another wait of 303
      // would end at 00:00:01, when hour 24 already means the following midnight, and this day's
      // refresh would be skipped.
      const isLast = left <= RECHECK_MS + AFTER_MIDNIGHT_MS;
      timer = setTimeout(isLast ? refresh : arm, isLast ? left : RECHECK_MS);
    };
    const refresh = () => {
      void getSignedList();
      arm();
    };
    refresh();
    // arm overwrites timer each time, so this clears the one that is pending.
    return () => clearTimeout(timer);
  }, []);

  const { open } = useDialogs();
  async function sign() {
    const userId = await ensureUserId(true);
    if (!userId) return;
    // The alert appears only if the check-in counted. The calendar opens either way, but a
    // rejected dispatch skips both and ends in handleSign's catch.
    if (!isSigned && (await dispatch({ type: 'member/dailySign', payload: { userId } })))
      open(() => Modal.alert('', '签到成功', [{ text: '确认' }]));
    navigate('MemberSign');
  }
  const handleSign = () => void sign().catch(alreadyReported);

  if (renderer) return renderer({ styles, handleSign, isSigned: !!isSigned });
  const state = isSigned ? 'memberSigned' : 'memberUnSigned';
  return (
    <Pressable role="button" name={isSigned ? '已签到' : '签到'} onPress={handleSign} style={styles?.wrap}>
      <Svg type={iconType?.[state] ?? state} size={28} style={styles?.icon} />
    </Pressable>
  );
}
