import { openEveryRoute } from './every-route';

openEveryRoute('ios');
