/*
 * Compares a group's present level with the next one and sends the request to raise it. The levels
 * of both members are set against what the next row demands, and the same row feeds the panel's
 * right side.
 */
import { celebrateStep } from '@/common/growth/celebrateStep';
import { GrowthPage } from '@/common/growth/GrowthPage';
import { step } from '@/common/growth/step';
import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { bonusLines } from './bonusLines';
import { FaBaoConfig } from './FaBaoConfig';
import { FaBaoConst } from './FaBaoConst';
import type { FaBaoModel } from './FaBaoModel';

const REACHED = 0x58ff47;
const BELOW = 0xff9583;

/** Raises a group. The server is asked whatever the levels of its treasures are. */
export class FaBaoGroupUpView extends skinned(GrowthPage<FaBaoModel>, 'FaBaoGroupUpViewSkin') {
  override refresh(): void {
    const { model, chosen: group } = this;
    // A group without a level is shown as level 1.
    const level = model.getActFaBaoGroupLv(group) ?? 1;
    // At the highest level there is no row for level + 1, so next is undefined and the title falls
    // back to text 700.
    const [row, next] = [level, level + 1].map((lv) => FaBaoConfig.getResonanceGroupLvData(group, lv));
    model.membersOf(row).forEach((treasure, index) => {
      const { lv } = treasure;
      // With suitstar 30, a treasure of level 28 gets the BELOW colour and one of level 30
      // REACHED. Without a next row, the member shows its default line.
      const line = next && trRich(769, lv >= next.suitstar ? REACHED : BELOW, lv, next.suitstar);
      [this.leftMember, this.rightMember][index]?.show(treasure, line);
    });
    const title = (lv: number) => trRich(766, Palette.text, row?.name, Palette.brown, lv);
    this.panel.show({
      step: model.groupStep(group),
      titles: [title(level), next ? title(next.lv) : 700],
      now: bonusLines(row),
      next: bonusLines(next),
      note: trRich(768, next?.suitstar),
      button: {
        label: 754,
        needs: step({}),
        run: () => celebrateStep(this, this.applyFunc(FaBaoConst.RESONANCE_UP_REQ, group)),
      },
      top: { button: 700, next: new Rich('') },
    });
  }
}
