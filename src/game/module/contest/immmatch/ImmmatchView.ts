/*
 * The entrance to the immortal match: it tells the stage, the player's points and rank, the time
 * left, and the champion once the final is decided. Each refresh derives this from the model, and
 * the buttons for the preliminaries and the bracket are usable only in stages that have something
 * to show there. Help, the war zone and the shop are reached from here in any stage.
 */
import { NewShopType } from '@/common/config/NewShopType';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { fullName } from '@/game/module/contest/shared/Contestant';
import { FINAL, ImmmatchType } from './ImmmatchConst';
import type { ImmmatchModel } from './ImmmatchModel';
import { wearFrame } from './wearFrame';
import { winnerOf } from './winnerOf';

/**
 * One text for each stage that the model can report.
 */
const STAGES: Readonly<Record<number, string>> = {
  [ImmmatchType.close]: '本届已落幕',
  [ImmmatchType.notOpen]: '尚未开赛',
  [ImmmatchType.prelim]: '海选赛进行中',
  [ImmmatchType.elim]: '淘汰赛进行中',
};
const HELP = 13785;
const UNRANKED = 13792;

/** How the immortal match stands, and the ways to its stages. */
export class ImmmatchView extends skinned(BaseView<ImmmatchModel>, 'ImmmatchViewSkin') {
  override open(): void {
    super.open();
    wearFrame(this.fullDlg);
  }

  override refresh(): void {
    // Before the server has told the stage, the contest counts as not open, which also keeps the
    // button to the preliminaries off.
    const { s = ImmmatchType.notOpen, p, r, hasBracket } = this.model;
    const final = this.model.matchesOf(FINAL)[0];
    // Undefined in two cases: there is no final yet, or it hasn't been fought. The general picture
    // and the champion's group below exclude each other by it.
    const champion = final && winnerOf(final);
    this.stageLb.text = STAGES[s];
    this.heroImg.visible = !champion;
    this.championGp.visible = champion !== undefined;
    this.championBody.updatePeople(champion);
    this.championLb.text = champion ? fullName(champion) : '';
    this.pointsLb.text = p;
    // A rank of 0 shows the text for the unranked.
    this.placeLb.text = r || tr(UNRANKED);
    this.prelimBtn.setUsable(s === ImmmatchType.prelim);
    // The bracket stays open to visitors after the contest has closed, until the next one begins.
    this.elimBtn.setUsable(hasBracket);
    // Given as a function, so the choice can be made again: while the time until the opening is
    // above 0 it counts that, afterwards the time until the end.
    this.countdown(this.timeLb, () => (this.model.ocd.left() ? this.model.ocd : this.model.ecd), {
      endText: '',
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // Settings of the frame and the figure that don't depend on the model, made once.
    this.championBody.isHideTitle();
    this.fullDlg.helpBtnShow = true;
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
    this.tap(this.zoneBtn, () => App.ViewManager.open(ViewConst.ImmmatchZhanqu, this.model.zs));
    this.tap(this.shopBtn, () => App.ViewManager.open(ViewConst.DragonStore, { shopId: NewShopType.XD }));
  }
}
