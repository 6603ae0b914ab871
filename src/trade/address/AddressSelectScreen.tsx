/*
 * Lets the shopper pick one address from a list, then returns to the page before. Rows come from
 * `useAddresses` through `AddressList`, and the choice travels back through the store as
 * `user.selectedAddress`, not as a route parameter. The header button opens the address book in
 * its choosing mode.
 */
import type { ShippingAddress } from '../../accounts/user-data/records';
import { linkTo, useDispatch, useNavigation, useShop } from '../../app/hub';
import { BasePage, Checkbox, HeaderButton, Pressable, PromotionTag, createStyles, theme } from '../../kit';
import { Card } from '../Card';
import { addressText } from '../checkout/order';
import { AddressList, AddressWords } from './AddressList';
import { useAddresses } from './use-addresses';

/** Selects another address when an order can't be shipped to the current one. */
export default function AddressSelectScreen() {
  const list = useAddresses();
  return (
    <BasePage
      title="选择地址"
      handleRefresh={list.reload}
      rightContent={<HeaderButton link={linkTo('Address', { from: 'addressSelect' })}>管理</HeaderButton>}
    >
      <AddressList
        list={list}
        emptyText="暂无收货地址"
        renderRow={(address) => <AddressChoice address={address} />}
      />
    </BasePage>
  );
}

function AddressChoice({ address }: { address: ShippingAddress }) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  // Compared by id, not by object, so the mark stays on the right row when a refetch brings new
  // address objects.
  const isChosen = useShop(({ user }) => user.selectedAddress.id === address.id);
  // The street is blanked in a copy made for display. `choose` still dispatches the untouched
  // address with its street.
  const place = addressText({ ...address, street: '' });
  const choose = () => {
    void dispatch({ type: 'user/setSelectAddress', payload: { addressItem: address } });
    goBack();
  };
  // The spoken name joins only parts that have a value: for an address that isn't the default,
  // `isDefault && …` yields a falsy part and `filter` drops it, leaving no stray comma.
  return (
    <Card>
      <Pressable
        role="radio"
        name={[address.receiveUserName, address.mobile, address.isDefault && '默认地址', place]
          .filter(Boolean)
          .join('，')}
        checked={isChosen}
        onPress={choose}
        feedback="shade"
        tight
        style={styles.choice}
      >
        <Checkbox checked={isChosen} />
        <AddressWords
          address={address}
          place={place}
          badge={address.isDefault && <PromotionTag>默认地址</PromotionTag>}
        />
      </Pressable>
    </Card>
  );
}

const styles = createStyles({
  choice: { flexDirection: 'row', alignItems: 'center', gap: theme.space_md, padding: theme.space_md },
});
