import type { LineupDownBox } from '@/common/list/LineupDownBox';
import type { DownBoxEntry } from '@/common/list/LineupDownBoxItem';
import { Label } from '@/engine/ui/Label';
import type { Numeric } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import type { BossRankRow } from './bossModes';

const NOBODY = 10417;
const ROW_HEIGHT = 44;

/** The places of a drop-down top list. */
export const BossRankNum = 5;

/** Exactly so many places: those that nobody holds say so. */
export function topPlaces(rows: readonly BossRankRow[], count: number): BossRankRow[] {
  return Array.from(
    { length: count },
    (_, index) => rows[index] ?? { r: index + 1, n: trRich(NOBODY), d: 0 },
  );
}

/** Fills the drop-down box of a boss's screen, 300 wide, with the best. A tap on one of them only folds it. */
export function showTopList(
  box: LineupDownBox,
  rows: readonly BossRankRow[],
  write: (total: number) => Numeric = String,
  { count = BossRankNum, rowHeight = ROW_HEIGHT } = {},
): void {
  const entries = topPlaces(rows, count).map(
    ({ n, d }, index): DownBoxEntry => ({
      name: n,
      skinName: 'WorldBossDownBoxItemSkin',
      callFunc: (cell) => {
        cell.height = rowHeight;
        const [rankLb, hurtLb, bgImg] = ['rankLb', 'hurtLb', 'bgImg'].map((name) => cell.part(name));
        if (rankLb instanceof Label) rankLb.text = index + 1;
        if (hurtLb instanceof Label) hurtLb.text = write(d);
        if (bgImg) bgImg.visible = index % 2 === 1;
      },
    }),
  );
  box.setWBDBSkinHeight(count, rowHeight);
  box.onlySetData(entries);
}
