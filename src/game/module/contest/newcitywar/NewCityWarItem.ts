/*
 * Draws one mine of the map from its id, which is all the cell gets; the holder and the times are
 * looked up in the model at each drawing. dataChanged shows the look and the name, and #showHeld
 * adds what applies just to a held mine. While an occupation or a protection runs, the cell sets
 * its own data again after a second, and that keeps the times moving.
 */
import type { FederatedEvent } from 'pixi.js';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatByType } from '@/framework/helpers/durationText';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Mine } from './Mine';
import { NewcitywarConfig } from './NewcitywarConfig';
import { warModel } from './warModel';

const TITLE = 13954;
const FREE = 13955;
const PROTECTED = 13956;

/** A mine on the map, by its id: who holds it, and for how long. */
export class NewCityWarItem extends skinned(BaseCell<number>, 'NewCityWarItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this, () => App.ViewManager.open(ViewConst.NewCityWarOreView, this.data));
    this.listen(this.addBtn, 'pointertap', (event?: FederatedEvent) => {
      // The button lies on the cell, whose own tap opens the mine's popup; without this both
      // popups would open.
      event?.stopPropagation();
      App.ViewManager.open(ViewConst.NewCityWarAddTimeView);
    });
  }

  protected override dataChanged(): void {
    const { n, src } = NewcitywarConfig.lookOf(this.data);
    const mine = warModel().m.get(this.data);
    this.titleLb.textFlow = trRich(TITLE, n, NewcitywarConfig.build.get(this.data)?.level);
    this.iconImg.source = src;
    this.nameLb.textFlow = mine ? mine.holderName : trRich(FREE);
    this.nameLb.color = warModel().isOwn(mine) ? Palette.lime : Palette.cream;
    // The cell may have shown a held mine before, so its parts are hidden first and #showHeld
    // brings back those that apply. A free mine ends here.
    for (const part of [this.img, this.warLb, this.termGp, this.addBtn]) part.visible = false;
    if (mine) this.#showHeld(mine);
  }

  #showHeld(mine: Mine): void {
    const { data: mineId } = this;
    const model = warModel();
    const { tcd, fcd, at } = mine;
    const isOwn = model.mid === mineId;
    this.img.visible = true;
    this.img.source = model.isOnOwnSide(mine) ? 'xldt_fonts_meng_png' : 'xldt_fonts_mh_png';
    this.addBtn.visible = isOwn && model.extensionsLeft > 0;
    if (tcd.left()) {
      this.termGp.visible = true;
      // The bar's full length is the extra time at, turned from milliseconds into whole seconds,
      // plus the basic sumTime. An at of 90500 counts as 91 seconds. The value is what is left, so
      // the bar shrinks.
      this.pb.maximum = Math.ceil(at / 1000) + NewcitywarConfig.getInitNumber('sumTime');
      this.pb.value = tcd.seconds();
      this.timeLb.text = formatByType(tcd.seconds() * 1000, 1);
    }
    if (tcd.left() && isOwn) {
      this.clip(this.kcGp, 'xldt_mc_ckzysz', { x: -45, y: -17 });
      this.clip(this.aniGp, 'tcgk_mc_caikuang', { x: -130, y: -100 });
    }
    if (fcd.left()) {
      this.warLb.visible = true;
      this.warLb.textFlow = trRich(PROTECTED, formatByType(fcd.seconds() * 1000, 1));
      this.clip(this.shieldGp, 'xldt_mc_bbz', { x: -140, y: -105 });
    }
    // With neither clock running nothing changes by the second, so no further drawing is planned.
    if (!tcd.left() && !fcd.left()) return;
    // Drawn again, the cell keeps the clips that still apply and ends the others.
    this.after(1000, () => {
      this.data = mineId;
    });
  }
}
