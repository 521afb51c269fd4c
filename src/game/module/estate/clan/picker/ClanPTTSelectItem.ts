/*
 * Draws one line of the disciple picker, suited to the screen that will send him. The view id in
 * the data selects an entry of `purposes`, which decides the talents, the wording of an injury and
 * the stamp. The rest comes from the disciple himself.
 */
import { joinRich, Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow, toHtmlStr } from '@/framework/helpers/format';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { ClanConfig } from '../ClanConfig';
import type { DiscipleVo } from '../DiscipleVo';
import { purposes } from './purposes';

export interface PickerLine {
  disVo: DiscipleVo;
  /** The view id of the screen that sends him. */
  type: number;
  isSelect: boolean;
  /** The attribute that a task asks for. */
  attrId?: number | undefined;
}

const LEVEL = 12463;
const HEALTH = 12464;
/** The names of the states of health follow this id. */
const TALENTS = 12465;
const NONE = 9053;
const UNFIT = 12536;
const TALENT_COLOUR = 0x307607;

/** A disciple with what matters to the place where he may be sent. */
export class ClanPTTSelectItem extends skinned(BaseCell<PickerLine>, 'ClanPTTSelectItemSkin') {
  protected override dataChanged(): void {
    const { disVo, type, isSelect, attrId } = this.data;
    const purpose = purposes[type];
    // A screen without an entry leaves the cell as it was.
    if (!purpose) return;
    const talents = disVo.talentsOf(...purpose.talents).map(({ desc2 }) => formatTextFlow(desc2));
    const talentText = talents.length ? joinRich(talents, '，') : trRich(NONE);
    const state = disVo.getHealthState();
    // The state of health finds the row and the purpose the column. For the unhurt the text is
    // empty.
    const injury = formatTextFlow(disVo.getIsHurt() ? ClanConfig.healthy.get(state)?.[purpose.injury] : '');
    this.icon.data = {
      discipleVo: disVo,
      isShowState: true,
      isShowType: type === ViewConst.ClanDoorTaskView,
    };
    this.lvLb.textFlow = trRich(LEVEL, disVo.lvName);
    // Emptied when no attribute is asked for, so that an earlier line's value doesn't remain.
    this.attrLb.textFlow = attrId
      ? new Rich(`${ClanConfig.getDiscpleAttrName(attrId)} ${disVo.getAttrById(attrId)}`)
      : '';
    this.talentLb.textFlow = trRich(TALENTS, toHtmlStr(talentText, { color: TALENT_COLOUR }));
    // The state is added to the base id, so state 2 reads text 12467. Being laid up replaces the
    // injury's effect.
    this.healthLb.textFlow = trRich(
      HEALTH,
      joinRich([trRich(TALENTS + state), disVo.isLaidUp() ? trRich(UNFIT) : injury], ''),
    );
    this.stampImg.source = purpose.stamp(disVo) || '';
    this.selImg.visible = isSelect;
  }
}
