import { functionIds } from '@/framework/ids/functionIds';

export const QQSpringConst = functionIds([
  /** Reports the link by which the game was started. */
  'QQSPRING_JOIN_GAME',
  /** Counts an advert that was watched to its end. */
  'QQSPRING_WATCH_ADVERT',
]);

export const QQSpringCardConst = functionIds(['QQSPRINGCARD_JOIN_GAME']);

/** Money that was earned, and money that was withdrawn. */
export const QQSpringRewardType = { get: 1, put: 2 } as const;

/** The kinds of link that start the game, as `springMod` of the launch query names them. */
export const QQSpringModelType = { luckDraw: 1, prizePool: 2, flashSale: 3 } as const;
