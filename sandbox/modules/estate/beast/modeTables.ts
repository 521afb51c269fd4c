/*
 * Holds the prices, limits, rewards and shops of trial, duel and exploration, and writes them into
 * the tables that the client reads. The replies use the same constants, so a price shown and a
 * price charged come from one source. Some values are written out again in the tables and need
 * changing in both places: the harvest of 4 and 10 per portion, and the half share for stopping
 * early.
 */
import { initTable, numbered, pairsText, range } from '@sandbox/growth';
import { ItemIds } from '@/common/config/ItemIds';
import { fightStyles } from './battle';
import { BOSSES, BRONZE, blueprintOf, bossIds, CORE, SPRING, WOOD } from './catalogue';

export const CHALLENGES = 3;
export const SNATCHES = 3;
export const PRICE = `${ItemIds.gold}:20`;
export const REVIVAL = `${ItemIds.gold}:30`;
/** Seconds of a healing step, and its blood. */
export const HEALING = [30, 5] as const;
/** The most blood missing, and what the repair costs. */
export const REPAIRS = [
  [30, `${ItemIds.stone}:100`],
  [60, `${ItemIds.stone}:200`],
  [100, `${ItemIds.stone}:400`],
] as const;

/**
 * These numbers mark the entries in the event and snatch lists and are also the keys of
 * machineplay_record, whose texts have slots for the args.
 */
export const Event = { sent: 1, gained: 2, robbed: 3, snatched: 4 } as const;

/** The least damage of each reward of the trial. */
export const BANDS = [0, 2000, 5000, 9000];

/**
 * Band 0 gives materials alone, bands 1 and 2 add the blueprint of tid kind, and band 3 that of
 * kind + 4. Kind 2 in band 3 earns 40 wood, 20 bronze and the blueprint of tid 6. This relies on
 * MADE running through talents 1 to 4 twice in order.
 */
export const trialReward = (kind: number, band: number) =>
  pairsText({
    [WOOD]: 10 * (band + 1),
    [BRONZE]: 5 * (band + 1),
    ...(band && { [blueprintOf(band > 2 ? kind + 4 : kind)]: 1 }),
  });

/**
 * An area's id is its place here counted from 1, and goOn treats the last one as the area where
 * teams are robbed, so the order matters.
 */
export const areas = [
  { name: '铁桦林', resource: 8, yields: WOOD, describe: '古木参天，少有人争，宜于安心采集' },
  { name: '青铜矿', resource: 12, yields: BRONZE, describe: '矿脉纵横，各家的机关兽往来不绝' },
  {
    name: '寒铁渊',
    resource: 16,
    yields: SPRING,
    describe: '产出最丰，<font color="0xee9a82">驻守不久便会有人来抢</font>',
  },
];

/**
 * A limitnum of 0 also makes the type 0; goods with a limit get type 3.
 */
const shop = (currency: number, tids: readonly number[]) =>
  numbered(
    [
      ...tids.map((tid) => [`${blueprintOf(tid)}:1`, 300, 2] as const),
      [`${CORE}:5`, 100, 5] as const,
      [`${SPRING}:10`, 50, 0] as const,
    ].map(([goods, price, limitnum], place) => ({
      index: place + 1,
      goods,
      price: `${currency}:${price}`,
      type: limitnum ? 3 : 0,
      limitnum,
    })),
  );

export const duelShop = shop(ItemIds.RongYu, [7, 8]);
/**
 * Its currency is the YueLi that teams bring home from exploration.
 */
export const exploreShop = shop(ItemIds.YueLi, [5, 6]);

/**
 * Ranges are built from neighbouring rows: treatConsume starts each one above the previous limit,
 * giving 1-30, 31-60 and 61-100, so REPAIRS must stay in ascending order. The last trial band has
 * no upper bound, and its attk is 9000 alone.
 */
export const modeTables = {
  fight_style: fightStyles,
  machineplay_init: initTable({
    freeChance: range(1, 7)
      .map((day) => `${day},${CHALLENGES}`)
      .join('|'),
    qjImage: range(1, 4)
      .map((kind) => `jgs_img_boss${kind}_png`)
      .join(','),
    boss: bossIds.join(','),
    bossName: BOSSES.map(([name]) => name).join(','),
    buyGold: PRICE,
    rankReward: ['1-1', '2-3', '4-10', '11-100']
      .map(
        (places, index) =>
          `${places},${pairsText({ [ItemIds.RongYu]: 200, [CORE]: 3, [SPRING]: 10 }, 4 - index)}`,
      )
      .join('|'),
    autoTreat: HEALING.join(','),
    treatConsume: REPAIRS.map(
      ([most, cost], index) => `${(REPAIRS[index - 1]?.[0] ?? 0) + 1}-${most},${cost}`,
    ).join('|'),
    reviveGold: REVIVAL,
    robTimes: SNATCHES,
    stopReward: '50%',
  }),
  machineplay_shilian: numbered(
    range(1, 4).flatMap((type) =>
      BANDS.map((_least, band) => ({
        type,
        attk: BANDS.slice(band, band + 2).join(','),
        reward: trialReward(type, band),
      })),
    ),
  ),
  machineplay_robot: {},
  machineplay_explore: numbered(
    areas.map(({ yields, ...area }, index) => ({
      ...area,
      icon: `jgs_img_area${index + 1}_png`,
      banner: `jgs_img_areabanner${index + 1}_png`,
      harvest: `70,${yields}:4;30,${ItemIds.YueLi}:10`,
    })),
  ),
  machineplay_exchange: duelShop,
  machineplay_sjyexchange: exploreShop,
  machineplay_record: {
    [Event.sent]: { type: 1, describe: '队伍进驻<font color="0x833f03">{0}</font>' },
    [Event.gained]: { type: 2, describe: '带回了 <font color="{0}">{1}</font>' },
    [Event.robbed]: { type: 1, describe: '<font color="0xbf4949">{0}</font> 抢走了你在{1}的资源点' },
    [Event.snatched]: { type: 1, describe: '从 <font color="0x4c773a">{0}</font> 手中夺得资源点' },
  },
};
