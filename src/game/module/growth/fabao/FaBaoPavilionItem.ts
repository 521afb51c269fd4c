import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { FaBaoVoShowFrameSource } from './FaBaoConst';
import { FaBaoEffect } from './FaBaoEffect';
import type { FabaoVo } from './FabaoVo';

const SPARKS = 9;

/** A treasure on its stand, with a label that tells what can be done with it. */
export class FaBaoPavilionItem extends skinned(BaseCell<FabaoVo>, 'FaBaoPavilionItemSkin') {
  readonly #effect = new FaBaoEffect();

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The sparks stand 19 apart, from x 0 to x 152, and start transparent, outside the layout.
    for (let index = 0; index < SPARKS; index++) {
      const place = { x: index * 19, width: 16, height: 16, alpha: 0, includeInLayout: false };
      this.sparkGp.addChild(Object.assign(new Image('fb_img_spark_png'), place));
    }
    growFromMiddle(this.echoGp);
    this.tap(this.touchGp, () => {
      App.ControllerManager.getControllerModel(ControllerConst.FaBao).setCurrFabaoTid(this.data.tid);
      App.ViewManager.open(ViewConst.FaBaoMain);
    });
  }

  protected override dataChanged(): void {
    const treasure = this.data;
    this.nameLb.text = treasure.getFaBaoName();
    say(this.lvLb, treasure.act ? trRich(764, treasure.lv) : 750);
    this.currentState = treasure.act ? 'active' : '';
    this.iconImg.source = treasure.getIconBg();
    setGray(this.iconImg, true);
    this.figure.show(treasure.act ? treasure : undefined);
    if (treasure.act) this.#effect.playPavilionMc1(this.sparkGp.children);
    else this.#effect.stopPavilionMc1();
    this.#showLabel(FaBaoVoShowFrameSource[treasure.todo] ?? []);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#effect.stopPavilionMc1();
    this.#effect.stopPavilionMc2();
    this.figure.show(undefined);
  }

  #showLabel(pictures: readonly string[]): void {
    this.todoGp.visible = pictures.length > 0;
    for (const group of [this.wordGp, this.echoGp]) {
      // Images are added but not taken away. After a label of four pictures, one of two leaves the
      // last two images with an empty source.
      while (group.children.length < pictures.length) group.addChild(new Image());
      group.children.forEach((image, index) => {
        if (image instanceof Image) image.source = pictures[index] ?? '';
      });
    }
    if (pictures.length) this.#effect.playPavilionMc2(this.lightImg, this.echoGp);
    else this.#effect.stopPavilionMc2();
  }
}
