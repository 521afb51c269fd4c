/*
 * Draws the casting screen of the model's current treasure and starts both ways of casting. Each
 * refresh works out the level, the bar and the attributes from the config and builds one step for
 * a single material and another for casting all. A tap on a material opens the dialog that asks
 * for a count, while the button sends everything usable in one request.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { gainPop } from '@/common/growth/effects';
import { step } from '@/common/growth/step';
import { takeStep } from '@/common/growth/takeStep';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import { mayCast } from './FaBaoCastTipView';
import { FaBaoConfig } from './FaBaoConfig';
import type { FaBaoModel } from './FaBaoModel';

const NOT_ACTIVE = 708;
const NO_MATERIALS = '没有可用的材料';

/** Casts spare materials into the current treasure: some of one kind, or all at once. */
export class FaBaoCastView extends skinned(BaseView<FaBaoModel>, 'FaBaoCastViewSkin') {
  override updateByModel(model: BaseModel, change?: unknown, gain?: unknown): void {
    super.updateByModel(model);
    // Only the two casting answers bring a gain to pop up; other news stop at the base class.
    if (change === ProtoType.FABAO_CAST_RES || change === ProtoType.FABAO_CASTALL_RES) {
      gainPop(this.scope, this.gainLb, `经验 +${gain}`);
    }
  }

  override refresh(): void {
    const { current, castMaterials } = this.model;
    const { tid, act, clv, cexp, base } = current;
    // The top is reached when no row follows: with rows up to 10, level 10 finds no 11.
    const top = !FaBaoConfig.getFaBaoCastByTypeAndLv(base?.casttype, clv + 1);
    const maximum = toNumber(FaBaoConfig.getFaBaoCastByTypeAndLv(base?.casttype, clv)?.exp);
    const usable = castMaterials.filter(({ k }) => mayCast(k));
    // Leaves out materials above the player's level; 3 of id 8 and 2 of id 9 become "8:3;9:2".
    const cost = usable.map(({ k, v }) => `${k}:${v}`).join(';');
    const allowed = step({ top, blocked: !act && NOT_ACTIVE });
    // Casting all also needs something usable, but that reason comes up only if nothing else
    // blocks.
    const all = step({ top, blocked: allowed.blocked || (!usable.length && NO_MATERIALS) });
    this.heroStage.show({ name: current.getFaBaoName(), picture: current.getIconBg(), isGray: !act });
    this.panel.show({
      step: all,
      titles: [`铸造${clv}级`, `铸造${clv + 1}级`],
      now: FaBaoConfig.getFaBaoCastAttrByTypeAndLv(base?.casttype, clv),
      next: FaBaoConfig.getFaBaoCastAttrByTypeAndLv(base?.casttype, clv + 1),
      zeros: 'fill',
      bar: { value: cexp, maximum, text: top ? '' : `${cexp}/${maximum}` },
      items: castMaterials.map(({ k, v }) => {
        const item = { i: k, c: v };
        const ask = () => App.ViewManager.open(ViewConst.FaBaoCastTipView, tid, k, item);
        return { item, caption: ItemConfig.getItemName(k), callBack: () => takeStep(allowed, ask) };
      }),
      note: typeof all.blocked === 'boolean' ? undefined : all.blocked,
      button: {
        label: '一键铸造',
        run: () => this.applyFunc(ProtoType.FABAO_CASTALL_REQ, tid, cost),
      },
      top: { text: 745 },
    });
  }
}
