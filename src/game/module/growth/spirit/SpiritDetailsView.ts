/*
 * Fills a window with what one tool gives: its stars, its class, the attributes of the stars with
 * their class bonus, and what its skill converts. All of it is computed once in open from the
 * model and the avatar's attributes; there is no refresh here, so a later change shows only when
 * the window is opened again.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ListDirection } from '@/common/list/ListDirection';
import { joinRich, type Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { attributeRows } from '@/framework/helpers/attributes';
import { accMul } from '@/framework/helpers/decimals';
import { formatTextFlow } from '@/framework/helpers/format';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SpiritConfig } from './SpiritConfig';
import type { SpiritModel } from './SpiritModel';

const TEXTS = { name: 7041, class: 7042, attribute: 7043, bonus: 10000 };

/** All that a tool gives, as it is at the opening. */
export class SpiritDetailsView extends skinned(BaseView<SpiritModel>, 'SpiritDetailsViewSkin') {
  /**
   * SpiritView passes the whole tool, but only its tid is read and the tool is looked up anew in
   * the model.
   */
  override open({ tid }: { tid: number }): void {
    super.open();
    const tool = this.model.tool(tid);
    // For an unknown kind the window opens with its fields left unfilled.
    if (!tool) return;
    const { avatarAttrs } = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
    this.iconImg.source = tool.row.icon;
    this.nLab.textFlow = trRich(TEXTS.name, tool.row.name);
    this.knLab.textFlow = trRich(TEXTS.class, SpiritConfig.className(tool.k));
    this.starView.setStarGrpLay(ListDirection.horizontal, 10, 'left');
    this.starView.updateViewBySpiritVo(tool);
    this.stadd.textFlow = joinRich(
      attributeRows(tool.stAttr).map(({ k, v }) => {
        // The class adds a share of each attribute, rounded down: 250 at a factor of 0.15 gives
        // 37. A bonus that rounds to 0 is left out.
        const bonus = Math.floor(accMul(v, tool.classFactor()));
        const value = withBonus(v, bonus > 0 ? ` ( +${bonus} )` : '');
        return trRich(TEXTS.attribute, AvatarConfig.getAttrNameById(k), value);
      }),
    );
    this.kadd.textFlow = tool.classBonus();
    this.sknLab.text = tool.skName;
    this.skadd.textFlow = joinRich(
      tool
        .conversions()
        .slice(0, 2)
        .map(({ source, target, ratio, line }) => {
          // A conversion turns a share of one avatar attribute into another: 1000 of the source at
          // a ratio of 0.05 gives +50 of the target. An attribute that the avatar lacks counts as
          // 0.
          const gain = Math.floor(accMul(avatarAttrs[source] ?? 0, ratio));
          return withBonus(line, ` ( ${AvatarConfig.getAttrNameById(target)} +${gain} )`);
        }),
    );
  }
}

function withBonus(text: Rich | number, bonus: string): Rich {
  return formatTextFlow('{0}{1}', text, trRich(TEXTS.bonus, bonus));
}
