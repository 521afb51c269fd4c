/*
 * Describes four tabs of rewards as data and leaves showing them to `TabbedListView`. A tab holds
 * a function for its rows, so the configuration is read when rows are asked for and not when the
 * module loads. The first tab marks its rows with pictures; the others put a place or a count into
 * words.
 */
import { type ListTab, TabbedListView } from '@/common/popup/TabbedListView';
import type { Numeric } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { XianmoConfig } from '../XianmoConfig';
import { type XianmoReward, XianmoRewardRenderer } from './XianmoRewardRenderer';

const REWARDS = 12854;
const PLACE = 1073;
const TIMES = 12859;

const tab = (name: number, head: number, note: number, rows: () => XianmoReward[]): ListTab => ({
  name,
  heads: [head, REWARDS],
  note,
  cell: XianmoRewardRenderer,
  rows,
});

const forPlaces = (rank: Numeric, rw: string): XianmoReward => {
  // A rank of `4,10` reads 4-10. A single `3` has no second part, so `last` falls back to `first`
  // and it reads 3, as `3,3` would.
  const [first, last = first] = String(rank).split(',');
  return { words: trRich(PLACE, first === last ? first : `${first}-${last}`), rw };
};

const forCount = (count: Numeric, rw: string): XianmoReward => ({ words: trRich(TIMES, count), rw });

const TABS = [
  tab(12846, 12853, 12857, () => [
    { picture: 'com_fonts_sl_png', rw: XianmoConfig.getInitValue('winReward') },
    { picture: 'com_fonts_sb_png', rw: XianmoConfig.getInitValue('loseReward') },
  ]),
  tab(12842, 12853, 12857, () => XianmoConfig.totalrank.map((row) => forPlaces(row.rank, row.reward))),
  tab(12847, 12855, 12858, () => XianmoConfig.victory.map((row) => forCount(row.wintimes, row.reward))),
  tab(12848, 12856, 12858, () => XianmoConfig.endreward.map((row) => forCount(row.endtimes, row.reward))),
];

/** What the battle brings: for the camp's result, the player's place, his wins and the rows of wins that he ends. */
export class XianmoRewardView extends TabbedListView {
  override open(): void {
    super.open();
    this.showTabs(REWARDS, TABS, 0, { itemW: 150, itemH: 56, gap: 0, labelSize: 24 });
  }
}
