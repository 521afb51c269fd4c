import { functionIds } from '@/framework/ids/functionIds';

export const AchievementConst = functionIds([
  /** Another year of cultivation has passed. */
  'CULIT_YEAR_UPDATE',
  /** Announces an achievement, by its id. */
  'ACHIEVE_UNLOCK',
]);
