/*
 * Shows one form for both new and existing addresses. For an edit, the address is looked up by id
 * in the shopper's list, and the form appears once it is found. The text fields belong to
 * `PackForm`, while the region is picked in a popup and held in the form's own state; the two are
 * joined on submitting. The page goes back after the save has finished.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import type { ShippingAddress } from '../../accounts/user-data/records';
import { mobileRule, useDispatch, useNavigation, useRoute } from '../../app/hub';
import {
  ActivityIndicator,
  BasePage,
  FailedView,
  NavLine,
  NoPage,
  PackForm,
  Toast,
  createStyles,
  theme,
} from '../../kit';
import AddressPopup from '../region/AddressPopup';
import { shortLabel } from '../row-looks';
import {
  detailPattern,
  namePattern,
  pickedRegion,
  regionIds,
  regionNames,
  regionOf,
  type AddressField,
} from './form';
import { useAddresses } from './use-addresses';

/** Adds or edits an address. The route has only its id, so that no personal data appears in the URL. */
export default function AddAddressScreen() {
  // Any type other than 'edit' opens the empty form.
  const { type, addressId } = useRoute('AddAddress').params;
  return type === 'edit' ? (
    <BasePage title="编辑地址">
      <EditedAddress id={addressId} />
    </BasePage>
  ) : (
    <BasePage title="新建地址">
      <AddressForm />
    </BasePage>
  );
}

function EditedAddress({ id }: { id?: number }) {
  const { addresses, status, reload } = useAddresses();
  const address = addresses?.find((one) => one.id === id);
  // The address is tested before the status, so a form that is open stays open while the list
  // reloads. A missing or unknown id ends at `NoPage` once loading is over, and at a retry if
  // loading failed.
  if (address) return <AddressForm old={address} />;
  if (status === 'loading') return <ActivityIndicator toast />;
  return status === 'failed' ? <FailedView retry={reload} /> : <NoPage />;
}

function AddressForm({ old }: { old?: ShippingAddress }) {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  // `old` is read only on the first render; a later change of it would not replace what the
  // shopper has picked.
  const [region, setRegion] = useState(old && regionOf(old));
  const [isPicking, setPicking] = useState(false);
  // A stored phone number is sent back unchanged, even if the rule for new ones refuses it.
  const [keepsMobile, setKeepsMobile] = useState(!!old?.mobile);

  async function handleSubmit(values: Record<AddressField, string>) {
    // The region isn't one of the form's input fields, so their rules don't cover it and it is
    // checked here. Nothing is sent without a province.
    if (!region?.provinceId) return void Toast.info('请选择收货地址');
    // `region` is spread after `values`, so its fields win if names coincide. A new address has
    // the id ''.
    const addressInfo = { ...values, ...region, id: old?.id ?? ('' as const) };
    await dispatch({ type: 'user/postReceiverInfo', payload: { addressInfo, type: old ? 'put' : 'post' } });
    // Reached only if the dispatch resolves; if it rejects, the form stays with what was typed.
    goBack();
  }
  const pick = () => {
    // Puts the keyboard away so that it doesn't share the screen with the popup.
    Keyboard.dismiss();
    setPicking(true);
  };
  return (
    <>
      <PackForm<AddressField>
        submitText={old ? '完成' : '保存'}
        onSubmit={handleSubmit}
        packInputArray={[
          {
            name: 'receiveUserName',
            text: '收货人',
            content: 'name',
            value: old?.receiveUserName,
            rules: [{ required: true, pattern: namePattern }],
            errorTip: '请输入正确的收货人姓名',
          },
          {
            name: 'mobile',
            text: '联系方式',
            content: 'phone',
            value: old?.mobile,
            // Tracks whether the text still equals the stored number. Changing a digit brings
            // `mobileRule` back, and typing the old number again lifts it. An empty text never
            // counts as kept, and `required` applies in both cases.
            onchange: (text) => setKeepsMobile(!!text && text === old?.mobile),
            rules: [{ required: true, pattern: keepsMobile ? null : mobileRule }],
            errorTip: '请输入正确的联系方式',
          },
          {
            type: 'component',
            component: (
              <NavLine
                {...shortLabel}
                extra={region && regionNames(region)}
                onClick={pick}
                navLineStyle={styles.region}
              >
                所在地区
              </NavLine>
            ),
          },
          {
            name: 'detail',
            text: '详细地址',
            content: 'address',
            value: old?.detail,
            rules: [{ required: true, pattern: detailPattern }],
            errorTip: '详细地址为5-120个字符',
          },
          { name: 'postcode', text: '邮编', content: 'digits', value: old?.postcode },
        ]}
      />
      <AddressPopup
        visible={isPicking}
        maskClosable
        value={region && regionIds(region)}
        returnCityInfo={(names, ids) => {
          // The region changes only when the popup returns a choice; closing it leaves the former
          // region in place.
          setRegion(pickedRegion(names, ids));
          setPicking(false);
        }}
        onClose={() => setPicking(false)}
      />
    </>
  );
}

const styles = createStyles({
  region: { minHeight: 56, gap: theme.space_md, borderTopWidth: 1, borderTopColor: theme.border_color_base },
});
