import { at, bird, cloud, disc, ink, openBook, ridge, sheet } from './draw';

/** Behind the consent dialog, which covers its middle. */
export const launchPicture = sheet(
  [ink.cream, ink.blush],
  disc(195, 400, 236, ink.rose, 'opacity=".35"') +
    disc(195, 400, 178, ink.coral, 'opacity=".45"') +
    disc(195, 400, 124, ink.red) +
    cloud(74, 150, 0.9) +
    cloud(330, 112, 0.7) +
    bird(128, 108, 0.9) +
    bird(172, 84, 0.65) +
    bird(246, 150, 1.1) +
    ridge('M-10 650L60 586L104 616L178 540L236 606L286 570L400 660V850H-10Z', ink.coral) +
    ridge('M-10 700L96 640L200 676L310 636L400 690V850H-10Z', ink.red) +
    at(195, 704, openBook(), 1.05),
);
