/** For screens that show a designed page, and for features with components of their own for such pages. */
export { FloorHeader, SectionHeader, type HeaderSettings } from './blocks/FloorHeader';
export { Layout } from './blocks/Layout';
export { PictureBlock } from './blocks/PictureBlock';
export { DesignPicture, type PictureRecord } from './blocks/DesignPicture';
export { collect } from './collect';
export { ChannelPage } from './channel/ChannelPage';
export { listOf, type DesignProps, type PageServices } from './page/contract';
export { useFrameWidth } from './page/frame-style';
