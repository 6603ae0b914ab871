import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { CodeCameraProps, Frame } from '../../src/platform/contracts';

const FRAME_INTERVAL_MS = 200;

/** The pixels of the video that show in a region of the view, which crops the video to fill itself. */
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
  /** Listens to the codes that are typed in the panel, until the returned function is called. */
  watchPanel(read: (code: string) => void): () => void;
}

/** The computer's camera. Without one the picture stays dark. */
export function CameraView({ torchMode, rectOfInterest, onReadCode, watchPanel }: CameraViewProps) {
  const view = useRef<HTMLVideoElement>(null);
  const report = useEffectEvent((data: string) => onReadCode({ nativeEvent: { data } }));
  const region = useEffectEvent(() => rectOfInterest);

  // Layout effects, since only they end when another screen covers this one.
  useLayoutEffect(() => watchPanel((code) => report(code)), [watchPanel]);
  useLayoutEffect(() => {
    const video = view.current!;
    const ending = new AbortController();
    const film = async () => {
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
    film().catch(() => {});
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
        // A computer has no torch.
        filter: torchMode === 'on' ? 'brightness(1.8)' : undefined,
      }}
    />
  );
}
