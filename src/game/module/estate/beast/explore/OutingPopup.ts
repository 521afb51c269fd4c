/*
 * Draws an outing for the popups that extend it: the beasts on their positions, the harvest, the
 * time left and the count of snatches. Subclasses call showOuting from refresh with a callback
 * that turns a position into a cell, so the same drawing serves a held point and a team of the
 * player's.
 */
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BeastActConfig } from '../BeastActConfig';
import type { BeastActModel } from '../BeastActModel';
import { POSITIONS } from '../lineUp';
import type { BeastCell } from '../parts/BeastIcon';
import type { Outing } from './Outing';

const HELP = 7118;
const TIME_LEFT = 7133;
const SNATCHES_LEFT = 128;
const NO_SNATCHES = 129;

/** A team at a point, with its harvest and its time. It closes when that is over. */
export class OutingPopup extends skinned(BaseView<BeastActModel>, 'BeastTeamViewSkin') {
  /** `cellAt` tells who stands on a position. */
  protected showOuting(outing: Outing | undefined, cellAt: (pos: number) => BeastCell): void {
    // Covers data that is already over when it is drawn; onEnd below covers the time running out
    // in an open popup.
    if (!outing || outing.isFeel()) {
      this.closeSelf();
      return;
    }
    // pos comes last so that it wins over one in the cell; an empty cell {} still shows its
    // number.
    this.battleGrp.items = POSITIONS.map((pos) => ({ ...cellAt(pos), pos }));
    this.rewardRow.show(strToCommIconRenderData(outing.reward));
    this.noRewardLab.visible = !outing.reward.length;
    this.countdown(this.cdLab, outing.cd, { format: 1, textId: TIME_LEFT, onEnd: () => this.closeSelf() });
  }

  protected showSnatches(): void {
    const { rn } = this.model.sjyVo;
    const most = BeastActConfig.getInitValue('robTimes');
    this.hasLab.textFlow = trRich(rn > 0 ? SNATCHES_LEFT : NO_SNATCHES, rn, most);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.helpBtn, () => openHelp(HELP));
  }
}
