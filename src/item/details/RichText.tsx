import { useMemo } from 'react';
import { useNavigation } from '../../app/hub';
import { initialWebViewDom } from '../../base/html';
import { WebView, createStyles, readMessage, useWindowWidth } from '../../kit';
import type { WebMessageEvent } from '../../kit';
import { withAlbum } from './rich-text';

export interface RichTextProps {
  html: string;
  /** The pictures of the whole description, so that the viewer can page through all of them. */
  album?: readonly string[];
  /** The index of this text's first picture in `album`. */
  first?: number;
  /** CSS declarations for its paragraphs. */
  paragraphStyle?: string;
}

/** HTML from the server. A tap on a picture opens it in the viewer. */
export function RichText({ html, album, first = 0, paragraphStyle }: RichTextProps) {
  const { navigate } = useNavigation();
  const width = useWindowWidth();
  const { content, pictures } = useMemo(() => {
    const text = withAlbum(html, width, first);
    return { content: initialWebViewDom(text.html, paragraphStyle), pictures: text.pictures };
  }, [html, width, first, paragraphStyle]);
  const tapped = (event: WebMessageEvent) => {
    const message = readMessage(event);
    if (typeof message !== 'number') return;
    const images = (album ?? pictures).map((url) => ({ url }));
    navigate('ImageView', { images, active_index: message });
  };
  return <WebView html={content} bottom={0} handleOnMessage={tapped} style={styles.text} />;
}

const styles = createStyles({ text: { paddingHorizontal: 12 } });
