/*
 * Paints one building from its Dot and sends the claim request when the icon in the bubble is
 * tapped; a tap on the body goes to the handler that the map passed in. A record enters through
 * updateVo, and dataChanged draws picture, name, ratio effect and bubble from it, from the
 * configuration and from the model.
 */
import { skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseCell } from '@/framework/view/BaseCell';
import { CitywarConfig } from '../CitywarConfig';
import { citywarModel } from '../citywarAccess';
import type { Dot } from '../citywarRecords';

const PULSE = 750;

/** A building on the map. Over the player's own hovers what it has produced. */
export class CitywarBuildItem extends skinned(BaseCell<Dot>, 'CitywarBuildItemSkin') {
  constructor(onTap: () => void) {
    super();
    this.includeInLayout = false;
    this.pivot.set(this.width / 2, this.height / 2);
    this.tap(this.bodyGp, onTap);
    this.itemIcon.setCallBack(() => void applyFunc(ProtoType.CITYWAR_CLAIM_REQ));
  }

  updateVo(dot: Dot): void {
    this.data = dot;
  }

  /**
   * True shows the bubble and false hides it.
   */
  hideDetail(isVisible: boolean): void {
    this.bubbleGp.visible = isVisible;
  }

  /**
   * Records with the same mid count as the same building, even if the ratio differs.
   */
  protected override isSameRecord(shown: Dot, next: Dot): boolean {
    return shown.mid === next.mid;
  }

  protected override dataChanged(): void {
    const { mid, tid, ratio } = this.data;
    const { resource = '', name = '', reward } = CitywarConfig.getConfVo(tid) ?? {};
    this.buildImg.source = resource;
    this.doubleImg.source = CitywarConfig.getDoubelRes(ratio);
    this.nameLb.text = name;
    const isDouble = Number(ratio) === 2;
    this.effGp.x = isDouble ? 0 : 10;
    if (ratio) this.clip(this.effGp, isDouble ? 'citywar2' : 'citywar1_5');

    const model = citywarModel();
    this.hideDetail(model.isInBuild(mid));
    if (!this.bubbleGp.visible) return;
    const [waiting] = model.ljOb;
    // With nothing waiting, the icon is taken from the configured reward and its number stays
    // hidden.
    this.itemIcon.update({ i: (waiting ?? toPair(reward)).k, c: waiting?.v ?? 0 });
    this.itemIcon.showNum(Boolean(waiting));
    this.tween(this.bubbleGp, { loop: true })
      .set({ scale: 0.65 })
      .to({ scale: 0.6 }, PULSE)
      .to({ scale: 0.65 }, PULSE);
  }
}
