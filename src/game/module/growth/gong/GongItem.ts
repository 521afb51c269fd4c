/*
 * Shows one method with its level, attribute, spirit root bonus and the cost of raising it, and
 * sends the requests to raise or forget it. Whenever the cell gets a record, dataChanged rewrites
 * its parts from that record and the shared model. The taps are bound once and read this.data when
 * they fire, so a reused cell acts on the method it shows at that moment.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { confirm } from '@/common/confirm';
import { GameUtils } from '@/common/GameUtils';
import { say } from '@/common/growth/wording';
import { ItemUtils } from '@/common/ItemUtils';
import { canPay, helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { accMul } from '@/framework/helpers/decimals';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { gongModel } from './arts';
import { GongType } from './GongConst';
import type { GongVo } from './GongVo';
import { MethodConfig } from './MethodConfig';

const NAME = 6166;
const LEVEL = 6058;
const NOT_LEARNED = 12753;
const GIVES = 12751;
const ENOUGH = 3002;
const SHORT = 12788;
const SHORT_OF = 6075;
const REALM_TOO_LOW = 6082;
const FORGET = 6084;

/** A method, learned or not. */
export class GongItem extends skinned(BaseCell<GongVo>, 'GongItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.raise.upBtn, () => this.#upgrade());
    this.tap(this.forgetBtn, () => this.#forget());
  }

  protected override dataChanged(): void {
    const { id, lv, attr, conf } = this.data;
    const model = gongModel();
    // The model is asked because a GongVo alone proves nothing: filterBaseGongData also makes
    // records for methods that are not learned.
    const isLearned = model.getHasGong(id);
    const [kind, quality] = [toNumber(conf?.element), toNumber(conf?.quality)];
    const effectId = model.getGfId(kind);
    // The row is looked up by the present level, just as #upgrade does, so the cost shown is the
    // cost that is checked on a tap.
    const cost = model.getCost(MethodConfig.getConsumeByLevel(lv));
    const isHeld = ItemUtils.isItemEnough(cost.id, cost.num);
    this.iconImg.source = conf?.icon ?? '';
    this.elementImg.source = ItemUtils.getElementImg(kind) ?? '';
    this.nameLb.textFlow = trRich(NAME, GameUtils.parseNumberToChinese(quality), conf?.name);
    this.levelLb.textFlow = isLearned ? trRich(LEVEL, lv) : trRich(NOT_LEARNED);
    this.attrLb.textFlow = trRich(GIVES, model.getGongAttrById(id)?.name, attr);
    // The bonus counts once for each grade: an addition of 0.2 at grade 3 makes 0.6, where plain
    // multiplication would give 0.6000000000000001.
    say(this.elementLb, effectId && trRich(effectId, accMul(model.getRootAddtionByElement(kind), quality)));
    this.forgetBtn.visible = Number(conf?.type2) === GongType.SKILL;
    this.raise.show({
      isLearned,
      isCapped: MethodConfig.isFullLevel(lv),
      cost: { itemId: cost.id, count: trRich(isHeld ? ENOUGH : SHORT, cost.num) },
      link: conf?.link,
    });
  }

  #upgrade(): void {
    const row = MethodConfig.getConsumeByLevel(this.data.lv);
    const { id: k, num: v } = gongModel().getCost(row);
    // Runs only after the payment check, so a player who lacks both the cost and the level hears
    // of the cost first.
    const raise = () => {
      if (AvatarUtil.getLv() < toNumber(row?.limit)) toast(REALM_TOO_LOW);
      else applyFunc(ProtoType.METHOD_UPGRADE_REQ, this.data.id);
    };
    if (canPay({ k, v }, helps(SHORT_OF))) raise();
  }

  async #forget(): Promise<void> {
    // Taken before the dialog opens, because the cell may hold another method by the time the
    // player confirms.
    const { id, conf } = this.data;
    if (await confirm({ contStr: trRich(FORGET, conf?.name) })) applyFunc(ProtoType.METHOD_FORGET_REQ, id);
  }
}
