/*
 * Draws the delivery address of the confirm page in two forms: a row among the content, and a
 * one-line strip that hangs above the bottom bar. The address id chooses the look of the row:
 * `NONE` gives a fixed address, another id a link to the address list, and no id a prompt to add
 * one. Both forms share the striped edge.
 */
import { View } from 'react-native';
import type { ShippingAddress } from '../../accounts/user-data/records';
import { linkTo } from '../../app/hub';
import { Pressable, Svg, Text, createStyles, theme } from '../../kit';
import { Card } from '../Card';
import { addressText, NONE } from './order';

interface AddressProps {
  address: Partial<ShippingAddress>;
}

/** The delivery address. A store's address can't be changed. */
export function PreOrderAddressSelector({ address }: AddressProps) {
  const { id, receiveUserName, mobile } = address;
  // Dropping the empty parts first means that a name or a number alone has no stray space beside
  // it.
  const receiver = [receiveUserName, mobile].filter(Boolean).join(' ');
  const words = (
    <>
      <Svg type={id ? 'dingdanyedizhi' : 'shouhuodizhi'} size={20} color={theme.color_primary} />
      <View style={styles.words}>
        <Text style={styles.receiver}>{id ? receiver : '请填写收货地址'}</Text>
        {!!id && <Text style={styles.place}>{addressText(address)}</Text>}
      </View>
    </>
  );
  // An address with the id `NONE` gets a plain view without link or arrow, so it can't be tapped.
  return (
    <Card>
      {id === NONE ? (
        <View style={styles.line}>{words}</View>
      ) : (
        <Pressable
          name={id ? `收货地址，${receiver}，${addressText(address)}` : '请填写收货地址'}
          link={
            id
              ? linkTo('Address', { from: 'addressSelect', reloadBack: true })
              : linkTo('AddAddress', { type: 'add', reloadBack: true })
          }
          feedback="shade"
          style={styles.line}
        >
          {words}
          <Svg type="arrowright" size={16} color={theme.gray} />
        </Pressable>
      )}
      <AirmailEdge />
    </Card>
  );
}

/** Shows the address above the bar with the button once its row has scrolled out of view. */
export const BottomAddress = ({ address }: AddressProps) => (
  <View style={styles.strip} aria-hidden>
    <AirmailEdge />
    <Text numberOfLines={1} style={styles.stripText}>
      {addressText(address)}
    </Text>
  </View>
);

/**
 * Fourteen stripes, of which the odd positions turn blue, so the two colours alternate with seven
 * each.
 */
const stripes = Array.from({ length: 14 }, (_, at) => at);

const AirmailEdge = () => (
  <View style={styles.edge}>
    {stripes.map((at) => (
      <View key={at} style={[styles.stripe, at % 2 === 1 && styles.blue]} />
    ))}
  </View>
);

/**
 * `strip` uses `bottom: '100%'` to sit on top of its parent without taking up room, and lets
 * touches through to the content it covers. In `stripe`, the scale makes up for the lean: a bar 20
 * wide shrinks to about 14.1, and a level cut through it at 45 degrees is 20 wide again.
 */
const styles = createStyles({
  line: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 74, padding: theme.space_md },
  words: { flex: 1, gap: 4 },
  receiver: { fontSize: theme.font_size_heading, fontWeight: '600' },
  place: { fontSize: theme.font_size_subhead, lineHeight: 18, color: theme.color_text_secondary },
  edge: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 3, overflow: 'hidden' },
  // Long bars that lean by a turn, of which the edge shows the middle: Android ignores `skewX`.
  stripe: {
    flex: 1,
    height: 40,
    backgroundColor: theme.color_primary,
    opacity: 0.55,
    transform: [{ rotate: '45deg' }, { scaleX: Math.SQRT1_2 }],
  },
  blue: { backgroundColor: theme.color_link },
  strip: {
    position: 'absolute',
    right: 0,
    bottom: '100%',
    left: 0,
    backgroundColor: theme.white,
    pointerEvents: 'none',
  },
  stripText: {
    paddingHorizontal: theme.space_md,
    fontSize: theme.font_size_caption,
    lineHeight: 31,
    color: theme.color_text_secondary,
  },
});
