import { useState } from 'react';
import { useCurrentScreen, useShell } from '../shell';
import { ImageViewer } from '../viewer/ImageViewer';

interface ImageViewParams {
  images?: readonly { url: string }[];
  /** The picture shown first. */
  active_index?: number;
  context?: string;
}

/** The full-screen viewer for the pictures of items, reviews and posts. */
export default function ImageViewScreen() {
  const { goBack } = useShell();
  const current = useCurrentScreen();
  // Read once: during the back transition, the current screen is already the one below.
  const [{ images = [], active_index = 0, context }] = useState(current.params as ImageViewParams);
  return <ImageViewer imageUrls={images} index={active_index} context={context} onCancel={goBack} />;
}
