import { skinned } from '@/engine/ui/Component';
import type { Point } from '@/framework/helpers/MathUtils';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { showClip } from '@/game/module/festival/shared/game/clips';

const CAUGHT = 14203;
const ESCAPED = 14204;
const LEFT_STANDING = { playNum: 1, unRemove: true };

/** A cell of the melon field. Its melon and its mole come out once, however often they are asked for. */
export class MelonFieldSummerGameItem extends skinned(BasePart, 'MelonFieldSummerGameItemSkin') {
  #removeMelon: (() => void) | undefined;
  #removeMole: (() => void) | undefined;

  constructor(readonly cell: Point) {
    super();
  }

  /** The soil is red where the mole can still be. */
  updateRedClay(isRed: boolean): void {
    this.bgImg.source = isRed ? 'gtyx_img_dred_png' : 'gtyx_img_d_png';
  }

  updateMelon(isDug: boolean): void {
    if (isDug) this.#removeMelon ??= showClip(this.scope, this.effGp, 'gtyx_mc_xgcd', LEFT_STANDING);
    else {
      this.#removeMelon?.();
      this.#removeMelon = undefined;
    }
  }

  /** Without a mole the cell hides it again. */
  updateMouse(mole: { isCaught: boolean } | undefined): void {
    if (!mole) {
      this.#removeMole?.();
      this.#removeMole = undefined;
      this.textGp.visible = false;
      return;
    }
    const callBack = () => {
      this.textGp.visible = true;
    };
    this.mouseLb.textFlow = trRich(mole.isCaught ? CAUGHT : ESCAPED);
    this.#removeMole ??= showClip(this.scope, this.effGp, 'gtyx_mc_dscd', { ...LEFT_STANDING, callBack });
  }
}
