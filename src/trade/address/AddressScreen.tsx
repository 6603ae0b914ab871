/*
 * Shows the user's addresses as cards on which one can be edited, deleted or made the default.
 * `useAddresses` feeds both the list and the pull to refresh, and each `AddressCard` dispatches
 * its own changes to the store. The route's `from` parameter decides whether the text of a card is
 * also a button that selects the address and leaves the page. The button for a new address sits at
 * the bottom when there are rows; without rows, the empty view of `AddressList` offers the same
 * link.
 */
import { View } from 'react-native';
import type { ShippingAddress } from '../../accounts/user-data/records';
import { linkTo, useDispatch, useNavigation, useRoute } from '../../app/hub';
import {
  BasePage,
  BottomButton,
  Checkbox,
  DvaActivityIndicator,
  Pressable,
  Svg,
  Text,
  createStyles,
  theme,
  useDialogs,
} from '../../kit';
import { Card } from '../Card';
import { addressText } from '../checkout/order';
import { AddressList, AddressWords, newAddressLink } from './AddressList';
import { useAddresses } from './use-addresses';

/**
 * The effects during which the page shows its activity indicator. Selecting an address isn't among
 * them, so it runs without one.
 */
const changes = ['user/deleteAddress', 'user/setDefaultAddress'];

/** The address book. When opened from an order, a tap on an address also selects it. */
export default function AddressScreen() {
  // Only this exact value turns choosing on. With any other, the words of a card are a plain view
  // and a tap on them does nothing.
  const canChoose = useRoute('Address').params.from === 'addressSelect';
  const list = useAddresses();
  return (
    <BasePage title={canChoose ? '选择收货地址' : '管理收货地址'} handleRefresh={list.reload}>
      <AddressList
        list={list}
        emptyText="暂无地址信息"
        renderRow={(address) => <AddressCard {...{ address, canChoose }} />}
      />
      {!!list.addresses?.length && <BottomButton link={newAddressLink()}>新建地址</BottomButton>}
      <DvaActivityIndicator effectNames={changes} />
    </BasePage>
  );
}

function AddressCard({ address, canChoose }: { address: ShippingAddress; canChoose: boolean }) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const { confirm } = useDialogs();
  // A missing flag counts as not default. This also decides on the delete button: the default
  // address has none, so another must become the default before it can be deleted here.
  const { id, isDefault = false } = address;
  // Empty text instead of undefined, because both values go into template strings for screen
  // readers, which would otherwise read out "undefined".
  const receiveUserName = address.receiveUserName ?? '';
  const mobile = address.mobile ?? '';
  const select = () => void dispatch({ type: 'user/setSelectAddress', payload: { addressItem: address } });
  // Nothing is dispatched unless the dialog resolves to a truthy value. Only the id is sent.
  const askToRemove = async () => {
    if (await confirm('删除', '确定删除么?', '删除'))
      void dispatch({ type: 'user/deleteAddress', payload: { id } });
  };

  // Made once and used in both branches below, so the card looks the same whether or not it can be
  // tapped.
  const words = <AddressWords address={address} place={addressText(address)} />;
  const defaultText = isDefault ? '默认' : '设为默认';
  return (
    <Card>
      {canChoose ? (
        <Pressable
          role="button"
          name={`${receiveUserName}，${mobile}，${addressText(address)}`}
          onPress={() => {
            // The selection is dispatched before leaving, so a page that reads the selected
            // address has it coming when it is shown again. Going back doesn't wait for the
            // dispatch to finish.
            select();
            goBack();
          }}
          feedback="shade"
          tight
          style={styles.words}
        >
          {words}
        </Pressable>
      ) : (
        <View style={styles.words}>{words}</View>
      )}
      <View style={styles.operations}>
        <Pressable
          role="radio"
          name={`${defaultText}，${receiveUserName}`}
          checked={isDefault}
          onPress={() => {
            // Making an address the default also selects it, even when the page was opened only
            // for managing. Both dispatches start in this order without waiting for each other,
            // and unlike a tap on the words this one stays on the page.
            void dispatch({ type: 'user/setDefaultAddress', payload: { id } });
            select();
          }}
          style={[styles.operation, styles.first]}
        >
          <Checkbox checked={isDefault} />
          <Text style={styles.caption}>{defaultText}</Text>
        </Pressable>
        <Pressable
          name={`编辑，${receiveUserName}`}
          link={linkTo('AddAddress', { type: 'edit', addressId: id })}
          style={styles.operation}
        >
          <Svg type="bianjismall" size={16} color={theme.color_text_secondary} />
          <Text style={styles.caption}>编辑</Text>
        </Pressable>
        {!isDefault && (
          <Pressable
            role="button"
            name={`删除，${receiveUserName}`}
            onPress={askToRemove}
            style={styles.operation}
          >
            <Svg type="shanchusmall" size={16} color={theme.color_text_secondary} />
            <Text style={styles.caption}>删除</Text>
          </Pressable>
        )}
      </View>
    </Card>
  );
}

const styles = createStyles({
  words: { flexDirection: 'row', padding: theme.space_md },
  operations: {
    flexDirection: 'row',
    gap: 20,
    marginHorizontal: theme.space_md,
    borderTopWidth: 1,
    borderTopColor: theme.color_border,
  },
  operation: { flexDirection: 'row', alignItems: 'center', gap: theme.space_xs, height: theme.touch_height },
  first: { gap: 6, marginRight: 'auto' },
  caption: { fontSize: theme.font_size_subhead, color: theme.color_text_secondary },
});
