/*
 * Lists the user's invoice titles, with operations to edit, delete or make one the default. The
 * route sets the mode: `forSelect` makes the cards pressable, `orderId` directs the choice to that
 * order, and `supportVATInvoice` can bar VAT titles. The titles are read from the shared user
 * state, so the row operations just dispatch and keep no copy of their own.
 */
import { View } from 'react-native';
import type { InvoiceTitle } from '../../accounts/user-data/records';
import {
  Pending,
  linkTo,
  useDispatch,
  useEffectState,
  useNavigation,
  useReload,
  useRoute,
  useShop,
} from '../../app/hub';
import {
  ActivityIndicator,
  BasePage,
  BottomButton,
  Button,
  ListView,
  Notice,
  Pressable,
  Svg,
  Text,
  createStyles,
  theme,
} from '../../kit';
import type { IconName } from '../../kit';
import { Tip } from '../detail/blocks';
import invoiceEmpty from '../images/invoice-empty.png';
import { afterwards } from '../operations/confirm';
import { InvoiceCard } from './InvoiceCard';
import { KIND } from './particulars';

/** The user's invoice titles, to manage them or to choose one for the checkout or a finished order. */
export default function InvoicesScreen() {
  const dispatch = useDispatch();
  const { navigate, goBack } = useNavigation();
  const { forSelect, supportVATInvoice, orderId } = useRoute('Invoices').params;
  const titles = useShop(({ user }) => user.invoiceList);
  // Several effects share one `loading`, so the indicator at the bottom serves the list's load as
  // well as the operations.
  const { loading } = useEffectState([
    'user/getInvoiceInfo',
    'user/deleteInvoice',
    'user/setDefaultInvoice',
    'order/markupInvoice',
  ]);
  const reload = useReload();
  // Hands the restriction on, so that the form for a new title disables the VAT kind as well.
  const create = () => navigate('NewInvoices', { supportVATInvoice });
  // Compared with exactly 0: if the parameter is missing, VAT titles stay available.
  const refusesVat = supportVATInvoice === 0;

  // A choice ends in one of two ways. With an `orderId`, the title is dispatched for that order
  // and `goBack` is handed to `afterwards`. Without one, it is only put into the user state as
  // `selectedInvoice`, and the screen goes back without waiting.
  const onSelect = (invoice: InvoiceTitle) => {
    if (orderId)
      return afterwards(dispatch({ type: 'order/markupInvoice', payload: { orderId, invoice } }), goBack);
    dispatch({ type: 'user/putData', payload: { selectedInvoice: invoice } });
    return goBack();
  };
  // Leaving `onSelect` undefined makes the card a plain view when the titles are only being
  // managed.
  const renderOrderRow = (title: InvoiceTitle) => {
    // Both conditions are needed: when VAT is refused, an electronic title can still be chosen,
    // and a VAT title is gray only then.
    const isGray = refusesVat && title.invoiceKind === KIND.tax;
    return (
      <InvoiceCard title={title} isGray={isGray} onSelect={forSelect ? () => onSelect(title) : undefined}>
        <Operations title={title} isGray={isGray} />
      </InvoiceCard>
    );
  };
  const withoutTitles = (
    <Notice picture={invoiceEmpty} text="暂无发票信息">
      <Button type="primary" size="large" link={linkTo('NewInvoices')}>
        新建发票
      </Button>
    </Notice>
  );
  // Undefined titles, not yet loaded, draw nothing inside `Pending`; a loaded but empty list draws
  // the notice with its button.
  return (
    <BasePage title={forSelect ? '选择发票信息' : '发票信息'} handleRefresh={reload}>
      {refusesVat && <Tip>当前订单商品不能开具增值税专用发票</Tip>}
      <Pending effect="user/getInvoiceInfo" isEmpty={!titles?.length}>
        {titles &&
          (titles.length ? (
            <>
              <ListView
                label="发票信息"
                rows={titles}
                renderRow={renderOrderRow}
                contentStyle={styles.list}
              />
              <BottomButton onClick={create}>新建发票信息</BottomButton>
            </>
          ) : (
            withoutTitles
          ))}
      </Pending>
      <ActivityIndicator toast animating={loading} />
    </BasePage>
  );
}

/**
 * `isGray` only mutes colors here. A title that can't be chosen for the order can still be edited,
 * deleted or made the default.
 */
function Operations({ title, isGray }: { title: InvoiceTitle; isGray: boolean }) {
  const dispatch = useDispatch();
  const { navigate } = useNavigation();
  const { id, isDefault = false } = title;
  // The spoken name joins the caption and the title, so that a screen reader can tell one row's
  // `编辑` from the next row's.
  const action = (icon: IconName, caption: string, onPress: () => void) => (
    <Pressable role="button" name={`${caption}${title.title ?? ''}`} onPress={onPress} style={styles.action}>
      <Svg type={icon} size={16} color={theme.gray} />
      <Text kind="note">{caption}</Text>
    </Pressable>
  );
  // The default title is protected in this row: pressing its radio does nothing, and its delete
  // button is left out. Making another title the default is the way to free it.
  const markColor = isDefault ? theme.brand_primary : theme.gray;
  const caption = isDefault ? '默认' : '设为默认';
  return (
    <View style={styles.operations}>
      <Pressable
        role="radio"
        name={`${caption}，${title.title ?? ''}`}
        checked={isDefault}
        onPress={() => isDefault || dispatch({ type: 'user/setDefaultInvoice', payload: { id } })}
        style={[styles.action, styles.first]}
      >
        <Svg
          type={isDefault ? 'xuanze' : 'weixuanze'}
          size={18}
          color={isGray ? theme.color_text_disabled : markColor}
        />
        <Text kind="note" style={isGray && styles.gray}>
          {caption}
        </Text>
      </Pressable>
      {action('bianjismall', '编辑', () => navigate('NewInvoices', { invoice: title, isEdit: true }))}
      {!isDefault &&
        action('shanchusmall', '删除', () => dispatch({ type: 'user/deleteInvoice', payload: { id } }))}
    </View>
  );
}

/**
 * In `first`, the automatic right margin takes up the spare width and pushes the other operations
 * to the right edge.
 */
const styles = createStyles({
  list: { paddingBottom: theme.space_md },
  operations: {
    flexDirection: 'row',
    gap: theme.space_lg,
    marginHorizontal: theme.space_md,
    borderTopWidth: 1,
    borderColor: theme.color_border,
  },
  action: { height: 44, flexDirection: 'row', alignItems: 'center', gap: theme.space_xs },
  gray: { color: theme.color_text_disabled },
  first: { marginRight: 'auto' },
});
