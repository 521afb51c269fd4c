/*
 * Draws the eight positions on a shared board and sends the wish to raise one to the server. A
 * refresh builds a fresh point for each position from the model and the config, and the board
 * calls back with the position to raise. The view keeps no levels itself.
 */
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { LayerManager } from '@/framework/view/layers';
import type { Point, PointsLook } from '@/game/module/growth/shared/PointsBoard';
import { POSITIONS, ShenhunConfig } from './ShenhunConfig';
import type { ShenhunModel } from './ShenhunModel';

/**
 * Positions 1 to 4 lie on the left and 5 to 8 on the right, the same split that decides between
 * `cost1` and `cost2`.
 */
const LOOK: PointsLook = {
  places: [
    [-100, -168],
    [-220, -74],
    [-220, 68],
    [-100, 170],
    [100, 170],
    [220, 68],
    [220, -74],
    [100, -168],
  ],
  texts: { now: 10143, next: 10144, button: 10145, full: 745 },
  burst: 'fban_mc_ss1',
};

/** The eight positions of the soul. As the page of a hub it has no frame of its own. */
export class ShenhunView extends skinned(BaseView<ShenhunModel>, 'ShenhunSkin') {
  override open(): void {
    super.open();
    this.board.chosen = 1;
    this.giftBtn.visible = !GameUtils.getIsHideInWexin();
    this.currentState = this.myParent === LayerManager.UI_Main ? 'alone' : '';
  }

  override refresh(): void {
    const points = POSITIONS.map((position) => this.#point(position));
    this.board.show(LOOK, points, (position) => void this.#raise(position));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_shenhun');
  }

  /** The server is asked also when too little is held. */
  async #raise(position: number): Promise<void> {
    const { short } = this.model.stepOf(position);
    if (short) ItemUtils.showTips(short.k);
    // The burst waits for the answer and is left out when that is falsy.
    if (await this.answerTo(this.applyFunc(ProtoType.SOUL_UP_REQ, position))) this.board.burst(position);
  }

  /**
   * At level 0 `now` stays empty, the icon is gray and `next` shows level 1. At the last level
   * there is no further row, so `next` is undefined. Positions count from 1 but the names from 0,
   * hence the minus one.
   */
  #point(position: number): Point {
    const level = this.model.getPosLv(position);
    const step = this.model.stepOf(position);
    return {
      name: ShenhunConfig.getInitList('posName')[position - 1] ?? '',
      level,
      now: level ? ShenhunConfig.totals(level, position) : undefined,
      next: ShenhunConfig.totals(level + 1, position),
      step,
      slot: {
        icon: `sh_point${position}_png`,
        frame: 'sh_ring_png',
        isGray: !level,
        glows: step.ready && jyan_mc_tx,
      },
    };
  }
}
