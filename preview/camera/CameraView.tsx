import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { CodeCameraProps, Frame } from '../../src/platform/contracts';

const FRAME_INTERVAL_MS = 200;

/** Converts a region of the view to video pixels. The video is cropped to cover the view. */
function pixelsOf(video: HTMLVideoElement, region: Frame | undefined): Frame {
  const { videoWidth, videoHeight, clientWidth, clientHeight } = video;
  if (!region) return { x: 0, y: 0, width: videoWidth, height: videoHeight };
  const scale = Math.min(videoWidth / clientWidth, videoHeight / clientHeight);
  return {
    x: videoWidth / 2 + (region.x - clientWidth / 2) * scale,
    y: videoHeight / 2 + (region.y - clientHeight / 2) * scale,
    width: region.width * scale,
    height: region.height * scale,
  };
}

interface CameraViewProps extends CodeCameraProps {
  /** Subscribes to the codes typed in the panel; returns the function that unsubscribes. */
  watchPanel(read: (code: string) => void): () => void;
}

/** Scans with the computer's camera. Without a camera the view stays dark. */
export function CameraView({ torchMode, rectOfInterest, onReadCode, watchPanel }: CameraViewProps) {
  const view = useRef<HTMLVideoElement>(null);
  const report = useEffectEvent((data: string) => onReadCode({ nativeEvent: { data } }));
  const region = useEffectEvent(() => rectOfInterest);

  // Layout effects, because only those are cleaned up when another screen covers this one.
  useLayoutEffect(() => watchPanel((code) => report(code)), [watchPanel]);
  useLayoutEffect(() => {
    const video = view.current!;
    const ending = new AbortController();
    const startCamera = async () => {
      const wanted = { facingMode: 'environment', width: 1920, height: 1080 };
      const stream = await navigator.mediaDevices.getUserMedia({ video: wanted });
      try {
        const { decode } = await import('./decoder');
        if (!ending.signal.aborted) video.srcObject = stream;
        while (!ending.signal.aborted) {
          const code = video.videoWidth > 0 && (await decode(video, pixelsOf(video, region())));
          if (code && !ending.signal.aborted) report(code);
          await new Promise((resolve) => setTimeout(resolve, FRAME_INTERVAL_MS));
        }
      } finally {
        for (const track of stream.getTracks()) track.stop();
      }
    };
    startCamera().catch(() => {});
    return () => ending.abort();
  }, []);

  return (
    <video
      ref={view}
      aria-hidden
      autoPlay
      muted
      playsInline
      style={{
        position: 'absolute',
        width: '100%',
        height: '100%',
        objectFit: 'cover',
        background: '#2b2b2b',
        // Simulates the torch by brightening the picture.
        filter: torchMode === 'on' ? 'brightness(1.8)' : undefined,
      }}
    />
  );
}
