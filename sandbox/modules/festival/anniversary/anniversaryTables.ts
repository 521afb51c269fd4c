/*
 * Holds the fixed data of the anniversary: materials, trades, draw targets, missions, hunting
 * stages and hunt rewards. Prices and rewards are written as item:amount pairs joined by
 * semicolons. Rows of the lists are found by their place, with ids starting at 1, so reordering
 * them changes what a saved id means.
 */
import { itemIds } from '@sandbox/itemIds';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { holidayItems } from '../holidays/holidayTables';
import type { MissionRow } from '../holidays/missions';

const { ticket, coin } = holidayItems('Anniversary');

/**
 * The order matters twice: the names below are taken from it, and the hunt picks its prize by
 * index.
 */
export const MATERIALS = [4, 5, 6, 7].map((place) => itemIds('festival', 'Anniversary')(place));
const [peach, candle, silk, cake] = MATERIALS;

export const HUNT_PRICE = `${ItemIds.gold}:10`;
export const HUNTS_ON_SALE = 30;

/**
 * In type 1, combination is a full price to pay; in type 2 it is the number of materials the
 * player chooses. exchance is how often the row can be used.
 */
export const exchanges = [
  { type: 1, combination: `${peach}:2;${candle}:2`, exreward: `${ticket}:2`, exchance: 1 },
  { type: 2, combination: 2, exreward: '1007:2', exchance: 5 },
  { type: 2, combination: 3, exreward: '1206:1', exchance: 2 },
  { type: 1, combination: `${candle}:10;${silk}:10;${cake}:10`, exreward: '1011:1', exchance: 1 },
];

/** What the running totals of the draw bring, by their counts. */
export const targets: Record<number, string> = { 10: `${coin}:20;${cake}:5`, 50: '1010:1', 120: '1011:1' };

const mission = (
  type: number,
  describe: string,
  count: number,
  reward: string,
  counts: Pick<MissionRow, 'amount' | 'by'> = {},
  getlink = '',
) => ({ type, describe, count, reward, getlink, ...counts });

/**
 * The starting progress in anniversaryProgress is matched to these rows by place, so a row added
 * or moved here needs the same change there.
 */
export const missions = [
  mission(1, '今日登录{0}次', 1, `${peach}:5;${ticket}:1`),
  mission(
    1,
    '论剑{0}场',
    3,
    `${silk}:5`,
    { by: 'COMPETITIVE_MATCH_REQ' },
    `去论剑:${ViewMapingIndex.ArenaView}`,
  ),
  mission(1, '祈福{0}次', 20, `${cake}:5;${coin}:10`, { by: 'ANNIVERSARY_DRAW_REQ' }),
  mission(2, '累计充值{0}仙石', 60, `${ticket}:3;${silk}:5`, { amount: 'recharge' }),
  mission(
    2,
    '累计充值{0}仙石',
    680,
    `${ticket}:10;1205:2`,
    { amount: 'recharge' },
    `去充值:${ViewMapingIndex.Recharge}`,
  ),
  mission(3, '累计消耗{0}仙石', 1000, `${ticket}:5;${cake}:10`, { amount: 'consume' }),
];

/** Where the monsters of each stage stand. */
export const stages = [
  ['x...x', '.....', '..x..', '.....', '.x.x.'],
  ['..x..', '.x.x.', 'x...x', '.x.x.', '..x..'],
  ['x.x.x', '.x.x.', 'x.x.x', '.x.x.', 'x.x.x'],
];

/**
 * The reward at place 0 needs pass 1, and so on, which gives one reward for each of the three
 * stages.
 */
export const huntRewards = [`${coin}:30;${ticket}:2`, `${coin}:60;1007:2`, '1010:1;1206:1'].map(
  (reward, place) => ({ pass: place + 1, reward }),
);
