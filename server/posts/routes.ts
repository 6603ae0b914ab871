/*
 * Merges the forum's route tables into one; a repeated key would take the later table's handler.
 */
import { commentRoutes } from './comments';
import { goodsRoutes } from './goods';
import { readingRoutes } from './reading';
import { saveRoutes } from './saves';
import { writingRoutes } from './writing';

export const routes = { ...readingRoutes, ...writingRoutes, ...commentRoutes, ...saveRoutes, ...goodsRoutes };
