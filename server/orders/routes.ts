import type { Hooks } from '../core/call';
import { defineRoutes } from '../core/router';
import { closeOverdue } from './life';

export const routes = defineRoutes({});

export const onCall: Hooks['onCall'] = closeOverdue;
