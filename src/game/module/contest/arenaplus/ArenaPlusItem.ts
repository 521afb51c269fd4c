/*
 * Draws one entry of the ladder and starts fights from it. New data refills the whole cell, while
 * the taps read the data only when they happen, so a cell reused for another entry acts on that
 * one. The player's place decides what is offered: a smaller number opens the detail view, a
 * larger one shows the sweep button, and his own entry only answers with a message.
 */
import { placeTitle } from '@/common/rank/awards';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { BaseCell } from '@/framework/view/BaseCell';
import type { LadderEntry } from './ArenaPlusConst';
import { attack, isOwn, ownPlace, realmOf } from './ladderEntries';

const ONESELF = 10261;
const MEDALS = 3;
const TITLE_SCALE = 4;
const SCALE = { plain: 0.18, tapped: 0.2 };
const BOUNCE = 250;

/** A rung of the ladder. Those above the player are challenged, those below him swept. */
export class ArenaPlusItem extends skinned(BaseCell<LadderEntry>, 'ArenaPlusItemSkin') {
  constructor() {
    super();
    this.tap(this.personGp, () => this.#choose());
    this.tap(this.sweepBtn, () => attack(this.data, false));
  }

  protected override dataChanged(): void {
    const { r, fvo } = this.data;
    this.avatarBody.scale.set(SCALE.plain);
    this.avatarBody.updatePeople(fvo);
    this.avatarBody.setTitleScale(TITLE_SCALE);
    this.titleImg.source = placeTitle(fvo, r);
    this.nameLb.text = fvo.n ?? '';
    this.levelLb.text = realmOf(this.data);
    // Places 1 to 3 have a picture each and the rest share the fourth: 2 gives txzz_img_pm2_png,
    // 57 gives txzz_img_pm4_png.
    this.rankImg.source = `txzz_img_pm${Math.min(r, MEDALS + 1)}_png`;
    this.rankLb.text = r > MEDALS ? r : '';
    this.rankLb.size = r >= 100 ? 22 : 26;
    this.currentState = isOwn(this.data) ? 'own' : '';
    // For a player without a place ownPlace() is infinite, so no entry can be swept.
    this.sweepBtn.visible = !isOwn(this.data) && r > ownPlace();
  }

  #choose(): void {
    if (isOwn(this.data)) toast(ONESELF);
    else if (this.data.r < ownPlace()) {
      const { plain, tapped } = SCALE;
      this.tween(this.avatarBody.scale)
        .to({ x: tapped, y: tapped }, BOUNCE)
        .to({ x: plain, y: plain }, BOUNCE);
      // Opens without waiting for the bounce to end.
      App.ViewManager.open(ViewConst.ArenaPlusDetailView, this.data);
    }
  }
}
