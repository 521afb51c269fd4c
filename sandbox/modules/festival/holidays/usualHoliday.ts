import { DRAW_PRICE, STORE } from './holidayTables';
import { type HolidayAnswer, usualAnswers } from './sampleHoliday';

/** The games that a player has each day. */
export const PLAYS = 5;

const { signIn, catchUp, task, pack, shop, draw, total } = usualAnswers;

/** The tables as most holidays name them, after a word of their own. */
export function usualTables(prefix: string) {
  return {
    signIn: `${prefix}_login`,
    tasks: `${prefix}_present`,
    packs: `${prefix}_gift`,
    shop: [`${prefix}_store`, STORE],
  } as const;
}

/** Their messages. A game brings what `reward` says of its score. */
export function usualMessages(
  prefix: string,
  reward: (score: number) => string,
): Record<string, HolidayAnswer> {
  return {
    [`${prefix}_LOGINTAKE_REQ`]: signIn,
    [`${prefix}_RETROACTIVE_REQ`]: catchUp,
    [`${prefix}_TAKES_REQ`]: task,
    [`${prefix}_GETGIFTS_REQ`]: pack,
    [`${prefix}_STORE_REQ`]: shop,
    [`${prefix}_START_REQ`]: (server) => server.start(PLAYS),
    [`${prefix}_SAVETEMPDATA_REQ`]: (server) => server.save(),
    [`${prefix}_SETTLE_REQ`]: (server, { point, num }) => server.settle(reward(Number(point ?? num) || 0)),
  };
}

/** The settings, tables and messages of the usual lottery. */
export function usualLottery(tables: string, messages: string, ticket: number) {
  return {
    init: { lotteryCost1: `${ticket}:1`, lotteryCost2: DRAW_PRICE },
    usual: { prizes: `${tables}_lottery`, totals: `${tables}_totalreward1` },
    answers: { [`${messages}_LOTTERY_REQ`]: draw(ticket), [`${messages}_GETS_REQ`]: total },
  };
}

/** The help of a holiday. */
export function helpText(name: string, game: string, drawing: string): string {
  return [
    `1. ${name}期间每日登录可领取签到奖励，漏签可花费仙石补签。`,
    '2. 累计充值、累计消耗达到目标，可领取任务奖励。',
    `3. 参与${game}可获得活动道具，在商店兑换好物。`,
    `4. ${drawing}`,
  ].join('\n');
}

/** What the pictures of the days of a calendar read. */
export const DAYS = [...'一二三四五六七'].map((day) => `第${day}天`);
