import { Notice } from '../../kit';
import postEmpty from './post-empty.png';

export const UgcEmptyView = ({ text }: { text?: string }) => <Notice picture={postEmpty} text={text} />;
