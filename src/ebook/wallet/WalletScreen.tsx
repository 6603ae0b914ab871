import { View } from 'react-native';
import { formatYuan, linkTo, useEffectState, useReload, useShop, virtualCurrency } from '../../app/hub';
import ArticleWebviewContent from '../../app/screens/article/ArticleWebviewContent';
import { useArticle } from '../../app/screens/article/use-article';
import {
  ActivityIndicator,
  BasePage,
  NavLine,
  PageScroll,
  Pressable,
  RetryButton,
  Svg,
  Text,
} from '../../kit';
import { createStyles, safeBottom, theme, useDelayedFlag, type IconName } from '../../kit';
import type { RechargeRule } from '../records';
import { iosOnly } from './ios-only';
import { useRecharge } from './use-recharge';

function WalletScreen() {
  const { balance, topupRuleList } = useShop(({ wallet }) => wallet);
  const balanceLoad = useEffectState('wallet/getBalance');
  const rulesLoad = useEffectState('wallet/getTopupRules');
  const topUp = useEffectState('wallet/topUp');
  // An old balance would sell coins to a shopper whose last top-up has arrived since.
  const shownBalance = balanceLoad.loading || balanceLoad.failure ? undefined : balance;
  const note = useArticle('rechargeBriefNote').data?.content;
  const recharge = useRecharge(shownBalance);
  const isWaiting = useDelayedFlag(balanceLoad.loading || rulesLoad.loading || topUp.loading);
  const reload = useReload();

  return (
    <BasePage title="我的钱包" handleRefresh={reload}>
      <PageScroll onRefresh={reload} contentStyle={{ paddingBottom: safeBottom }}>
        <View style={styles.card}>
          <View style={styles.line}>
            <Svg type="huawen" size={12} color={theme.white} />
            <Text style={styles.label}>{virtualCurrency}余额</Text>
            <Svg type="huawen" size={12} color={theme.white} />
          </View>
          <Text style={styles.balance}>{shownBalance ?? '--'}</Text>
        </View>
        <View style={styles.block}>
          <View style={[styles.line, styles.heading]}>
            <Text role="heading" kind="section">
              充值
            </Text>
            <Text kind="note">1元=100{virtualCurrency}</Text>
          </View>
          <View style={styles.rules}>
            {topupRuleList?.map((rule) => (
              <TopUpRule
                key={rule.id}
                rule={rule}
                disabled={shownBalance === undefined}
                onPress={() => recharge(rule)}
              />
            ))}
          </View>
          {!!(rulesLoad.failure || balanceLoad.failure) && <RetryButton retry={reload} />}
        </View>
        <View style={styles.block}>
          <LinkItem icon="chongzhijilux" text="充值记录" to="RechargeRecords" />
          <LinkItem icon="xiaofeijilux" text="消费记录" to="ExpenseRecords" />
        </View>
        <View style={styles.notes}>
          {!!note && <ArticleWebviewContent html={`<div style="font-size:13px">${note}</div>`} />}
          <Pressable
            name="充值帮助"
            link={linkTo('ArticleWebView', { title: '充值帮助', article: 'rechargeNote' })}
            style={styles.help}
          >
            <Text style={styles.red}>充值帮助</Text>
          </Pressable>
        </View>
      </PageScroll>
      {isWaiting && <ActivityIndicator toast />}
    </BasePage>
  );
}
export default iosOnly('我的钱包', WalletScreen);

interface TopUpRuleProps {
  rule: RechargeRule;
  disabled: boolean;
  onPress(): void;
}

function TopUpRule({ rule, disabled, onPress }: TopUpRuleProps) {
  const gift = Number(rule.donateAmount) ? `+赠${rule.donateAmount}` : '';
  const price = formatYuan(rule.rechargeMoney, 0);
  return (
    <View style={styles.cell}>
      <Pressable
        role="button"
        name={`${rule.rechargeAmount}${gift}${virtualCurrency}，${price}`}
        disabled={disabled}
        onPress={onPress}
        tight
        style={styles.rule}
      >
        <Text kind="display">{rule.rechargeAmount}</Text>
        <Text kind="note">
          {!!gift && (
            <Text kind="note" style={styles.red}>
              {gift}
            </Text>
          )}
          {virtualCurrency}
        </Text>
        <Text style={styles.price}>{price}</Text>
      </Pressable>
    </View>
  );
}

interface LinkItemProps {
  icon: IconName;
  text: string;
  to: 'RechargeRecords' | 'ExpenseRecords';
}

const LinkItem = ({ icon, text, to }: LinkItemProps) => (
  <NavLine name={text} link={linkTo(to, { reloadBack: true })} last={to === 'ExpenseRecords'}>
    <View style={styles.line}>
      <Svg type={icon} size={22} color={theme.dark} />
      <Text>{text}</Text>
    </View>
  </NavLine>
);

const styles = createStyles({
  card: {
    height: 132,
    alignItems: 'center',
    justifyContent: 'center',
    margin: theme.space_md,
    borderRadius: theme.radius_md,
    backgroundColor: theme.brand_primary,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: theme.space_sm },
  label: { color: theme.white },
  balance: { fontSize: 40, lineHeight: 56, fontWeight: '600', color: theme.white },
  block: {
    marginHorizontal: theme.space_md,
    marginBottom: theme.space_md,
    borderRadius: theme.radius_md,
    overflow: 'hidden',
    backgroundColor: theme.white,
  },
  heading: { paddingTop: theme.space_md, paddingHorizontal: theme.space_md },
  rules: { flexDirection: 'row', flexWrap: 'wrap', padding: 7 },
  cell: { width: '33.33%', padding: 5 },
  rule: {
    height: 106,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: theme.gainsboro,
    borderRadius: theme.radius_md,
  },
  price: {
    minWidth: 60,
    marginTop: theme.space_sm,
    borderRadius: 12,
    overflow: 'hidden',
    lineHeight: 24,
    textAlign: 'center',
    color: theme.color_price,
    backgroundColor: theme.primary_background,
  },
  red: { color: theme.color_primary },
  notes: { paddingHorizontal: theme.space_xl },
  help: { height: theme.touch_height, alignSelf: 'flex-start', justifyContent: 'center' },
});
