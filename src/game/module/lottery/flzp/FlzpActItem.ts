import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import type { Scope } from '@/framework/view/Scope';

/** A multiplier on the roulette. */
export class FlzpActItem extends skinned(BasePart, 'FlzpActItemSkin') {
  constructor(readonly bei: number) {
    super();
    this.includeInLayout = false;
    this.beiBit.text = bei;
  }

  setBianKuang(isShown: boolean): void {
    this.bianKuangImg.visible = isShown;
  }

  /** Its frame flips at once, and then so many times more. */
  playMc(scope: Scope, interval: number, repeats: number): Promise<unknown> {
    const flip = () => this.setBianKuang(!this.bianKuangImg.visible);
    const flips = scope.tween({}).call(flip);
    for (let done = 0; done < repeats; done++) flips.wait(interval).call(flip);
    return flips.finished;
  }
}
