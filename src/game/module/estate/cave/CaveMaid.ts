/*
 * Draws the maid in one of three states, decided anew by each update from the maid model. A gift
 * shows the bubble, with or without a hired maid. Without a gift she speaks a line, and if she
 * isn't hired either, the rings that ask for it turn as well. The groups are shown or hidden
 * first, and the effects are then started by what is visible.
 */
import { typeOut } from '@/common/growth/effects';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BasePart } from '@/framework/view/BasePart';
import { MaidConfig } from '@/game/module/social/maid/MaidConfig';
import { MaidType } from '@/game/module/social/maid/MaidConst';

/** The maid in the cave: with a gift in her bubble, or with a line, and asking to be hired while she isn't. */
export class CaveMaid extends skinned(BasePart, 'CaveMaidSkin') {
  update(): void {
    const maid = App.ControllerManager.getControllerModel(ControllerConst.Maid);
    const hasGift = maid.getShowData() !== undefined;
    const isHired = maid.getMailCd() > 0;
    // Comes before any effect is started, since the typed line below runs in this scope.
    this.beginScope();
    // The glow may have been cut off midway, say at 1.01, and a hired maid without a gift has no
    // glow to set the scale right.
    this.maidImg.scale.set(1);
    this.bubbleGp.visible = hasGift;
    this.dialogGp.visible = !hasGift;
    // Hidden only for a hired maid without a gift, who therefore doesn't glow either.
    this.maid2Img.visible = hasGift || !isHired;
    this.employGp.visible = !hasGift && !isHired;
    if (hasGift) this.#showGift();
    else {
      const line = MaidConfig.getLine(isHired ? MaidType.RECRUIT_CAVE : MaidType.NO_RECRUIT_CAVE);
      typeOut(this.scope, this.dialogLb, line);
    }
    if (this.maid2Img.visible) this.#glow();
    if (this.employGp.visible) this.#askToBeHired();
  }

  #showGift(): void {
    this.bubbleImg.visible = false;
    this.clip(this.bubbleEffGp, 'bubble', {
      playNum: 1,
      // The still bubble and its mark appear only once the opening clip has played through.
      callBack: () => {
        this.bubbleImg.visible = true;
        this.clip(this.markEffGp, 'mark');
      },
    });
  }

  #glow(): void {
    this.clip(this.effGp, 'beiguang');
    this.#loop(this.maidImg).to({ scale: 1.02 }, 750).to({ scale: 1 }, 750);
    const rest = { scale: 1, alpha: 0 };
    // Ends at the same values it starts from, so the loop has no visible jump.
    this.#loop(this.maid2Img).set(rest).to({ scale: 1.02, alpha: 0.15 }, 750).to(rest, 750);
  }

  #askToBeHired(): void {
    const [small, full, gone] = [
      { alpha: 0, scale: 0.6 },
      { alpha: 1, scale: 1 },
      { alpha: 0, scale: 1.4 },
    ];
    for (const ring of [this.img02, this.img04]) this.#loop(ring).set({ angle: 0 }).to({ angle: 360 }, 2000);
    // The three loops last 2000 ms each and so keep in step. img05 grows in and fades out. img07
    // grows in during the second half and is full just when img06 starts at full and fades, so the
    // two together act as one ring half a cycle behind img05.
    this.#loop(this.img05).set(small).to(full, 1000).to(gone, 1000);
    this.#loop(this.img06).set(full).to(gone, 1000).wait(1000);
    this.#loop(this.img07).set(small).wait(1000).to(full, 1000);
  }

  #loop(image: Image) {
    return this.tween(image, { loop: true });
  }
}
