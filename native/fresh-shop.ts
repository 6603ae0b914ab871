import { beforeEach } from 'vitest';
import { resetState } from '../server/api';

// Test files share the stand-in: a lesson that one has heard would begin elsewhere in the next.
beforeEach(resetState);
