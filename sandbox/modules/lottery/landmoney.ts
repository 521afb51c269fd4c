/*
 * Lets the player draw five-digit tickets and grades each by how many digits match `LUCKY` in
 * place. Spending earns the draws: `sees` turns it into `times` and keeps the remainder in
 * `surplus`. A draw request moves draws from `times` to `count`, which is also the figure the
 * ranking reads. `gradeOf` and `prizeOf` form one scale, used for the template as well as for the
 * results.
 */
import { chance } from '@sandbox/chance';
import { eventState, runEvents } from '@sandbox/events';
import { changed, paying, range } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { giftPairs } from '@sandbox/offers';
import { ownLook } from '@sandbox/people';
import { standings } from '@sandbox/standings';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { RankIds } from '@/common/rank/RankIds';
import { RANK_REWARDS, rowsText, spentSince, winners, written } from './draws';

const ID = ActivityIds.LandmoneyAct;
/**
 * The order counts, since digits are compared place by place. Its length of five is also built
 * into the 6 of `gradeOf` and `prizeOf`.
 */
const LUCKY = [8, 3, 6, 1, 9];
/** What earns a draw when it is spent. */
const PER_DRAW = 200;

/** Each digit matches one time in three, and the first always. */
const ticket = () => ({ numGroup: LUCKY.map((digit, place) => (place && chance(3) ? chance(10) : digit)) });
/** Five digits that match make the first grade, and one the fifth. */
const gradeOf = (digits: readonly number[]) =>
  6 - digits.filter((digit, place) => digit === LUCKY[place]).length;
/**
 * Turns the grade back into the number of matches. The ticket 8, 3, 0, 1, 4 matches in three
 * places, so it has grade 3 and takes the first pair of `giftPairs(3)`. Grade 6, no match at all,
 * is in the template, but a ticket does not reach it as its first digit always matches.
 */
const prizeOf = (grade: number) => giftPairs(6 - grade)[0]!;

/**
 * One line of the records, alike for the player and for the others.
 */
const won = (name: string, grade: number) => ({ name, grade, ob: [prizeOf(grade)] });

/**
 * The part of the event's state that a draw changes. `times` are the draws left and `count` those
 * made.
 */
interface Bank {
  times: number;
  count: number;
  /**
   * The tickets of the latest batch only, as each draw request replaces the list.
   */
  lotteryList: ReturnType<typeof ticket>[];
  /** The newest last. */
  rewardRecord: ReturnType<typeof won>[];
}

// Registered as a function when the module loads, so the ranking reads the count of the moment.
standings.set(RankIds.Landmoney, (player) => eventState<Bank>(player, ID).count);

export default defineSandbox({
  tables: runEvents({
    [ID]: {
      icon: 'suanpan amber',
      atmp: {
        name: '仙境钱庄',
        reward: rowsText(RANK_REWARDS),
        cost: range(1, 6)
          .map((grade) => `${grade},${6 - grade},0,${written(prizeOf(grade))}`)
          .join('|'),
        note: `79000:${PER_DRAW},1`,
      },
      state: {
        times: 36,
        count: 4,
        surplus: 60,
        luckNum: LUCKY,
        lotteryList: [],
        rewardRecord: winners().map(({ name }, index) => won(name, index + 1)),
      },
      ranking: { board: RankIds.Landmoney, prizes: RANK_REWARDS },
    },
  }),
  replies: {
    ACT_FAIRYLANDBANK_LOTTERY_REQ: ({ num }, _state, player) => {
      const [bank, count] = [eventState<Bank>(player, ID), Number(num)];
      // Draws were earned by spending, so the price is an empty list; with too few left `paying`
      // gets false.
      return paying(player, bank.times >= count && [], () => {
        const lotteryList = range(1, count).map(ticket);
        const grades = lotteryList.map(({ numGroup }) => gradeOf(numGroup));
        // The best grade is the lowest number, and a batch leaves one record however many tickets
        // it has: grades 4, 2 and 5 are filed as 2. Prizes are still given for each ticket, in
        // `ob`.
        const rewardRecord = [...bank.rewardRecord, won(ownLook(player).n, Math.min(...grades))];
        return {
          ...changed(bank, {
            ...{ times: bank.times - count, count: bank.count + count },
            ...{ lotteryList, rewardRecord },
          }),
          ob: grades.map(prizeOf),
        };
      });
    },
  },
  sees: (_request, _body, _state, player) => {
    // Returns only what was spent since the last call for this event, so each amount is added
    // once.
    const spent = spentSince(player, ID);
    if (!spent) return undefined;
    const bank = eventState<{ times: number; surplus: number }>(player, ID);
    // The remainder of earlier spending counts towards the next draw. A surplus of 60 and 350
    // spent make 410, which gives two draws and leaves 10; with 100 spent there is no draw, and
    // the surplus rises to 160.
    const total = bank.surplus + spent;
    const news = { times: bank.times + Math.floor(total / PER_DRAW), surplus: total % PER_DRAW };
    return { ACT_FAIRYLANDBANK_PUSH: changed(bank, news) };
  },
  texts: {
    866: '第{0}次',
    12215: '{0}',
    12269: '1. 每次摇号得到一个五位数。\n2. 与幸运号码同位相同的数字越多，奖级越高。',
    12270: '本期幸运号码',
    12271: '摇号{0}次',
    12272: '剩余次数：{0}',
    12273: '再消费 {0} 仙石可得一次摇号',
    12274: '{0}等奖\n对中{1}位',
    12275: '摇号次数',
    12276: '摇号次数不足',
    12277: '很遗憾，未能中奖',
    12278: '中奖记录',
    12284: '{0} 摇中{1}等奖，获得 {2}',
  },
  titles: { xjqz_fonts_title_png: '仙境钱庄' },
  pictures: {
    xjqz_img_bg_jpg: { kind: 'backdrop', place: 'market', tone: 'jade' },
    xjqz_img_hero_png: { kind: 'hero', icon: 'suanpan', tone: 'amber' },
    xjqz_fonts_result_png: { kind: 'caption', tone: 'ink', text: '我的号码' },
    xjqz_fonts_won_png: { kind: 'word', text: '恭喜中奖' },
    xjqz_fonts_drawing_png: { kind: 'caption', text: '摇号中' },
    'xjqz_fonts_*dj_png': {
      kind: 'tag',
      tone: 'red',
      text: ['一等奖', '二等奖', '三等奖', '四等奖', '五等奖'],
    },
  },
  visits: [
    ['LandmoneyActView'],
    { open: ['LandmoneyActRewardView'], within: ['LandmoneyActView'] },
    [
      'LandmoneyActResultView',
      {
        rewardList: range(1001, 1010).map((i) => ({ item: { i, c: 2 }, showName: true })),
        backResult: LUCKY,
        result: range(1, 10).map(ticket),
      },
    ],
  ],
});
