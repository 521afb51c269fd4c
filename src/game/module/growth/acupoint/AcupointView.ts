/*
 * Shows the acupoints on a shared board and sends the request to raise one. Every refresh builds
 * the points anew from the model's levels and the config's rows, and the board gets them together
 * with the callback for raising.
 */
import { step } from '@/common/growth/step';
import { skinned } from '@/engine/ui/Component';
import { attributeRows } from '@/framework/helpers/attributes';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import type { Point, PointsLook } from '@/game/module/growth/shared/PointsBoard';
import { AcupointConfig } from './AcupointConfig';
import type { AcupointModel } from './AcupointModel';

/**
 * The number of places decides how many points are built: the first place belongs to acupoint 1,
 * the ninth to acupoint 9.
 */
const LOOK: PointsLook = {
  places: [
    [-120, 200],
    [-236, 110],
    [-262, -20],
    [-190, -146],
    [0, -204],
    [190, -146],
    [262, -20],
    [236, 110],
    [120, 200],
  ],
  texts: { now: 10158, next: 10159, button: 10160, full: 10166 },
  burst: 'acupoint',
  noBg: true,
};

/** The nine acupoints. Whether the player can pay is left to the server. */
export class AcupointView extends skinned(BaseView<AcupointModel>, 'AcupointSkin') {
  override open(): void {
    super.open();
    // Each opening starts at the first acupoint again, whichever was chosen before.
    this.board.chosen = 1;
  }

  override refresh(): void {
    const points = LOOK.places.map((_, index) => this.#point(index + 1));
    this.board.show(LOOK, points, (id) => void this.#raise(id));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_acupoint');
  }

  async #raise(id: number): Promise<void> {
    // The burst waits for the answer and is left out when there is none, so a refused raise shows
    // no success.
    if (await this.answerTo(this.applyFunc(ProtoType.ACUPOINT_UP_REQ, id))) this.board.burst(id);
  }

  #point(id: number): Point {
    const level = this.model.getAlsLvById(id);
    // Level 3 reads the rows of levels 3 and 4. Without a row for the next level the acupoint is
    // at its top, and the cost falls back to the current row.
    const [now, next] = [level, level + 1].map((lv) => AcupointConfig.getConfVo(id, lv));
    return {
      name: AcupointConfig.nameOf(id),
      level,
      now: now && attributeRows(now.attr),
      next: next && attributeRows(next.attr),
      step: step({ top: !next, cost: (next ?? now)?.item }),
      slot: { icon: `xw_point${id}_png`, frame: 'xw_ring_png' },
    };
  }
}
