/*
 * Draws a list of shipping addresses, or whatever has to stand in for it. `AddressList` takes the
 * whole result of `useAddresses` and a function from the page that draws one row, so each page
 * keeps its own behaviour on a tap. `AddressWords` is the block of receiver, phone and place that
 * such a row can put inside itself. Rows are shown whenever there are some; the status decides
 * only when there are none.
 */
import type { ReactElement, ReactNode } from 'react';
import { View } from 'react-native';
import type { ShippingAddress } from '../../accounts/user-data/records';
import { linkTo } from '../../app/hub';
import { ActivityIndicator, Empty, FailedView, ListView, Text, createStyles, theme } from '../../kit';
import noAddress from './no-address.png';
import type { useAddresses } from './use-addresses';

interface AddressListProps {
  list: ReturnType<typeof useAddresses>;
  emptyText: string;
  renderRow(address: ShippingAddress): ReactElement;
}

export const newAddressLink = () => linkTo('AddAddress', { type: 'add' });

export function AddressList({ list: { addresses, status, reload }, emptyText, renderRow }: AddressListProps) {
  // Tested before the status, so known addresses stay on screen during a refetch or after a failed
  // one. A missing list and an empty one both fall through to the checks below.
  if (addresses?.length)
    return <ListView rows={addresses} renderRow={renderRow} contentStyle={styles.rows} />;
  if (status === 'loading') return <ActivityIndicator toast />;
  if (status === 'failed') return <FailedView retry={reload} />;
  // Reached only when a request has ended without failure and there is still no row.
  return (
    <Empty
      uri={noAddress}
      iconStyle={styles.picture}
      text={emptyText}
      button={{ text: '新建地址', link: newAddressLink() }}
    />
  );
}

interface AddressWordsProps {
  address: ShippingAddress;
  place: string;
  /** Shown after the phone number. */
  badge?: ReactNode;
}

export const AddressWords = ({ address, place, badge }: AddressWordsProps) => (
  <View style={styles.words}>
    <View style={styles.receiver}>
      <Text numberOfLines={1} style={styles.name}>
        {address.receiveUserName}
      </Text>
      <Text>{address.mobile}</Text>
      {badge}
    </View>
    <Text numberOfLines={3} style={styles.place}>
      {place}
    </Text>
  </View>
);

const styles = createStyles({
  rows: { paddingBottom: theme.space_md },
  picture: { width: 148, height: 148 },
  words: { flex: 1, gap: 6 },
  receiver: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flexShrink: 1, fontSize: theme.font_size_heading, fontWeight: '600' },
  place: { fontSize: theme.font_size_subhead, lineHeight: 19, color: theme.color_text_secondary },
});
