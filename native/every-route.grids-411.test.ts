import { openGrids } from './every-route';

openGrids('android', { width: 1080 / 2.625, height: 914, scale: 2.625 });
