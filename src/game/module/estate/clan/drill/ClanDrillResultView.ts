/*
 * Reports the attack that has just ended, from what the model holds of it. The controller sets the
 * enemy before it opens this view, and the model's `updateData` stores the result, since `open`
 * reads both at once. The player's teams come from his saved attack formation, the other side from
 * the enemy's defenders. The reward is shown as icons first and handed to `services.showItems` at
 * the close.
 */
import { setList } from '@/common/list/setList';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { Reward } from '@/framework/helpers/rewards';
import { withoutNulls } from '@/framework/helpers/withoutNulls';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { ClanarenaModel } from './ClanarenaModel';
import type { TeamRow } from './ClanDrillTeamItem';
import { ownSide, shownSide } from './teams';

const WON = { title: 871, tip: 876 };
const LOST = { title: 872, tip: 875 };
export const titleOf = (isWin: boolean) => (isWin ? WON : LOST).title;
const EXTRA = { title: 1522, line: 1523, button: 3135 };

/** How the last attack went, team by team. Its gains fly when it closes. */
export class ClanDrillResultView extends skinned(BaseView<ClanarenaModel>, 'ClanDrillResultViewSkin') {
  override open(): void {
    super.open();
    const { result, enemy, fight } = this.model;
    const { isWin, ob, pr, p = 0, fs = [] } = withoutNulls(result);
    const rank = enemy?.r ?? 0;
    // Bouts come in the order of the teams but count from 0, while formations are keyed from 1:
    // the bout at index 0 pairs `fight[1]` with the enemy's team 1.
    const rows = fs.map(({ v }, index): TeamRow => {
      const id = index + 1;
      return { id, isWon: Boolean(v), sides: [ownSide(fight[id]), shownSide(enemy?.fs?.[id], enemy?.isNpc)] };
    });
    this.commDlg.textId = titleOf(Boolean(isWin));
    this.tipLb.textFlow = isWin ? trRich(WON.tip, rank) : trRich(LOST.tip);
    setList(this.list, rows);
    this.rewards.show(strToCommIconRenderData(ob));
    // The closure keeps the reward, rank and change of this opening, so a later result in the
    // model does not alter what is shown at the close. The extra reward needs a win and gets a
    // window of its own, whose button shows its items.
    this.own(() => {
      if (ob?.length) services.showItems(ob);
      if (isWin && pr?.length) showExtra(pr, trRich(EXTRA.line, rank, p));
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.sureBtn, () => this.closeSelf());
  }
}

function showExtra(reward: Reward, topLab: Rich): void {
  App.ViewManager.open(ViewConst.RewardShowNew, {
    title: tr(EXTRA.title),
    topLab,
    renderData: strToCommIconRenderData(reward),
    btnData: { label: tr(EXTRA.button), handler: () => services.showItems(reward) },
  });
}
