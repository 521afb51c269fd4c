/*
 * Draws the entrance from the model: the chapter at hand, the first tier that wasn't claimed, the
 * chapter's own reward and the top three of the rank board. `NO_CHAPTER` means that the realm is
 * finished: it changes the texts, greys the button and bars the way in. Entering asks the server
 * first, and the map opens only if the answer lets the player in.
 */
import { NewShopType } from '@/common/config/NewShopType';
import { letsIn } from '@/common/hubs/letsIn';
import { openHelp } from '@/common/popup/help/openHelp';
import { RankConst } from '@/common/rank/RankConst';
import { RankIds } from '@/common/rank/RankIds';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strArraytoItemVo } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ShenmoConfig } from './ShenmoConfig';
import { NO_CHAPTER } from './ShenmoConst';
import type { ShenmoModel } from './ShenmoModel';

const ALL_PASSED = 11369;
const CHAPTER = 11361;
const TIER = 11368;
const CHAPTER_REWARD = 11365;
const NOTHING_LEFT = 604;
const HELP = 11370;

/** The way into the demon realm: the chapter, its rewards, and the three who have come furthest. */
export class ShenmoView extends skinned(BaseView<ShenmoModel>, 'ShenmoSkin') {
  override open(): void {
    this.setResGp('release_shenmo');
    super.open();
    // Not awaited: the podium shows whatever rows the rank model holds when it is drawn.
    void this.applyControllerFunc(ControllerConst.Rank, RankConst.openBoard, RankIds.Shenmo);
  }

  override refresh(): void {
    const { now, canClaim } = this.model;
    const isOver = now === NO_CHAPTER;
    const tier = this.model.getNowShowReward();
    this.chapterLb.textFlow = isOver ? trRich(ALL_PASSED) : trRich(CHAPTER, now);
    this.goBtn.setGrey(isOver);
    // Tier 3 can be claimed once `now` is 4 or more, or when no chapter is left. Without a tier
    // the item gets undefined and shows that nothing remains.
    this.tierItem.show(
      tier && {
        txt: trRich(TIER, tier.value),
        items: tier.items,
        claim: { id: tier.value, isReceive: canClaim },
      },
    );
    const items = strArraytoItemVo(ShenmoConfig.getConfVo(now)?.reward);
    this.chapterItem.show(isOver ? undefined : { txt: trRich(CHAPTER_REWARD, now), items });
    this.#showPodium();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.goBtn, () => void this.#enter());
    this.tap(this.rankLb, () => App.ViewManager.open(ViewConst.ShenmoRankView));
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
    this.tap(this.shopBtn, () => App.ViewManager.open(ViewConst.DragonStore, { shopId: NewShopType.SHENMO }));
  }

  async #enter(): Promise<void> {
    if (!this.#hasChapter() || !(await letsIn(this.applyFunc(ProtoType.SHENMO_ENTER_REQ)))) return;
    // Checked again because `now` may have changed while the request was under way.
    if (this.#hasChapter()) App.ViewManager.open(ViewConst.ShenmoMapView);
  }

  /** Says so when there is none. */
  #hasChapter(): boolean {
    // Only the first seven characters of the text are shown.
    if (this.model.now === NO_CHAPTER) services.toast(tr(NOTHING_LEFT).slice(0, 7));
    return this.model.now !== NO_CHAPTER;
  }

  /**
   * With fewer than three rows the later places are hidden.
   */
  #showPodium(): void {
    const ranking = App.ControllerManager.getControllerModel(ControllerConst.Rank);
    const rows = ranking.boardOf(RankIds.Shenmo).getRankListDatas();
    [this.rank1, this.rank2, this.rank3].forEach((cell, index) => {
      const row = rows[index];
      cell.visible = row !== undefined;
      if (row) cell.data = row;
    });
  }
}
