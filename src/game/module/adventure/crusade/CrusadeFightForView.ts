import { playThenResult } from '@/common/fight/playThenResult';
import { ownRole } from '@/common/gates';
import { addArrows } from '@/common/popup/addArrows';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { CrusadeBody, CrusadeModel } from './CrusadeModel';
import { placeLine, pointsLine, resultOf } from './results';

const MY_PLACE = 10622;
const UNRANKED = 9181;
const MY_POWER = 11775;
const MY_POINTS = 10723;

/** The players whom one may rob of their points. */
export class CrusadeFightForView extends skinned(BaseView<CrusadeModel>, 'CrusadeFightForSkin') {
  override refresh(): void {
    const { robs, pr, pp } = this.model;
    this.itemList.items = robs;
    this.emptyLb.visible = !robs.length;
    this.myRankLb.textFlow = trRich(MY_PLACE, pr || tr(UNRANKED));
    this.myPowerLb.textFlow = trRich(MY_POWER, ownRole().s ?? 0);
    this.myScoreLb.textFlow = trRich(MY_POINTS, pp);
  }

  override updateByModel(_model: BaseModel, changeId?: number, { rst, pc }: CrusadeBody = {}): void {
    if (changeId === ProtoType.CRUSADE_ROBAVA_RES && rst) {
      void playThenResult(rst, {
        result: (isWon) => resultOf(isWon, [pointsLine(pc), placeLine(this.model.pr)]),
      });
    }
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    addArrows(this, this.itemSrc, this.itemList).setArrowSource('com_img_xialajt_png');
  }
}
