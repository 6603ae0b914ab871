import { useState } from 'react';
import { View } from 'react-native';
import {
  linkTo,
  openGoldUrlModal,
  showWallet,
  useEffectState,
  useNavigation,
  useOnReturn,
  useShop,
  virtualCurrency,
} from '../../app/hub';
import { NavLine, Svg, Text, createStyles, theme, type IconName, type Link } from '../../kit';
import { Panel } from '../Panel';

interface MeLinkItemProps {
  icon: IconName;
  children: string;
  extra?: string;
  link?: Link;
  onClick?(): void;
}

const MeLinkItem = ({ icon, children, extra, ...press }: MeLinkItemProps) => (
  <NavLine
    {...press}
    name={extra ? `${children}，${extra}` : children}
    extra={<Text style={styles.extra}>{extra}</Text>}
    navLineStyle={styles.row}
  >
    <View style={styles.label}>
      <Svg type={icon} size={24} color={theme.dark} />
      <Text style={styles.text}>{children}</Text>
    </View>
  </NavLine>
);

export function ChannelEntries() {
  const navigation = useNavigation();
  const { enableGoldCard, goldCardUrl } = useShop(({ common }) => common);
  const { failure } = useEffectState('common/getConfigApp');
  // Decided once for each visit, so that the entries don't move: a row without a place waits for the next one.
  const hasNoPlace = !!failure && enableGoldCard === undefined;
  const [isLeftOut, setLeftOut] = useState(hasNoPlace);
  useOnReturn(() => setLeftOut(hasNoPlace));
  return (
    <Panel>
      {!isLeftOut &&
        (enableGoldCard && goldCardUrl ? (
          <MeLinkItem icon="menpiao" onClick={() => openGoldUrlModal(navigation, goldCardUrl)}>
            我的门票
          </MeLinkItem>
        ) : (
          // Its place, until the switch has loaded.
          enableGoldCard === undefined && <View style={styles.row} />
        ))}
      {showWallet && <WalletEntry />}
      <MeLinkItem icon="wodexuexi" link={linkTo('MyLearning', { reloadBack: true })}>
        我的学习
      </MeLinkItem>
      <MeLinkItem icon="yigoushujix" link={linkTo('UserBooks')}>
        我的电子书
      </MeLinkItem>
    </Panel>
  );
}

function WalletEntry() {
  // Doesn't wait for the wallet model; the route's load fetches it.
  const balance = useShop((state) => ('wallet' in state ? state.wallet.balance : undefined));
  return (
    <MeLinkItem
      icon="qianbaox"
      extra={balance === undefined ? undefined : `${balance}\u00a0${virtualCurrency}`}
      link={linkTo('Wallet', { reloadBack: true })}
    >
      我的钱包
    </MeLinkItem>
  );
}

const styles = createStyles({
  row: { minHeight: 60 },
  label: { flexDirection: 'row', alignItems: 'center', gap: theme.space_md },
  text: { fontSize: theme.font_size_heading },
  extra: { color: theme.brand_primary },
});
