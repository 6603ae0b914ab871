import { useMemo } from 'react';
import { useNavigation } from '../../app/hub';
import { initialWebViewDom } from '../../base/html';
import { WebView, createStyles, readMessage, useWindowWidth } from '../../kit';
import type { WebMessageEvent } from '../../kit';
import { withAlbum } from './rich-text';

export interface RichTextProps {
  html: string;
  /** Pictures of the texts before and after it, to leaf through with its own. */
  album?: readonly string[];
  /** The place of its first picture among them. */
  first?: number;
  /** CSS declarations for its paragraphs. */
  paragraphStyle?: string;
}

/** A text from the server; its pictures open large. */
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
