/*
 * Shows one treasure box at the place that its key names and passes a tap on to the callback given
 * at opening. An update keeps the box and, while the player himself is opening it, shows the time
 * left and plans the next update, so the countdown feeds itself until the time is up.
 */
import { skinned } from '@/engine/ui/Component';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { BasePart } from '@/framework/view/BasePart';
import type { GrandHuntBoxData } from './GrandHuntBoxData';
import { GrandHuntConfig, readPoint } from './GrandHuntConfig';
import { huntModel } from './huntAccess';
import { BAR_PACE, openingLine } from './huntTexts';

/** A box on the map. While the player opens it, it counts down. */
export class GrandHuntBoxPanel extends skinned(BasePart, 'GrandHuntBoxPanelSkin') {
  #box: GrandHuntBoxData | undefined;
  #take: ((box: GrandHuntBoxData) => void) | undefined;

  constructor() {
    super();
    this.tap(this.tapGp, () => this.#choose());
  }

  open(box: GrandHuntBoxData, take: (box: GrandHuntBoxData) => void): void {
    this.#take = take;
    this.iconImg.source = GrandHuntConfig.boxdrop.get(box.t)?.icon ?? '';
    this.timeBar.maximum = GrandHuntConfig.openTime;
    this.position.copyFrom(readPoint(box.p));
    this.update(box);
  }

  update(box: GrandHuntBoxData): void {
    this.#box = box;
    // Ends the tick that is still planned. An update from outside would otherwise start a second
    // chain beside the first.
    this.beginScope();
    const left = box.isMy ? box.getLeftTime() : 0;
    this.timeBar.visible = this.timeLb.visible = left > 0;
    if (left <= 0) return;
    this.timeBar.value = left;
    this.timeLb.textFlow = openingLine(left);
    this.after(BAR_PACE, () => this.update(box));
  }

  close(): void {
    this.beginScope();
    this.#box = this.#take = undefined;
  }

  #choose(): void {
    const [box, model] = [this.#box, huntModel()];
    // His own box ignores further taps until a request to end or break off its opening is refused.
    if (!box || (box.isMy && !box.isRefused)) return;
    if (model.checkReborn() || model.checkBoxTime() || model.checkBox()) return;
    this.#take?.(box);
  }
}

ObjectPool.register('GrandHuntBoxPanel', () => new GrandHuntBoxPanel());
