/*
 * Shows a notice with the empty-post picture, unless the caller gives another.
 */
import type { ImageSourcePropType } from 'react-native';
import { Notice } from '../../kit';
import postEmpty from './post-empty.png';

export const UgcEmptyView = ({
  text,
  source = postEmpty,
}: {
  text?: string;
  source?: ImageSourcePropType;
}) => <Notice picture={source} text={text} />;
