import { functionIds } from '@/framework/ids/functionIds';

export const AchievementConst = functionIds([
  /** The years of cultivation have changed; what that reaches is announced if the argument says that it is news. */
  'CULIT_YEAR_UPDATE',
  /** Announces an achievement, by its id. */
  'ACHIEVE_UNLOCK',
]);
