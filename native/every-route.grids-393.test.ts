import { openGrids } from './every-route';

openGrids('android', { width: 1080 / 2.75, height: 851, scale: 2.75 });
openGrids('ios', { width: 393, height: 852, scale: 3 });
