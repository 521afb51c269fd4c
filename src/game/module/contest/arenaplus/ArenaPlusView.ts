import { ItemIds } from '@/common/config/ItemIds';
import { NewShopType } from '@/common/config/NewShopType';
import { SettingIds } from '@/common/config/SettingIds';
import { ShopType } from '@/common/config/ShopType';
import { confirm } from '@/common/confirm';
import { playThenResult } from '@/common/fight/playThenResult';
import { ItemUtils } from '@/common/ItemUtils';
import { markSeen } from '@/common/markSeen';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { lengBtnEff } from '@/framework/effects/descriptors';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { Countdown } from '@/framework/module/Countdown';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FunctionID } from '@/platform/FunctionID';
import { ArenaPlusConfig } from './ArenaPlusConfig';
import { ArenaPlusTab, type LadderFight } from './ArenaPlusConst';
import { ArenaPlusItem } from './ArenaPlusItem';
import type { ArenaPlusModel } from './ArenaPlusModel';

const PLACE = 1411;
const UNRANKED = 1412;
const REWARD = 10204;
const NONE = 9053;
const NEXT_TRY = 10205;
const TRIES = 10206;
const BUY = 10207;
const BUYS_LEFT = 10208;
const NO_GOLD = 10209;
const RECHARGE = 3366;
const COLOURS = { left: 9881101, none: 12536137 };

/** The entries zigzag down two columns. */
const RUNG = { across: 300, down: 159, top: 20 };
/** Milliseconds until the entries have their places and the list can be scrolled to its end. */
const LAID_OUT = 100;

/** Those around the player on the ladder, what his place brings, and his tries. */
export class ArenaPlusView extends skinned(BaseView<ArenaPlusModel>, 'ArenaPlusSkin') {
  readonly dataList: ArenaPlusItem[] = [];
  /** The time at whose end the server was last asked. A reply that brings no other isn't asked about again. */
  #askedAbout: Countdown | undefined;
  /** Who stood on the ladder when it was last drawn. */
  #climbers = '';

  override open(): void {
    super.open();
    this.#askedAbout = undefined;
    this.#climbers = '';
    this.fullDlg.addHomeHeadIds([ItemIds.gold, ItemIds.LunDaoBi, ItemIds.exp]);
    this.buyBtn.visible = !services.hasFeature(FunctionID.XUNLU_EXAMINE_VERIFY_SERVER);
    const reload = () => void this.applyFunc(ProtoType.ARENA_LOADVIEW_REQ);
    this.every(ArenaPlusConfig.getInitNumber('refreshInterval') * 1000, reload);
    this.eachConnection(reload);
    markSeen(SettingIds.ArenaPlus);
  }

  override updateByModel(model: BaseModel, change?: number, fight?: LadderFight, isFight = false): void {
    // The ladder scrolls back to the player's own rung only when it has changed itself.
    if (model !== this.model) return;
    super.updateByModel(model);
    if (change !== ProtoType.ARENA_FIGHT_RES || !fight?.rst) return;
    const { rst, ob } = fight;
    const result = ob?.length ? { rewardList: ob, isSucceed: Number(rst.v) === 1 } : undefined;
    void playThenResult(rst, { skip: !isFight, result });
  }

  override refresh(): void {
    const { r, fn, bn } = this.model;
    this.placeLb.textFlow = r ? trRich(PLACE, r) : trRich(UNRANKED);
    this.rewardLb.text = tr(REWARD) + (this.placeReward.show(r) ? '' : tr(NONE));
    this.triesLb.textFlow = trRich(TRIES, `${fn + bn}/${ArenaPlusConfig.getInitValue('freeTimesLimit')}`);
    App.MCUtils.setBtnEffect(this.rankBtn, lengBtnEff, this.model.getRedPoint(), {
      scaleX: 0.9,
      scaleY: 0.9,
    });
    this.#showNextTry();
    this.#showEntries();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_arenaPlus');
    this.tap(this.buyBtn, () => this.#buyTry());
    this.tap(this.storeBtn, () => App.ViewManager.open(ViewConst.DragonStore, { shopId: NewShopType.ARENA }));
    this.tap(this.logBtn, () => App.ViewManager.open(ViewConst.ArenaPlusOtherView, ArenaPlusTab.log));
    this.tap(this.rankBtn, () => App.ViewManager.open(ViewConst.ArenaPlusOtherView, ArenaPlusTab.rank));
  }

  #showNextTry(): void {
    const { fnCd } = this.model;
    const onEnd = () => void this.#askForTry(fnCd);
    this.countdown(this.timeLb, fnCd, { textId: NEXT_TRY, format: 1, lowersFirst: true, endText: '', onEnd });
  }

  /** After a refused or lost request the next redraw asks again. */
  async #askForTry(time: Countdown): Promise<void> {
    if (time.value <= 0 || time === this.#askedAbout) return;
    this.#askedAbout = time;
    const answer = await this.applyFunc(ProtoType.ARENA_REFRESHNUM_REQ);
    if (!answer?.ok) this.#askedAbout = undefined;
  }

  #showEntries(): void {
    const { views } = this.model;
    for (const surplus of this.dataList.splice(views.length)) surplus.destroy();
    for (const [index, record] of views.entries()) {
      this.dataList[index] ??= this.ladderGp.addChild(new ArenaPlusItem());
      const entry = this.dataList[index];
      entry.position.set((index % 2) * RUNG.across, index * RUNG.down + RUNG.top);
      entry.data = record;
    }
    // At his first visit the player is left to look at the top. Later he is while the same people stand there.
    const [before, climbers] = [this.#climbers, views.map(({ aid }) => aid).join()];
    this.#climbers = climbers;
    if (!services.hasSetting('ArenaPlus') || climbers === before) return;
    this.after(LAID_OUT, () => {
      this.ladderScr.scrollY = this.ladderScr.maxScrollY;
    });
  }

  async #buyTry(): Promise<void> {
    const { hbn } = this.model;
    const price = ArenaPlusConfig.getBygPrice(hbn);
    const most = ArenaPlusConfig.getInitNumber('buyTimes');
    const botTipStr = trRich(BUYS_LEFT, hbn < most ? COLOURS.left : COLOURS.none, most - hbn, most);
    if (!(await confirm({ contStr: trRich(BUY, price), botTipStr }))) return;
    // The reply to an earlier purchase may have come since, which raises the price.
    if (this.model.hbn !== hbn) void this.#buyTry();
    else if (ItemUtils.getItemCount(ItemIds.gold) >= price) void this.applyFunc(ProtoType.ARENA_BUY_REQ, 1);
    else if (await confirm({ contStr: trRich(NO_GOLD), rightBtnStr: tr(RECHARGE) })) {
      App.ViewManager.open(ViewConst.Shop, ShopType.CZ);
    }
  }
}
