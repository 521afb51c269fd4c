import { functionIds } from '@/framework/ids/functionIds';

export const FightConst = functionIds([
  /**
   * Shows a battle report, then calls back, once for every report: report, callback, its owner, and how bosses look
   * where that isn't the usual.
   */
  'PLAY_FIGHTRST',
  /** Tests: a battle between two ids, and one against a role by its name. */
  'FIGHT_TEST_REQ',
  'FIGHT_TESTAVA_REQ',
]);
