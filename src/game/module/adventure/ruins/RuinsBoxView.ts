/*
 * Lets the player open boxes until the openings counted by the model are used up. A tap sends the
 * index of the box, and the reply comes back through `updateByModel` together with that index,
 * which decides where the prize is played. While openings remain, closing is answered with a toast
 * instead.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { RuinsBoxItem } from './RuinsBoxItem';
import { RuinsConfig } from './RuinsConfig';
import type { RuinsBody } from './RuinsConst';
import type { RuinsModel } from './RuinsModel';

const OPENINGS = 12351;
const OPENINGS_LEFT = 12382;
const BOXES = 12;

/** Twelve boxes, of which the player opens as many as his grade allows. */
export class RuinsBoxView extends skinned(BaseView<RuinsModel>, 'RuinsBoxSkin') {
  readonly chests = Array.from({ length: BOXES }, (_, index) => this.part<RuinsBoxItem>(`item${index}`)!);

  override open(): void {
    super.open();
    this.commDlg.setCloseHandler(() =>
      this.model.rewardTimes > 0 ? toast(OPENINGS_LEFT) : this.closeSelf(),
    );
    for (const [index, box] of this.chests.entries())
      this.tap(box, () => box.isOpened || this.applyFunc(ProtoType.RUINS_REWARD_REQ, index));
  }

  override refresh(): void {
    const grade = RuinsConfig.grade.get(this.model.gradeId);
    this.evaluateImg.source = grade?.evaluate ?? '';
    this.boxLb.textFlow = trRich(OPENINGS, this.model.rewardTimes, grade?.frequency ?? 0);
  }

  override updateByModel(_model: BaseModel, message: number, body: RuinsBody = {}, index?: unknown): void {
    if (message === ProtoType.RUINS_REWARD_RES) void this.#openBox(Number(index), body);
    this.refreshSoon();
  }

  /** After the last opening the other boxes show what they held. */
  async #openBox(index: number, { ob = [], rewardShow = [] }: RuinsBody): Promise<void> {
    const [prize] = ob;
    // A reply without a prize leaves the box shut and reveals nothing.
    if (!prize) return;
    await this.chests[index]?.show(prize);
    // Collected after the prize was shown, so the box just opened isn't among them, and before the
    // loop, because `show` marks a box as opened at once. Entries are matched by position: with
    // boxes 0 and 3 open, the first goes to box 1, the second to box 2 and the third to box 4.
    const closed = this.chests.filter((box) => !box.isOpened);
    rewardShow.forEach((missed, place) => void closed[place]?.show(missed));
  }
}
