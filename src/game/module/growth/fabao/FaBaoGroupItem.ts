/*
 * Each cell reads the state of its group from the FaBao model whenever its data is set. The
 * group's level decides everything else: without one the button sends the activation request, with
 * one it opens the popup for raising.
 */
import { step } from '@/common/growth/step';
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { bonusLines } from './bonusLines';
import type { ResonanceRow } from './FaBaoConfig';
import { FaBaoConfig } from './FaBaoConfig';
import { FaBaoConst } from './FaBaoConst';

/** A group of two treasures: its bonus, and a button that activates it or leads to raising it. */
export class FaBaoGroupItem extends skinned(BaseCell<ResonanceRow>, 'FaBaoGroupItemSkin') {
  protected override dataChanged(): void {
    const { group, name } = this.data;
    const model = App.ControllerManager.getControllerModel(ControllerConst.FaBao);
    const members = model.membersOf(this.data);
    for (const [index, treasure] of members.entries())
      [this.leftMember, this.rightMember][index]?.show(treasure);

    const level = model.getActFaBaoGroupLv(group);
    // An inactive group previews the bonus of level 1, which is greyed below.
    const row = FaBaoConfig.getResonanceGroupLvData(group, level ?? 1);
    [this.leftLb, this.rightLb].forEach((label, column) => {
      // Deals the lines out to two columns by turns: of three lines, 0 and 2 go left and 1 goes
      // right.
      label.textFlow = bonusLines(row, (index) => index % 2 === column);
      setGray(label, !level);
    });

    const isWhole = members.every(({ act }) => act);
    const glows = model.groupStep(group).ready;
    say(this.nameLb, level ? trRich(774, name, level) : trRich(775, name, trRich(isWhole ? 11434 : 750)));
    if (level) {
      // No condition is set here, as the popup shows what the next level needs.
      const run = () => App.ViewManager.open(ViewConst.FaBaoGroupUp, group);
      this.actionBtn.show(step({}), { label: 754, glows, run });
      return;
    }
    // Becomes the text naming both treasures while one is still inactive, and false once both are
    // active.
    const blocked = !isWhole && trRich(771, ...members.map((treasure) => treasure.getFaBaoName()));
    const run = () => applyFunc(FaBaoConst.RESONANCE_ACT_REQ, group);
    this.actionBtn.show(step({ blocked }), { label: 705, glows, run });
  }
}
