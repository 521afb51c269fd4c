/*
 * Draws one destination from the clan's current state and hands the scene inside it the id and a
 * tap handler. Locked shows the unlock button, open and unoccupied the go button; with a traveller
 * there is neither, and the scene's own tap leads on.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseCell } from '@/framework/view/BaseCell';
import type { ClanTravelRow } from '../clanRows';
import { clanModel } from '../clanScreens';

const SLIDE = { way: 600, time: 620, apart: 120 };

/** A destination in the list: locked, free, or with its traveller. */
export class ClanDoorTravelItem extends skinned(BaseCell<ClanTravelRow>, 'ClanDoorTravelItemSkin') {
  /** Slides in from the left, after the cells above it. */
  playOpenEffect(index: number): void {
    this.bodyGp.x = -SLIDE.way;
    // The cell at index 3 waits 360 and arrives at 980, so neighbouring cells overlap in their
    // slides.
    this.tween(this.bodyGp)
      .wait(index * SLIDE.apart)
      .to({ x: 0 }, SLIDE.time);
    // A slide cut short would otherwise leave the body off to the left.
    this.own(() => {
      this.bodyGp.x = 0;
    });
  }

  protected override dataChanged(): void {
    const id = Number(this.data.id);
    const { clan } = clanModel();
    const isOpen = clan.isTravelOpen(id);
    this.scene.data = { id, onTap: () => App.ViewManager.open(ViewConst.ClanDoorTravelSendView, id) };
    this.unlockBtn.visible = !isOpen;
    this.unlockBtn.viewData = [ViewConst.ClanPTUnlockView, id];
    this.goBtn.visible = isOpen && !clan.trs.has(id);
    this.goBtn.viewData = [ViewConst.ClanDoorTravelSendView, id];
  }
}
