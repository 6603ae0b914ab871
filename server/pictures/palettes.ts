/*
 * Turns a plain-text table into a map from palette name to colours, built once when the module
 * loads. Lookups hand out the stored objects themselves, so a caller that changed one would change
 * it for everyone.
 */
import type { Palette } from './scenes';

/** One palette a line: name, background, text colour, accent, muted tone. */
const text = `
moon   #e9edec #2f3c46 #b5452f #8fa5ad
rice   #f3ecdd #2d2a27 #b83a2c #cdb58d
bamboo #e6ecdd #2c4436 #c0802f #93ad8c
lotus  #f2e6e3 #573845 #b0443f #cfa5a8
indigo #22344d #f1e8d6 #d9a13f #4d6688
wine   #7a2a27 #f6ead9 #e2b25c #a65a50
soot   #2e3633 #efe8da #cc8a47 #5f6d66
autumn #dcb65a #3b2c1c #a33a24 #f0dc9c
jade   #c9ded6 #24474b #c9552f #8db7ab
clay   #c8623f #fdf1df #f3c774 #dd8a63
mist   #dfe3ea #313a56 #c24f45 #a3adc4
pine   #24463c #f2ead7 #e0a94a #51766a
plum   #4b2c46 #f5e8e2 #e39b6d #7b5673
sky    #bcd6e6 #1f3b57 #e2653c #8cb4cf
cream  #faf5ea #22313a #d2582f #d9cdb4
mustard #e8a93a #2a2f3a #b9382b #f5d387
night  #161d2e #e9e4d8 #e5b450 #37435f
brick  #a23b2d #f9eedd #efc063 #c46d5b
sea    #1f5866 #f3ecdc #efa94c #4f8592
milk   #fbf7f0 #3a3633 #c4452f #e3d9c9`;

const palettes = new Map(
  text
    .trim()
    .split('\n')
    .map((row): [string, Palette] => {
      // Splitting on runs of blanks lets the columns be padded.
      const [name = '', ground = '', ink = '', accent = '', soft = ''] = row.split(/\s+/);
      return [name, { ground, ink, accent, soft }];
    }),
);

/**
 * An unknown name gives undefined at run time despite the !, and the scene route tests for that to
 * answer 404.
 */
export const palette = (name: string): Palette => palettes.get(name)!;
