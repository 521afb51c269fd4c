/*
 * Presents one stage of either mode and starts its fight. Opening stores the stage and the mode,
 * and each refresh reads them again to look up the configuration and the player's record. Fighting
 * sends the request of that mode and closes the view without waiting for the reply.
 */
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
  #posId: Numeric = 0;
  #playType: number = ExorcismPlayType.Normal;

  override open(posId: Numeric, playType: number): void {
    super.open(posId, playType);
    this.#posId = posId;
    this.#playType = playType;
  }

  /** The reply to a fight for this stage may come while the player looks at it again. */
  override refresh(): void {
    const [posId, playType] = [this.#posId, this.#playType];
    const stage = ExorcismConfig.getChapter(posId, playType);
    // A stage without a record counts as 0 stars.
    const stars = this.model.getExorcismVo(posId, playType)?.star ?? 0;
    const isPerfect = stars >= ExorcismConfig.starOnePoint;
    this.commDlg.title = tr(NAME, stage?.point);
    this.iconImg.source = stage?.icon ?? '';
    this.stars.setStar(stars);
    this.conditionList.items = this.#isHard ? this.model.getDes() : ExorcismConfig.getStr();
    this.rewardRow.show(strToCommIconRenderData(stage?.firstreward));
    // Button and badge exclude each other: 2 stars still offer the fight, 3 replace it with the
    // badge.
    setShown(this.fightBtn, !isPerfect);
    setShown(this.perfectImg, isPerfect);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.fightBtn, () => this.#fight());
  }

  get #isHard(): boolean {
    // Any mode other than `Forever` counts as normal, just as in ExorcismConfig, so stage,
    // conditions and request stay in step.
    return this.#playType === ExorcismPlayType.Forever;
  }

  #fight(): void {
    // Without a free grid, nothing is sent and the view stays open.
    if (!hasFreeGrid()) return;
    const request = this.#isHard ? ProtoType.EXORCISM_HARD_FIGHT_REQ : ProtoType.EXORCISM_FIGHT_REQ;
    void this.applyFunc(request, this.#posId);
    this.closeSelf();
  }
}
