import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ExorcismConfig } from './ExorcismConfig';
import { ExorcismPlayType } from './ExorcismConst';
import type { ExorcismModel } from './ExorcismModel';
import { hasFreeGrid } from './hasFreeGrid';

const NAME = 1755;

/** A stage before the fight: its stars, what earns them, and what it brings. */
export class ExorChapterView extends skinned(BaseView<ExorcismModel>, 'ExorChapterViewSkin') {
  override open(posId: Numeric, playType: number): void {
    super.open(posId, playType);
    const stage = ExorcismConfig.getChapter(posId, playType);
    const stars = this.model.getExorcismVo(posId, playType)?.star ?? 0;
    const isHard = playType === ExorcismPlayType.Forever;
    const isPerfect = stars >= ExorcismConfig.starOnePoint;
    this.commDlg.title = tr(NAME, stage?.point);
    this.iconImg.source = stage?.icon ?? '';
    this.stars.setStar(stars);
    this.conditionList.items = isHard ? this.model.getDes() : ExorcismConfig.getStr();
    this.rewardRow.show(strToCommIconRenderData(stage?.firstreward));
    setShown(this.fightBtn, !isPerfect);
    setShown(this.perfectImg, isPerfect);
    this.tap(this.fightBtn, () => {
      if (!hasFreeGrid()) return;
      void this.applyFunc(isHard ? ProtoType.EXORCISM_HARD_FIGHT_REQ : ProtoType.EXORCISM_FIGHT_REQ, posId);
      this.closeSelf();
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.setRectBgClick();
  }
}
