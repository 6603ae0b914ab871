/*
 * Shows a wheel picker in place and three pickers in bottom popups. Buttons set which popup is
 * open, the picker reports its answer through a callback, and notify closes the popup and shows
 * the answer as a toast.
 */
import { useState } from 'react';
import { Button } from '../controls/Button';
import { Modal } from '../dialogs/Modal';
import { Toast } from '../dialogs/Toast';
import { DatePopup } from '../pickers/DatePopup';
import { GenderPopup, genders } from '../pickers/GenderPopup';
import { PickerView } from '../pickers/PickerView';
import { SelectorPicker } from '../pickers/SelectorPicker';
import { Chapter, Line, Exhibit } from './Exhibit';

/**
 * The value of an option is its position: options('今天', '明天') gives 今天 the value 0 and 明天 the
 * value 1.
 */
const options = (...labels: string[]) => labels.map((label, value) => ({ label, value }));
const reasons = options('不想要了', '商品破损', '发错货', '质量问题', '与描述不符', '其他');
const days = options('今天', '明天', '后天');
const hours = options('上午', '下午', '晚上');

export function Pickers() {
  // One value for all three popups, so at most one is visible; undefined means none.
  const [open, setOpen] = useState<'date' | 'gender' | 'reason'>();
  // One value per wheel, in the order of `data`: 1 is 明天 among the days and 0 is 上午 among the
  // hours.
  const [delivery, setDelivery] = useState([1, 0]);
  const close = () => setOpen(undefined);
  // The answer may be undefined when a lookup finds nothing, and the toast then gets an empty
  // string. For reasons the lookup by index works only because options() uses positions as values:
  // 3 finds 质量问题.
  const notify = (answer: string | undefined) => {
    close();
    Toast.info(answer ?? '');
  };
  return (
    <Chapter>
      <Exhibit name="PickerView" title="滚轮">
        <PickerView data={[days, hours]} value={delivery} names={['日期', '时段']} onChange={setDelivery} />
      </Exhibit>
      <Exhibit name="DatePopup · GenderPopup · SelectorPicker" title="弹层">
        <Line>
          <Button onClick={() => setOpen('date')}>日期</Button>
          <Button onClick={() => setOpen('gender')}>性别</Button>
          <Button onClick={() => setOpen('reason')}>原因</Button>
        </Line>
      </Exhibit>
      <Modal popup visible={open === 'date'} name="生日" maskClosable onClose={close}>
        <DatePopup initValue="2000-2-29" setBirthday={(date) => notify(date.join('-'))} onClose={close} />
      </Modal>
      <Modal popup visible={open === 'gender'} name="性别" maskClosable onClose={close}>
        <GenderPopup setGender={(code) => notify(genders[code])} onClose={close} />
      </Modal>
      <Modal popup visible={open === 'reason'} name="请选择退货原因" maskClosable onClose={close}>
        <SelectorPicker
          title="请选择退货原因"
          phoneData={reasons}
          defaultValue={3}
          cancelPopup={close}
          returnDataInfo={([reason]) => notify(reasons[reason!]?.label)}
        />
      </Modal>
    </Chapter>
  );
}
