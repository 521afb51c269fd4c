import { AvatarConfig } from '@/common/config/AvatarConfig';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { attributeRows } from '@/framework/helpers/attributes';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FaBaoConfig } from './FaBaoConfig';
import type { FaBaoModel } from './FaBaoModel';

const ATTRIBUTE = 767;
const [NAME_COLOUR, VALUE_COLOUR] = ['0xfef4cd', '0x93dca0'];

/** Greets a treasure that has just been activated. */
export class FaBaoGetView extends skinned(BaseView<FaBaoModel>, 'FaBaoGetViewSkin') {
  override open(tid: number): void {
    super.open(tid);
    const { name = '', iconbg = '', attr, symbolid } = FaBaoConfig.base.get(tid) ?? {};
    this.heroImg.source = iconbg;
    this.nameLb.text = name;
    this.attrLb.textFlow = joinRich(
      attributeRows(attr).map(({ k, v }) =>
        trRich(ATTRIBUTE, NAME_COLOUR, AvatarConfig.getAttrNameById(k), VALUE_COLOUR, v),
      ),
    );
    this.skillLb.text = `领悟神通：${FaBaoConfig.getSkillBySymbol(symbolid, 1)?.name ?? ''}`;
    this.triumph.play('com_fonts_jhcg_png', this.contentGp, () => this.closeSelf());
  }
}
