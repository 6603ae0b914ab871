import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '../controls/Button';
import { Modal } from '../dialogs/Modal';
import { createStyles } from '../styles';
import { Text } from '../basics/Text';
import { theme } from '../theme';
import { Toast } from '../dialogs/Toast';
import { ImageInput } from '../upload/ImageInput';
import { ImageViewer } from '../viewer/ImageViewer';
import { WebView } from '../webview/WebView';
import { DatePopup } from '../pickers/DatePopup';
import { GenderPopup } from '../pickers/GenderPopup';
import { PopupModal } from '../dialogs/PopupModal';
import { SelectorPicker } from '../pickers/SelectorPicker';

const picture = (color: string, width: number, height: number) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">` +
      `<rect width="100%" height="100%" fill="${color}"/>` +
      `<circle cx="50%" cy="50%" r="${width / 4}" fill="#fff"/></svg>`,
  )}`;
const pictures = [picture('#5B7B94', 600, 800), picture('#A65A00', 800, 500), picture('#3F6B4F', 500, 2400)];

const reasons = ['不想要了', '商品破损', '发错货', '质量问题', '与描述不符', '其他'];
const notes = [
  { key: 1, title: '七天无理由退货', content: '自签收之日起七天内，商品完好可申请退货。' },
  { key: 2, title: '运费说明', content: '单笔订单满 59 元包邮，偏远地区除外。' },
];
const article =
  '<h1 style="text-align:center;font-size:16px">内容简介</h1><p>一部关于<a href="https://www.example.com/item/1">家族</a>与时间的长篇小说。</p>' +
  `<div data-message="0"><img src="${pictures[1]}"></div><script>alert(1)</script>`;

type Open = 'date' | 'gender' | 'reason' | 'notes';

/** Sheets, uploads, server texts and the picture viewer. */
export default function PickersGallery() {
  const [open, setOpen] = useState<Open>();
  const [images, setImages] = useState([pictures[0]!, pictures[1]!]);
  const close = () => setOpen(undefined);
  const tell = (answer: unknown) => {
    close();
    Toast.info(String(answer));
  };
  const buttons: Record<Open, string> = {
    date: '日期',
    gender: '性别',
    reason: '原因',
    notes: '说明',
  };
  return (
    <View style={styles.page}>
      <Text kind="title" role="heading" aria-level={2}>
        选择器、图片与图文
      </Text>
      <View style={styles.buttons}>
        {(Object.keys(buttons) as Open[]).map((name) => (
          <Button key={name} onClick={() => setOpen(name)}>
            {buttons[name]}
          </Button>
        ))}
      </View>
      <ImageInput images={images} setImages={setImages} setContent={() => {}} />
      <View style={styles.card}>
        <WebView
          html={article}
          interceptLink
          handleOnMessage={({ nativeEvent }) => Toast.info(nativeEvent.data)}
        />
      </View>

      <View style={styles.viewer}>
        <ImageViewer
          imageUrls={pictures.map((url) => ({ url }))}
          index={1}
          context="书的封面与内页"
          onCancel={() => Toast.info('关闭')}
        />
      </View>

      <Modal popup visible={open === 'date'} name="生日" maskClosable onClose={close}>
        <DatePopup initValue="2000-2-29" setBirthday={(date) => tell(date.join('-'))} onClose={close} />
      </Modal>
      <Modal popup visible={open === 'gender'} name="性别" maskClosable onClose={close}>
        <GenderPopup setGender={tell} onClose={close} />
      </Modal>
      <Modal popup visible={open === 'reason'} name="请选择退货原因" maskClosable onClose={close}>
        <SelectorPicker
          title="请选择退货原因"
          phoneData={reasons.map((label, value) => ({ label, value }))}
          defaultValue={3}
          cancelPopup={close}
          returnDataInfo={tell}
        />
      </Modal>
      <PopupModal visible={open === 'notes'} title="服务说明" lists={notes} onClose={close} />
    </View>
  );
}

const styles = createStyles({
  page: { gap: theme.space_md, padding: theme.space_md },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: theme.space_sm },
  card: { padding: theme.space_md, backgroundColor: theme.white },
  viewer: { height: 400 },
});
