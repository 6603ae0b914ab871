/*
 * Collects a VAT title in two steps within one component. The company's values enter the draft
 * when the first step is submitted, the mailing values with each change. The parent owns the
 * draft, while the current step and the open popup are local state. The last submit joins both
 * halves through `vatTitle` and passes the result to `onSubmit`.
 */
import { useState, type SetStateAction } from 'react';
import { Keyboard } from 'react-native';
import type { InvoiceExtra } from '../../accounts/user-data/records';
import { Part } from '../../app/hub';
import { Button, NavLine, PackForm, Text, Toast, createStyles, theme } from '../../kit';
import { detailPattern, namePattern, pickedRegion, regionIds, regionNames, shortLabel } from '../../trade';
import { companyFields, isAddressTooLong, vatTitle, type Company } from './form';
import type { SaveTitle } from './NewInvoicesScreen';

/** The values entered on this visit. They survive changes of step and tab. */
export interface TaxDraft {
  company: Company;
  /**
   * Only the fields changed here; the others still come from `offered`.
   */
  mailing: Partial<InvoiceExtra>;
}

interface TaxContentProps {
  draft: TaxDraft;
  setDraft(change: SetStateAction<TaxDraft>): void;
  /** The default mailing address. */
  offered?: Partial<InvoiceExtra>;
  isEdit: boolean;
  onSubmit: SaveTitle;
}

/** The two-step form for a VAT title: the company, then the mailing address. */
export function TaxContent({ draft, setDraft, offered, isEdit, onSubmit }: TaxContentProps) {
  // Each mount begins at the company step, even if the draft already has mailing values.
  const [isMailingStep, setMailingStep] = useState(false);
  const [isPicking, setPicking] = useState(false);
  // Kept fields win one by one. If `offered` has a name and a city and only the name was changed,
  // the new name goes with the offered city. An `offered` that arrives late therefore fills just
  // the untouched fields. A field kept as an empty string stays empty.
  const mailing = { ...offered, ...draft.mailing } as InvoiceExtra;
  // Merges into the latest draft, so the company and the other mailing fields are preserved.
  const keep = (fields: Partial<InvoiceExtra>) =>
    setDraft((kept) => ({ ...kept, mailing: { ...kept.mailing, ...fields } }));

  const heading = (
    <Text role="heading" kind="section" style={styles.heading}>
      发票信息
    </Text>
  );
  // The forms of the two steps sit at the same place in the tree. Their different keys make React
  // mount a fresh one, instead of carrying one step's state into the other.
  if (!isMailingStep)
    return (
      <>
        {heading}
        <PackForm
          key="company"
          packInputArray={companyFields(true, draft.company)}
          submitText="下一步"
          onSubmit={(company) => {
            // Stored before the step changes, because the final submit reads the company from the
            // draft and not from a form.
            setDraft((kept) => ({ ...kept, company }));
            setMailingStep(true);
          }}
        />
      </>
    );

  const pick = () => {
    // Puts away a keyboard left open by a text field, so that it doesn't share the screen with the
    // region popup.
    Keyboard.dismiss();
    setPicking(true);
  };
  return (
    <>
      {heading}
      <PackForm
        key="mailing"
        submitText="保存发票信息"
        onSubmit={(values) => {
          // The region is picked in a popup and is not a named input, so it comes from `mailing`;
          // the form's own values are laid over it.
          const invoiceExtra = { ...mailing, ...values };
          // Tested on the merged record, since the region and the detailed address come from
          // different sources. If it is too long, nothing is sent and the step stays open.
          if (isAddressTooLong(invoiceExtra)) return Toast.info('寄件地址度不超过256字符');
          return onSubmit(vatTitle(draft.company, invoiceExtra));
        }}
        packInputArray={[
          {
            name: 'receiverName',
            text: '收票人姓名',
            content: 'name',
            value: mailing.receiverName,
            onchange: (receiverName) => keep({ receiverName }),
            hasRequiredMark: true,
            rules: [{ required: true, pattern: namePattern }],
            errorTip: '请输入正确的收货人姓名',
          },
          {
            name: 'receiverPhone',
            text: '收票人手机号',
            content: 'phone',
            value: isEdit ? mailing.receiverPhone : '',
            // The field is prefilled only when editing. For a new title it starts empty despite an
            // offered phone, and since it is required, the user has to enter one.
            onchange: (receiverPhone) => keep({ receiverPhone }),
            hasRequiredMark: true,
            rules: [{ required: true }],
            errorTip: '请输入正确的注册手机号',
          },
          {
            type: 'component',
            component: (
              <NavLine
                {...shortLabel}
                extra={regionNames(mailing)}
                onClick={pick}
                navLineStyle={styles.region}
              >
                所在地区
              </NavLine>
            ),
          },
          {
            name: 'addressDetail',
            text: '详细地址',
            content: 'address',
            value: mailing.addressDetail,
            onchange: (addressDetail) => keep({ addressDetail }),
            hasRequiredMark: true,
            rules: [{ required: true, pattern: detailPattern }],
            errorTip: '详细地址为5-120个字符',
          },
        ]}
      >
        <Button type="ghost" size="large" onClick={() => setMailingStep(false)}>
          上一步
        </Button>
      </PackForm>
      <Part
        name="AddressPopup"
        visible={isPicking}
        maskClosable
        itemCount={4}
        value={mailing.provinceId ? regionIds(mailing) : undefined}
        returnCityInfo={(names, ids) => {
          // The names and ids of the picked region are kept in one change, so the line's text and
          // the popup's selection stay in step.
          keep(pickedRegion(names, ids));
          setPicking(false);
        }}
        onClose={() => setPicking(false)}
      />
    </>
  );
}

const styles = createStyles({
  heading: { marginTop: theme.space_md, marginHorizontal: theme.space_xl },
  region: { minHeight: 56, borderTopWidth: 1, borderTopColor: theme.color_border },
});
