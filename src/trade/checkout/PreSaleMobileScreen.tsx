import { useDispatch, useNavigation } from '../../app/hub';
import { BasePage, PackForm } from '../../kit';

/** Edits the phone number that is notified when a presale's balance is due. */
export default function PreSaleMobileScreen() {
  const dispatch = useDispatch();
  const { goBack } = useNavigation();
  return (
    <BasePage title="修改手机号">
      <PackForm<'mobile'>
        packInputArray={[
          {
            name: 'mobile',
            text: '手机号',
            content: 'phone',
            rules: [{ required: true }],
            errorTip: '请输入正确的手机号',
          },
        ]}
        onSubmit={({ mobile }) => {
          dispatch({ type: 'cart/putData', payload: { preSaleNoticeMobile: mobile } });
          goBack();
        }}
      />
    </BasePage>
  );
}
