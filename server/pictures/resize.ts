/** The image service's resize options that the stand-in supports. */
interface ResizeOptions {
  width?: number;
  height?: number;
  /** lfit: fit inside the box; mfit: cover it; fill: cover and crop; pad: fit and add margins; fixed: stretch. */
  mode: 'lfit' | 'mfit' | 'fill' | 'pad' | 'fixed';
}

export function parseResize(process: string | undefined): ResizeOptions {
  const options: ResizeOptions = { mode: 'lfit' };
  const resize = /\/resize,([^/]*)/.exec(process ?? '')?.[1] ?? '';
  for (const parameter of resize.split(',')) {
    const [key, value = ''] = parameter.split('_');
    const pixels = Math.min(Math.max(Math.round(Number(value)) || 0, 0), 4096);
    if (key === 'w' && pixels) options.width = pixels;
    if (key === 'h' && pixels) options.height = pixels;
    if (key === 'm' && /^(lfit|mfit|fill|pad|fixed)$/.test(value))
      options.mode = value as ResizeOptions['mode'];
  }
  return options;
}

/** The output size for a picture, and its `preserveAspectRatio`. */
export function sizeFor(shape: { width: number; height: number }, { width, height, mode }: ResizeOptions) {
  const [across, down] = [(width ?? 0) / shape.width, (height ?? 0) / shape.height];
  const whole = (share: number) => ({
    width: Math.max(1, Math.round(shape.width * share)),
    height: Math.max(1, Math.round(shape.height * share)),
    aspect: 'xMidYMid meet',
  });
  if (!across && !down) return whole(1);
  if (!across || !down) return whole(across || down);
  if (mode === 'lfit') return whole(Math.min(across, down));
  if (mode === 'mfit') return whole(Math.max(across, down));
  const aspect = { fill: 'xMidYMid slice', pad: 'xMidYMid meet', fixed: 'none' }[mode];
  return { width: width!, height: height!, aspect };
}
