import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { SurveyActView } from './SurveyActView';
import { WelfareView } from './WelfareView';

/** Pages that lead to a web page outside the game, whose address the account server tells. */
export const outsidePages = [
  activity({ name: 'Survey', ids: [ActivityIds.SURVEY], page: { SurveyActView } }),
  activity({ name: 'Welfare', ids: [ActivityIds.Welfare], page: { WelfareView } }),
] as const;
