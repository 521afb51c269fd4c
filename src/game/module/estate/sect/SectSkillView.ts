import { ItemUtils } from '@/common/ItemUtils';
import { openAtLight } from '@/common/list/openAtLight';
import { setList } from '@/common/list/setList';
import { addArrows } from '@/common/popup/addArrows';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { rise } from './career';
import { isLearnable, lessonOf } from './lessons';
import { SectJobType } from './SectConst';
import type { SectModel } from './SectModel';
import { type SectSkillRow, SectsConfig } from './SectsConfig';

const JOB = 159;
const AT_TOP = 96;
const PROGRESS = 97;
const RISEN = 1498;

/** What the sect teaches, and the way to the next job. */
export class SectSkillView extends skinned(BaseView<SectModel>, 'SectSkillViewSkin') {
  /** The row that the player has tapped last, if it was still to be learned. */
  #tapped = -1;

  override open(): void {
    super.open();
    addArrows(this, this.scroller, this.list, 0);
    openAtLight(this, this.scroller, this.list, isLearnable);
  }

  override refresh(): void {
    const { lid, pos } = this.model;
    const { k, v } = SectsConfig.getRiseCost(pos);
    const held = ItemUtils.getItemCount(k);
    const isTop = this.#isTop;
    setList(this.list, SectsConfig.getSkillList(lid));
    this.#goOn();
    this.labCurr.textFlow = trRich(JOB, SectsConfig.getJobName(pos));
    Object.assign(this.bar, { visible: !isTop, maximum: v, value: held });
    this.labCurrExp.textFlow = isTop ? trRich(AT_TOP) : trRich(PROGRESS, held, v);
    this.currentState = isTop ? 'top' : '';
    this.btnUp.setRefusal(() => (this.#isTop ? AT_TOP : undefined));
    // As on the ladder of jobs: a tap then says what is missing.
    this.btnUp.setGrey(isTop || held < v);
  }

  override updateByModel(_model: BaseModel, messageId: unknown): void {
    this.refreshSoon();
    if (messageId !== ProtoType.SECTS_UPPOS_RES) return;
    toast(RISEN);
    // Who taps on hasn't seen what the next job costs.
    strayTaps.guardGone(this.btnUp);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_sectskill');
    this.listen(this.list, 'itemtap', ({ index, item }: ItemTap<SectSkillRow>) => {
      this.#tapped = lessonOf(item).isOwned ? -1 : index;
    });
    this.tap(this.btnUp, () => {
      const { pos } = this.model;
      rise(pos - 1, SectsConfig.getRiseCost(pos));
    });
  }

  /** Once a skill is learned, the next one comes under the finger. */
  #goOn(): void {
    const rows = this.list.items.items as readonly SectSkillRow[];
    const learned = rows[this.#tapped];
    if (!learned || !lessonOf(learned).isOwned) return;
    const next = rows.findIndex((row, index) => index > this.#tapped && isLearnable(row));
    if (next > 0) this.scroller.scrollY += this.list.placeOf(next).y - this.list.placeOf(this.#tapped).y;
    this.#tapped = -1;
  }

  get #isTop(): boolean {
    return this.model.getIsPosEnough(SectJobType.PROTECT);
  }
}
