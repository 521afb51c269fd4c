import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { BasePart } from '@/framework/view/BasePart';
import { GrandHuntConfig } from './GrandHuntConfig';
import { huntModel } from './huntAccess';
import { BAR_PACE, openingLine, revivingLine } from './huntTexts';

/** Counts down the player's revival or his opening of a box, and shows only then. It collects the box at the end. */
export class GrandHuntCollectBar extends skinned(BasePart, 'GrandHuntCollectBarSkin') {
  #isReviving = false;

  /** Starts what there is to count, and stops for a box that is given up. */
  update(): void {
    if (this.#isReviving) return;
    const revival = huntModel().getRebornTime();
    const box = openBox();
    if (revival > 0) {
      this.#isReviving = true;
      this.#start(Math.max(GrandHuntConfig.openTime, revival), () => this.#countRevival());
    } else if (!box) this.stop();
    else if (!this.visible && box.getLeftTime() > 0)
      this.#start(GrandHuntConfig.openTime, () => this.#countBox());
  }

  stop(): void {
    this.beginScope();
    this.visible = this.#isReviving = false;
  }

  #start(maximum: number, count: () => void): void {
    this.beginScope();
    this.visible = true;
    this.collectBar.maximum = maximum;
    this.every(BAR_PACE, count);
    count();
  }

  #countRevival(): void {
    const left = huntModel().getRebornTime();
    this.#show(left, revivingLine(left));
  }

  #countBox(): void {
    const box = openBox();
    const left = box?.getLeftTime() ?? 0;
    this.#show(left, openingLine(left));
    if (box && left <= 0) void applyFunc(ProtoType.DUNGEON_BOXEND_REQ, box.p);
  }

  #show(left: number, line: Rich): void {
    this.collectBar.value = left;
    this.collectLb.textFlow = line;
    if (left <= 0) this.stop();
  }
}

function openBox() {
  const box = huntModel().openBoxData;
  return box?.isBreak || box?.isEnd ? undefined : box;
}
