import { openEveryRoute } from './every-route';

openEveryRoute('android');
