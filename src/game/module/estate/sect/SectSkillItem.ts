/*
 * Draws one lesson of the sect and lets the player learn it. A tap passes two gates, first the job
 * and then a slot. Past both, the request goes out; a missing slot leads to the sale in
 * `offerSlot` instead. The job is read from `sectModel()`, the number of slots from `methods()`.
 */
import { confirm } from '@/common/confirm';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { formatTextFlow } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { MethodConfig } from '@/game/module/growth/gong/MethodConfig';
import { sectModel } from './career';
import { isLearnable, lacksSlot, lessonOf, methods } from './lessons';
import { type SectSkillRow, SectsConfig } from './SectsConfig';

const JOB_HELD = 64;
const JOB_LACKING = 65;
const NOT_YET = 13327;
const BUY_SLOT = 6073;
const HELD = 6072;
const SHORT_OF = 6075;

/** A method, unique skill or secret art that the sect teaches. */
export class SectSkillItem extends skinned(BaseCell<SectSkillRow>, 'SectSkillItemSkin') {
  constructor() {
    super();
    // Lessons are free.
    strayTaps.letClaim(this.learnBtn, () => isLearnable(this.data));
    this.tap(this.learnBtn, () => this.#learn());
  }

  protected override dataChanged(): void {
    const { type } = this.data;
    const { icon = '', name, desc, isOwned } = lessonOf(this.data);
    // An owned lesson counts as reached even if the player's present job is too low for it.
    const condition = isOwned || sectModel().getIsPosEnough(type) ? JOB_HELD : JOB_LACKING;
    this.iconImg.source = icon;
    this.nameLb.textFlow = formatTextFlow(name);
    this.descLb.textFlow = formatTextFlow(desc);
    this.conditionLb.textFlow = trRich(condition, SectsConfig.getJobName(type));
    // It is never grey: a tap on what a higher job learns says so.
    this.learnBtn.visible = !isOwned;
    this.learnedImg.visible = isOwned;
  }

  /**
   * The gates are judged at the tap, not when the cell was drawn. The job comes first, so nobody
   * is offered a slot for a lesson that he may not learn yet.
   */
  #learn(): void {
    const { id, type } = this.data;
    if (!sectModel().getIsPosEnough(type)) toast(NOT_YET);
    else if (lacksSlot(this.data)) offerSlot();
    else applyFunc(ProtoType.SECTS_SKILL_REQ, id);
  }
}

/**
 * Sells the next slot but doesn't learn the lesson: that takes another tap afterwards. Who holds 4
 * slots is asked the price of the fifth, `getConsumeByTime(5)`. The dialog opens even if he can't
 * pay; its second line tells how much he has, and the shortage is checked only after he agrees.
 */
async function offerSlot(): Promise<void> {
  const { cellNum } = methods();
  const { id, num, name } = methods().getCost(MethodConfig.getConsumeByTime(cellNum + 1));
  const lines = [trRich(BUY_SLOT, num, name, 1), trRich(HELD, name, ItemUtils.getItemCount(id))];
  if (!(await confirm({ contStr: formatTextFlow('{0}\n{1}', ...lines) }))) return;
  if (!ItemUtils.isItemEnough(id, num)) toast(SHORT_OF, name, num);
  // An earlier purchase may have arrived since, and the next slot costs more.
  else if (methods().cellNum === cellNum) applyFunc(ProtoType.METHOD_EXTEND_REQ);
}
