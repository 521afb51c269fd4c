/*
 * Shows what the next star costs and brings, and sends the request for it. The step comes from the
 * model, which also decides whether universal pieces count. Ticking the box changes that choice in
 * the model and notifies its listeners, so the choice outlives this page and holds for all swords.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { addStarImage } from '@/common/display/stars';
import { costText } from '@/common/growth/costText';
import { ItemUtils } from '@/common/ItemUtils';
import { helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { SwordConfig } from './SwordConfig';
import { SwordPage } from './SwordPage';
import { DIM_STAR, HELD_TEXTS, SHORT_OF } from './swordLooks';

const RAISE = 714;
const USE_UNIVERSAL = 12290;

/** Raises the star of a sword for its pieces; universal ones stand in while the box is ticked. */
export class SwordStarView extends skinned(SwordPage, 'SwordStarViewSkin') {
  override refresh(): void {
    const { sword, model } = this;
    // Where 10 pieces are needed and 6 own and 5 universal ones are there, the step is affordable
    // with the box ticked, as 11 covers 10, but not without it.
    const step = model.starStep(sword.tid);
    const universal = toNumber(SwordConfig.base.get(sword.tid)?.omnpieceid);
    addStarImage(this.starGp, SwordConfig.maxStar, sword.star, 'lq_img_star05_png', DIM_STAR);
    this.tickBtn.data = { text: trRich(USE_UNIVERSAL), isShow: model.usesUniversal };
    // At the highest star there is nothing left to pay, so the box goes.
    this.tickBtn.visible = !step.top;
    // The universal pieces are listed after the price whether or not the box is ticked, and show
    // how many are held without a need beside them.
    this.panel.show({
      step,
      now: model.getLvStarAttr(sword),
      next: model.getLvStarAttr(sword, false, true),
      items: [
        ...step.cost.map((price) => ({
          item: { i: price.k, c: price.held },
          caption: costText(price, HELD_TEXTS),
        })),
        {
          item: { i: universal, c: ItemUtils.getItemCount(universal) },
          caption: ItemConfig.getItemName(universal),
        },
      ],
      button: {
        label: RAISE,
        glows: step.ready,
        short: helps(SHORT_OF),
        // The choice is read at the press and sent as 1 or 0, so the server is told of the same
        // rule by which the step was judged.
        run: () => this.applyFunc(ProtoType.SWORD_STAR_REQ, this.chosen, Number(model.usesUniversal)),
      },
      top: { image: 'yj_fonts_ymx_png' },
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.tickBtn, () => {
      // Kept in the model because `starStep` reads it there, also for the lights of other screens.
      this.model.usesUniversal = !this.model.usesUniversal;
      // Lights everywhere tell of the stars that can be raised now.
      this.model.notify();
    });
  }
}
