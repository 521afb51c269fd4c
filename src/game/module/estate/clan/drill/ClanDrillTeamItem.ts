import { setShown } from '@/common/display/setShown';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { DiscipleIconData } from '../picker/DiscipleIcon';
import { ClanDrillDiscipleNum } from './ClanarenaConst';
import { outcomePicture, type Side } from './teams';

export interface TeamRow {
  /** The number of the team. */
  id: number;
  /** One side, or two that meet. */
  sides: readonly Side[];
  /** How their bout ended for the player. */
  isWon?: boolean;
}

const TEAM = 1501;
const EMPTY_PLACE = 12604;

/** A team of the drill, alone or against another: in a formation, a result or a record. */
export class ClanDrillTeamItem extends skinned(BaseCell<TeamRow>, 'ClanDrillTeamItemSkin') {
  protected override dataChanged(): void {
    const { id, sides, isWon } = this.data;
    const [first, second] = sides;
    this.titleLb.textFlow = trRich(TEAM, NumberToChinese(id));
    this.resultImg.source = isWon === undefined ? '' : outcomePicture(isWon);
    this.leftLb.text = first?.score ?? '';
    this.rightLb.text = second?.score ?? '';
    setList(this.leftList, headsOf(first));
    setList(this.rightList, headsOf(second));
    setShown(this.rightList, !!second);
  }
}

function headsOf(side: Side | undefined): DiscipleIconData[] {
  if (!side) return [];
  const { disciples, isMask, onTap } = side;
  return Array.from({ length: ClanDrillDiscipleNum }, (_, place) => ({
    discipleVo: disciples[place],
    nameStr: disciples[place] ? undefined : trRich(EMPTY_PLACE),
    hideAdd: !onTap,
    isMask,
    callBack: onTap,
  }));
}
