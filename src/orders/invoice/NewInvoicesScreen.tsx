/*
 * Creates an invoice title or edits an existing one. `TitleForm` holds the chosen kind, the VAT
 * draft and the address to suggest, and shows either the electronic form or the two-step VAT form.
 * Both hand a finished title to the same `handleSubmit`, which creates or updates. The VAT draft
 * is kept here because `TaxContent` unmounts when the other kind is chosen and would lose it.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import type { InvoiceExtra, InvoiceTitle, ShippingAddress } from '../../accounts/user-data/records';
import { alreadyReported, useDispatch, useNavigation, useRoute, useShop } from '../../app/hub';
import { BasePage, Checkbox, ChoiceBox, PackForm, Text, Toast, createStyles, theme } from '../../kit';
import { OrderBox } from '../cards/OrderItemMuster';
import { companyFields, companyOf, companyTitle, personalTitle, type Company } from './form';
import { KIND, TITLE_TYPE } from './particulars';
import { TaxContent, type TaxDraft } from './TaxContent';

export type SaveTitle = (title: Partial<InvoiceTitle>) => Promise<unknown>;

const kinds = [
  [KIND.electronic, '普通发票'],
  [KIND.tax, '增值税专用发票'],
] as const;

/**
 * Translates a shipping address into the invoice's field names: `detail` becomes `addressDetail`
 * and `receiveUserName` becomes `receiverName`. Fields that are missing stay undefined.
 */
function mailingOf(address: Partial<ShippingAddress>): Partial<InvoiceExtra> {
  const { provinceId, province, cityId, city, regionId, region, streetId, street } = address;
  // With `||`, an empty `phone` falls back to `mobile` too, not only a missing one.
  const receiver = { receiverName: address.receiveUserName, receiverPhone: address.phone || address.mobile };
  return {
    provinceId,
    province,
    cityId,
    city,
    regionId,
    region,
    streetId,
    street,
    ...receiver,
    addressDetail: address.detail,
  };
}

export default function NewInvoicesScreen() {
  const { close } = useNavigation();
  const { invoice, isEdit } = useRoute('NewInvoices').params;
  // A page reload loses the `invoice` parameter, so go back to the list.
  const isLost = isEdit && !invoice;
  // Closing is a side effect and has to wait until after the render. `void` keeps the effect from
  // returning a value that React would take for a cleanup function.
  useEffect(() => void (isLost && close()), [isLost, close]);
  // Nothing is drawn until the screen closes; `TitleForm` without an `invoice` would appear as a
  // form for a new title.
  return isLost ? null : <TitleForm />;
}

/** Creates an invoice title, or changes one; its kind can't be changed. */
function TitleForm() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  const { invoice, supportVATInvoice } = useRoute('NewInvoices').params;
  // A new title starts as electronic, an edited one as its own kind.
  const [kind, setKind] = useState<number>(invoice?.invoiceKind ?? KIND.electronic);
  // `mailing` starts empty even when editing: it holds only what is entered, and `TaxContent` lays
  // it over `offered`.
  const [draft, setDraft] = useState<TaxDraft>({ company: companyOf(invoice), mailing: {} });

  // Until this visit's response arrives, the model may hold the address of a previously edited title.
  const defaultAddressInfo = useShop(({ user }) => user.defaultAddressInfo);
  // Becomes true only when the request succeeds. After a failure the title's own address, if there
  // is one, remains the suggestion.
  const [hasAddress, setHasAddress] = useState(false);
  useEffect(() => {
    dispatch({ type: 'user/getDefaultReceiverAddress', payload: { editInvoice: invoice } }).then(
      () => setHasAddress(true),
      alreadyReported,
    );
  }, [dispatch, invoice]);
  // Before the response, an edited title offers its own address and a new one offers nothing.
  // Afterwards the address from the state replaces either.
  const offered = hasAddress ? mailingOf(defaultAddressInfo) : invoice?.invoiceExtra;

  // If the dispatch rejects, the message and the return are skipped and the rejection goes to the
  // caller, so the form stays open.
  const handleSubmit: SaveTitle = async (title) => {
    // The presence of `invoice` decides between update and create, not `isEdit`. The id is spread
    // last, so it holds whatever the form supplies.
    await (invoice
      ? dispatch({ type: 'user/putInvoiceInfo', payload: { form: { ...title, id: invoice.id } } })
      : dispatch({ type: 'user/postInvoiceInfo', payload: { form: title } }));
    Toast.info(invoice ? '保存成功' : '创建成功');
    goBack();
  };
  // While creating, only the VAT choice can be disabled, and only by a `supportVATInvoice` of
  // exactly 0. While editing, that parameter plays no part.
  return (
    <BasePage title={invoice ? '编辑发票' : '新建发票'}>
      <View role="radiogroup" aria-label="发票类型" style={styles.kinds}>
        {kinds.map(([value, name]) => (
          <ChoiceBox
            key={value}
            name={name}
            checked={value === kind}
            disabled={invoice ? value !== kind : value === KIND.tax && supportVATInvoice === 0}
            onChoose={() => setKind(value)}
            style={styles.kind}
          >
            {name}
          </ChoiceBox>
        ))}
      </View>
      {kind === KIND.electronic && (
        <ElectronicContent
          titleType={invoice?.invoiceType}
          company={companyOf(invoice)}
          onSubmit={handleSubmit}
        />
      )}
      {kind === KIND.tax && (
        <TaxContent {...{ draft, setDraft, offered }} isEdit={!!invoice} onSubmit={handleSubmit} />
      )}
    </BasePage>
  );
}

interface ElectronicContentProps {
  titleType?: number;
  company: Company;
  onSubmit: SaveTitle;
}

/**
 * The form's key changes with the choice, so switching between person and company remounts it and
 * drops what was typed. A person needs no fields: the input list is empty, and submitting sends
 * the fixed `personalTitle`.
 */
function ElectronicContent({ titleType, company, onSubmit }: ElectronicContentProps) {
  // A new title has no type yet and therefore starts as personal.
  const [isCompany, setCompany] = useState(titleType === TITLE_TYPE.company);
  return (
    <>
      <OrderBox style={styles.titleType}>
        <Text style={styles.label}>发票抬头</Text>
        <Checkbox checked={!isCompany} onChange={() => setCompany(false)}>
          个人
        </Checkbox>
        <Checkbox checked={isCompany} onChange={() => setCompany(true)}>
          公司
        </Checkbox>
      </OrderBox>
      <PackForm
        key={String(isCompany)}
        packInputArray={isCompany ? companyFields(false, company) : []}
        submitText="保存发票信息"
        onSubmit={(values) => onSubmit(isCompany ? companyTitle(values) : personalTitle)}
      />
    </>
  );
}

const styles = createStyles({
  kinds: { flexDirection: 'row', gap: theme.space_md, padding: theme.space_md, backgroundColor: theme.white },
  kind: { flex: 1 },
  titleType: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space_xl,
    paddingHorizontal: theme.space_md,
  },
  label: { flex: 1, fontSize: theme.list_item_font_size_content },
});
