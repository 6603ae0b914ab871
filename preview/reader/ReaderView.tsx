/*
 * Shows a book in the preview by handing two elements to an engine that is loaded on demand. The
 * engine draws the text into `host` and reports pages and events back, while this component draws
 * the margins around it. Opening the book, restyling it and sending commands are kept apart, so a
 * new look doesn't open the book again.
 */
import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
  type CSSProperties,
  type Ref,
} from 'react';
import type { ChapterJump, ReaderEvent, ReaderViewProps } from '../../src/platform/contracts';
import type { NativeViewHandle } from '../../src/platform/native-view-type';
import type { Device } from '../device';
import type { Engine } from './engine';
import type { Look } from './look';

interface Props extends ReaderViewProps {
  device: Device;
  look: Look;
  ref?: Ref<NativeViewHandle<'RCTReaderView'>>;
}

/** The page of a book, with its chapter's title above and the progress below. */
export function ReaderView({ device, look, source, onChange, ref }: Props) {
  const area = useRef<HTMLDivElement>(null);
  const host = useRef<HTMLDivElement>(null);
  // Taken from the first render only. A later `source` is ignored, so another book or start
  // position needs a new mount.
  const [{ filepath, position }] = useState(source);
  const [engine, setEngine] = useState<Engine>();
  // Empty until the engine reports a page. Progress is a fraction: 0.256 is shown as 25.6%.
  const [page, onPage] = useState<{ title: string; progress: number }>();
  // Reads the latest look without making it a dependency of the effect that opens the book.
  const currentLook = useEffectEvent(() => look);
  const tell = useEffectEvent((nativeEvent: ReaderEvent) => onChange({ nativeEvent }));

  useEffect(() => {
    const closing = new AbortController();
    const { signal } = closing;
    // After closing, late events from the engine no longer reach the app.
    const report = (event: ReaderEvent) => signal.aborted || tell(event);
    const elements = { area: area.current!, host: host.current! };
    const file = device.host.files.get(filepath);
    // The failure handler comes last, so it covers both a failed import and a failed start.
    import('./engine')
      .then(({ startEngine }) =>
        startEngine({ ...elements, file, position, look: currentLook(), report, onPage, signal }),
      )
      .then(setEngine, () => report({ eventType: 'onBookLoadFailed' }));
    return () => closing.abort();
  }, [device, filepath, position]);

  // Also runs when the engine arrives, which applies a look that changed during loading.
  useEffect(() => engine?.restyle(look), [engine, look]);

  useImperativeHandle(ref, () => ({
    // Commands sent before the engine is ready are dropped.
    command: (name, ...[jump]) => engine?.commands[name](jump as ChapterJump),
  }));

  const { background, color, padding } = look;
  const margin = { ...marginLine, paddingInline: padding };
  const edges = device.platform === 'ios' ? '44px 0 20px' : '18px 0 4px';
  return (
    <div
      ref={area}
      role="document"
      aria-label="书页"
      aria-busy={!engine}
      style={{ ...sheet, background, color, padding: edges }}
    >
      <div style={margin}>{page?.title}</div>
      <div ref={host} style={text} />
      <div style={{ ...margin, textAlign: 'right' }}>{page && `${(page.progress * 100).toFixed(1)}%`}</div>
    </div>
  );
}

const sheet: CSSProperties = {
  position: 'absolute',
  inset: 0,
  display: 'flex',
  flexDirection: 'column',
  userSelect: 'none',
  WebkitUserSelect: 'none',
  touchAction: 'pan-y',
};
/**
 * `minHeight: 0` lets the text area shrink below the height of its content instead of pushing out
 * the margins.
 */
const text: CSSProperties = { flex: 1, minHeight: 0, scrollbarWidth: 'none', overscrollBehavior: 'contain' };
/**
 * The fixed height keeps the text area's size the same before and after the title appears.
 */
const marginLine: CSSProperties = {
  flex: 'none',
  height: 34,
  font: '12px/34px system-ui, sans-serif',
  opacity: 0.75,
  overflow: 'hidden',
  whiteSpace: 'nowrap',
  textOverflow: 'ellipsis',
};
