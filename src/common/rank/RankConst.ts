import { functionIds } from '@/framework/ids/functionIds';

/** What the ranking service does besides its messages. */
export const RankConst = functionIds([
  /** Asks for the first page of a board, and forgets what is held. */
  'openBoard',
  /** Forgets the board that is held, so that the next request begins with its first page. */
  'clearRankInfo',
  /** Asks for one page: board, page, rows on it. */
  'RANK_LOOK_REQ_1',
]);
