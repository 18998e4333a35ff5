import type { Screen } from './index.ts';

export default [{ path: '/menu/tabs' }] satisfies Screen[];
