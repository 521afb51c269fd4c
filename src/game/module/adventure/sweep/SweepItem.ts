/*
 * Shows one mode with its price and gains, and holds the one way by which sweeps are sent. The
 * button of a row and the button for all rows both go through `sweepRows`, which leaves out modes
 * that are still being swept and joins the rest into a single request.
 */
import { setShown } from '@/common/display/setShown';
import type { CommIconData } from '@/common/item/CommIconRender';
import { shortOf } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { toHtmlStr } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type Reward, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { SweepRow } from './SweepModel';

const SWEEP = 861;
const CLAIM = 192;
const MAY_GAIN = 13584;
const GAINS = 13585;
const COUNT = 10696;
const SHORT_OF = 855;
const COST_COLOUR = 0x833f03;

/**
 * The ids that are being swept right now. The set belongs to the module and not to a cell, so a
 * tap on one row and a tap on all rows know of each other.
 */
const underWay = new Set<number>();

/** Sweeps those of these rows that no earlier tap is sweeping already: they would be paid for twice. */
export async function sweepRows(rows: readonly SweepRow[]): Promise<void> {
  // With rows 1, 2 and 3 and a sweep of 2 still running, '1,3' is sent; if nothing is left, no
  // request goes out.
  const ids = rows.map(({ id }) => id).filter((id) => !underWay.has(id));
  if (!ids.length) return;
  // Marked before the wait begins, so that a second tap during the request already finds them.
  for (const id of ids) underWay.add(id);
  await applyFunc(ProtoType.HELPER_REQ, ids.join());
  for (const id of ids) underWay.delete(id);
}

/** A mode that can be swept, with what that costs and brings. */
export class SweepItem extends skinned(BaseCell<SweepRow>, 'SweepItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.sweepBtn, () => void sweepRows([this.data]));
  }

  protected override dataChanged(): void {
    const { nameStr, type, isChance, num, rewardStr } = this.data;
    // Only the first item of the price is shown; a free mode has none, and its cell is hidden
    // below.
    const [cost] = toPairList(this.data.cost);
    this.eventLb.text = nameStr;
    this.sweepBtn.label = tr(type === 1 ? SWEEP : CLAIM);
    this.sweepBtn.setRefusal(() => shortOf(this.data.cost, SHORT_OF));
    this.descLb.textFlow = trRich(isChance ? MAY_GAIN : GAINS);
    this.numLb.textFlow = trRich(COUNT, num);
    setShown(this.costIT, Boolean(cost));
    if (cost) this.costIT.initItem(cost.k, toHtmlStr(cost.v, { color: COST_COLOUR }));
    this.itemList.show(cellsOf(rewardStr));
  }
}

/**
 * A reward comes in two forms. Pairs such as '7:5' carry amounts and go to the common parser; a
 * bare list such as '7,8' only names items, so its cells hide the number. An empty text gives no
 * cells.
 */
function cellsOf(reward: Reward): CommIconData[] {
  if (typeof reward !== 'string' || reward.includes(':')) return strToCommIconRenderData(reward);
  const ids = reward.split(',').filter(Boolean);
  return ids.map((id) => ({ item: { i: Number(id), c: 0 }, showNum: false, isShowJiaoBiao: true }));
}
