export interface ReaderSettings {
  nightMode: boolean;
  fontSizeClass: string;
  fontClass: string;
  backgroundClass: string;
  /** 1 turns pages, 0 scrolls. */
  direction: 0 | 1;
  lineHeight: LineHeightName;
  horizontalPadding: number;
}

export type LineHeightName = 'lineHeightShort' | 'lineHeightNormal' | 'lineHeightHigh';

/** The value of each setting's class name. Sizes are points on iOS, multiples of 16 on Android. */
export interface ReaderStyleTable {
  background: { className: string; color: string }[];
  fontFamily: { describeName: string; className: string; fontName: string; filePath: string }[];
  fontSize: ({ className: string; size: number } & Record<LineHeightName, number>)[];
}

/** The reading engine stores these settings itself. */
export interface ReaderModule {
  getReaderConfig(callback: (settings: ReaderSettings) => void): void;
  initCSS(table: ReaderStyleTable): void;
  setNightMode(on: boolean): void;
  setFontSize(className: string): void;
  setBackgroundColor(className: string): void;
  setFontFamily(className: string): void;
  changeDirection(direction: 0 | 1): void;
  setLineHeight(className: LineHeightName): void;
  setHorizontalPadding(padding: number): void;
}

/** Android: hides and shows the system bars. */
export interface ScreenModule {
  fullScreen(): void;
  resetFullScreen(): void;
}

export interface CatalogEntry {
  /** The chapter's file, optionally with a fragment. */
  href: string;
  title: string;
  /** 1 for the top level. */
  level?: number;
  /** False for a chapter that the trial doesn't include. */
  readAble: boolean;
}

export interface BookLoadInfo {
  catalog: CatalogEntry[];
  bookName: string;
  complete: boolean;
}

/** Both fractions run from 0 to 1; `progress` refers to the whole book. */
export interface ReadPosition {
  href: string;
  progress: number;
  chapterProgress: number;
}

/** The argument of the command `setChapterProgress`. Only the slider sets `progress`. */
export interface ChapterJump {
  chapterHref: string;
  chapterProgress: number;
  progress?: number;
}

export type ReaderEvent =
  | { eventType: 'onScreenTopTouch' | 'onReadEnd' | 'onBookLoadFailed' | 'onChapterLoadFailed' }
  | ({ eventType: 'onBookLoadSuccess' } & BookLoadInfo)
  | ({ eventType: 'onReadPositionChanged' } & ReadPosition)
  /** One weight for each catalogue entry: its share of the book. */
  | { eventType: 'onChapterWeightChange'; catalog: number[] };

/** The view `RCTReaderView`: the pages of an EPUB file. */
export interface ReaderViewProps {
  /** Read once, when the view is created. */
  source: { filepath: string; position: { href: string; chapterProgress: number } };
  onChange(event: { nativeEvent?: ReaderEvent }): void;
}

export interface ReaderViewCommands {
  nextChapter(): void;
  /** Goes to the previous chapter. */
  lastChapter(): void;
  setChapterProgress(jump: ChapterJump): void;
}
