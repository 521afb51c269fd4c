import { functionIds } from '@/framework/ids/functionIds';

export const LogConst = functionIds([
  /** The chat's model tells its screens under this id that the logs among its channels have news. */
  'chatUpdate',
]);
