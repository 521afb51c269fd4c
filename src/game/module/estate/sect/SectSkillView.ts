/*
 * Lists the sect's lessons and shows the progress towards the next job, counted in the item that
 * the promotion costs. The button hands the promotion to `rise`; when the reply arrives, the view
 * announces it and guards the button against further taps.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { rise } from './career';
import { SectJobType } from './SectConst';
import type { SectModel } from './SectModel';
import { SectsConfig } from './SectsConfig';

const JOB = 159;
const AT_TOP = 96;
const PROGRESS = 97;
const RISEN = 1498;

/** What the sect teaches, and the way to the next job. */
export class SectSkillView extends skinned(BaseView<SectModel>, 'SectSkillViewSkin') {
  override refresh(): void {
    const { lid, pos } = this.model;
    const { k, v } = SectsConfig.getRiseCost(pos);
    const held = ItemUtils.getItemCount(k);
    const isTop = this.#isTop;
    setList(this.list, SectsConfig.getSkillList(lid));
    this.labCurr.textFlow = trRich(JOB, SectsConfig.getJobName(pos));
    Object.assign(this.bar, { visible: !isTop, maximum: v, value: held });
    this.labCurrExp.textFlow = isTop ? trRich(AT_TOP) : trRich(PROGRESS, held, v);
    this.currentState = isTop ? 'top' : '';
    // Given as a function, so the job is read when the refusal is asked for, not when this refresh
    // ran.
    this.btnUp.setRefusal(() => (this.#isTop ? AT_TOP : undefined));
    // As on the ladder of jobs: a tap then says what is missing.
    this.btnUp.setGrey(isTop || held < v);
  }

  override updateByModel(_model: BaseModel, messageId: unknown): void {
    this.refreshSoon();
    // Every message redraws, but only the reply to a promotion is announced.
    if (messageId !== ProtoType.SECTS_UPPOS_RES) return;
    toast(RISEN);
    // Who taps on hasn't seen what the next job costs.
    strayTaps.guard(this.btnUp);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_sectskill');
    this.tap(this.btnUp, () => {
      const { pos } = this.model;
      // Job numbers fall as jobs rise: from 5 the next one is 4. The price is the one filed under
      // the current job.
      rise(pos - 1, SectsConfig.getRiseCost(pos));
    });
  }

  get #isTop(): boolean {
    // True at PROTECT and above, where there is no further job to buy.
    return this.model.getIsPosEnough(SectJobType.PROTECT);
  }
}
