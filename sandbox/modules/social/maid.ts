/*
 * Sells the service of a maid for a week and hands out a reward for a day of it on request. A
 * payment for the card's product goes through `hire`, which sets the end of the week and starts
 * the count at day 1 with no claims. The daily turn raises that count while time is left, and the
 * reward request checks it and the claims before it fills the bag.
 */
import { bagOf } from '@sandbox/Bag';
import { changed, initTable } from '@sandbox/growth';
import { defineSandbox, type Player } from '@sandbox/module';
import { timeLeft } from '@sandbox/timeLeft';
import { toPairList } from '@/framework/helpers/rewards';
import { MaidType } from '@/game/module/social/maid/MaidConst';

const NOTHING_WAITS = 400;
const WEEK = 7 * 86_400_000;

const settings = {
  waitressCard: '112',
  dailySalary: '79000:30;1621:1',
  weekDur: '7',
  maid: 'ns_img_maid_f_17_png',
  plaieWine: '2',
  hignWine: '1',
  fishSec: '30',
};

const texts = {
  [MaidType.DESC]:
    '· 侍奉七日，每日奉上俸禄与礼物<br/>· 每日可多酿清酒 2 坛、佳酿 1 坛<br/>· 垂钓延长 30 秒，并可扫荡渔场',
  [MaidType.REWARD_DESC]: '主人，今日的俸禄已经备好，还有一份小小的心意。',
  [MaidType.RECRUIT]: '茶已温好，主人请用。|洞府都打扫干净了，主人安心修炼吧。',
  [MaidType.NO_RECRUIT]: '仙长的洞府，可还缺个洒扫之人？|小女子会酿酒，也会看鱼漂呢。',
  [MaidType.RECRUIT_CAVE]: '主人回来了。|今日也要勤加修炼呀。',
  [MaidType.NO_RECRUIT_CAVE]: '仙长，请留步。|洞府这般大，可缺人打理？',
};

const gifts = ['1002:3', '1502:2', '1004:2', '1603:5', '1005:2', '1503:2', '1007:1'];
/**
 * Keyed by day from 1, not from 0, so that a day is looked up as the client sends it: day 3 gives
 * 1004:2.
 */
const cgs = Object.fromEntries(gifts.map((gift, index) => [index + 1, toPairList(gift)]));

interface State {
  /** When the service ends. */
  end: number;
  day: number;
  hgs: number[];
}

/** Whether the maid serves a player now. */
export const hasMaid = (player: Player): boolean => timeLeft(player.stateOf<State>('maid').end) > 0;

/**
 * Starts the week over from now: time still left isn't added, and the count and claims of an
 * earlier week are dropped.
 */
const hire = (state: State) => {
  state.end = Date.now() + WEEK;
  return { cd: WEEK, ...changed(state, { day: 1, hgs: [] }) };
};

/** The maid, who serves for a week. */
export default defineSandbox<State>({
  state: () => ({ end: 0, day: 0, hgs: [] }),
  newDay: (state) => {
    const cd = timeLeft(state.end);
    // The count isn't capped at 7. Seven turns before the end bring it to 8, for which `cgs` has
    // no gift, so a claim for that day is refused.
    return cd ? { WAITRESS_PUSH: { cd, ...changed(state, { day: state.day + 1 }) } } : undefined;
  },
  replies: {
    WAITRESS_LOAD_REQ: (_request, { end, day, hgs }) => ({ body: { cd: timeLeft(end), day, hgs, cgs } }),
    // What a day of her service has brought waits beyond its end: as long as it does, she can't be hired anew.
    WAITRESS_REWARD_REQ: ({ day }, state, player) => {
      const { hgs } = state;
      if (!(Number(day) in cgs) || Number(day) > state.day || hgs.includes(Number(day)))
        return { state: NOTHING_WAITS };
      // This is the state's own array, so the push is what makes a second claim for the same day
      // fail.
      hgs.push(Number(day));
      const ob = [...toPairList(settings.dailySalary), ...(cgs[Number(day)] ?? [])];
      return { body: { hgs, ob }, pushes: bagOf(player).give(ob).news() };
    },
  },
  paid: (productId, state) =>
    productId === settings.waitressCard ? { WAITRESS_PUSH: hire(state) } : undefined,
  tables: { waitress_init: initTable(settings), waitress_text: initTable(texts) },
  texts: {
    192: '领取',
    1421: '天赋',
    3145: '行囊已满，请先整理',
    10179: '花费 {0} 元雇佣侍女？',
    10180: '每日俸禄',
    10181: '侍女心意',
    10182: '侍奉剩余：{0}',
    10183: '{0}元雇佣',
  },
  pictures: {
    ns_img_bg_png: { kind: 'banner', place: 'spring', size: [596, 360] },
    ns_img_maid_f_17_png: { kind: 'portrait', size: [250, 250] },
    ns_img_ygy_png: { kind: 'stamp', text: '已雇佣' },
  },
  visits: [
    ['MaidView'],
    { open: ['MaidView'], given: hire },
    { open: ['Cave'], given: hire },
    { open: ['MaidRewardView'], given: hire },
  ],
});
