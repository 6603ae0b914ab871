/*
 * Shows the controls that deal with pictures, video and rich text, fed with generated covers and a
 * short HTML article. Only the picture list of ImageInput is kept in state; messages from the web
 * view and the viewer's cancel are reported as toasts.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Toast } from '../dialogs/Toast';
import { createStyles } from '../styles';
import { theme } from '../theme';
import { ImageInput } from '../upload/ImageInput';
import { BaseVideo } from '../viewer/BaseVideo';
import { ImageViewer } from '../viewer/ImageViewer';
import { WebView } from '../webview/WebView';
import { cover, covers } from './books';
import { Chapter, Exhibit } from './Exhibit';

/**
 * Puts several kinds of markup in one string: inline styles, a link to go with interceptLink, an
 * image within a data-message block, and a script element.
 */
const article =
  '<h1 style="text-align:center;font-size:16px">内容简介</h1>' +
  '<p>一部关于<a href="https://www.example.com/item/1">家族</a>与时间的长篇小说。</p>' +
  `<div data-message="0"><img src="${cover('书影', '#A65A00', 800, 400)}"></div><script>alert(1)</script>`;

export function Pictures() {
  // Starts with the first two covers. The text typed beside them isn't kept, as setContent does
  // nothing.
  const [images, setImages] = useState(covers.slice(0, 2));
  return (
    <Chapter>
      <Exhibit name="ImageInput" title="文字与图片">
        <ImageInput images={images} setImages={setImages} setContent={() => {}} />
      </Exhibit>
      <Exhibit name="WebView" title="图文详情">
        <WebView
          html={article}
          bottom={0}
          interceptLink
          handleOnMessage={({ nativeEvent }) => Toast.info(nativeEvent.data)}
        />
      </Exhibit>
      <Exhibit name="BaseVideo" title="视频" wide>
        <View style={styles.viewer}>
          <BaseVideo poster={covers[0]} />
        </View>
      </Exhibit>
      <Exhibit name="ImageViewer" title="看大图" wide>
        <View style={styles.viewer}>
          <ImageViewer
            imageUrls={covers.map((url) => ({ url }))}
            index={1}
            context="书的封面"
            onCancel={() => Toast.info('关闭')}
          />
        </View>
      </Exhibit>
    </Chapter>
  );
}

/**
 * Video and viewer need a definite height; the negative margin takes back one space_md below them.
 */
const styles = createStyles({ viewer: { height: 420, marginBottom: -theme.space_md } });
