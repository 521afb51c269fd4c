/*
 * Draws one task by joining two sources: the mission record gives progress and the done flag, the
 * config row under the same id gives text, target, points and reward.
 */
import { IconText } from '@/common/label/IconText';
import { Palette } from '@/engine/Palette';
import { joinRich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow, toHtmlStr } from '@/framework/helpers/format';
import { toNumber, toPairList } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { WarfareConfig } from '../WarfareConfig';
import type { Mission } from '../warfareRecords';

const SCORE = 11032;
const CONDITION = 11033;

/** A task of the war: how far it is and what it brings. */
export class WarfareTaskItem extends skinned(BaseCell<Mission>, 'WarfareTaskItemSkin') {
  protected override dataChanged(): void {
    const { id, p = 0, f } = this.data;
    // An id without a config row falls back to a target and points of 0.
    const { txt, count = 0, point = 0, reward } = WarfareConfig.task.get(id) ?? {};
    // Reaching the target is enough: with a target of 5, progress 4 is red and 5 has the other
    // colour.
    const reached = toHtmlStr(p, { color: p >= toNumber(count) ? Palette.enough : Palette.red });
    const condition = [formatTextFlow(txt, count), rich('（'), reached, rich(`/${count}）`)];
    this.conditionLb.textFlow = trRich(CONDITION, joinRich(condition, ''));
    this.rewardLb.textFlow = trRich(SCORE, point);
    this.okImg.visible = f === 1;
    this.descLb.visible = f !== 1;
    // `dataChanged` can run again on the same cell, so the old icons go before new ones are added.
    for (const old of this.rewardGp.removeChildren()) old.destroy({ children: true });
    for (const { k, v } of toPairList(reward)) {
      const cell = Object.assign(new IconText(), { lbColor: Palette.brown, lbSize: 22 });
      this.rewardGp.addChild(cell).initItem(k, String(v));
    }
  }
}
