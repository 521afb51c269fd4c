/*
 * Switches one list between two rankings and the holders of the buildings. A tap on a tab runs
 * #select, which resets the list and, for a ranking, asks the server for its board; the answer
 * arrives through updateByModel and sets #isLoaded. Both rankings use the same fields of the
 * model, so that flag keeps the rows of one from showing under the other. Holdings need no
 * request, as they come from what is already there.
 */
import { setShown } from '@/common/display/setShown';
import { setList } from '@/common/list/setList';
import { RankIds } from '@/common/rank/RankIds';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import { TapGuard } from '@/framework/helpers/TapGuard';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CitywarRankItem } from '@/game/module/contest/shared/CitywarRankItem';
import { CitywarConfig } from '../CitywarConfig';
import { CitywarOtherType } from '../CitywarConst';
import type { CitywarModel } from '../CitywarModel';
import { CitywarRewardItem } from './CitywarRewardItem';

const RANKING = 975;
const UNRANKED = 1335;
const OWN_PLACE = 10722;
const OWN_SCORE = 10723;
const GUILD_HOLDS = 12003;
const HOLDINGS = 12008;
const HOLDS_NOTHING = 12016;

/** The text ids of the tabs, and of the heads of the columns. */
const TABS = [12006, 12007, HOLDINGS];
const RANK_HEADS = [RANKING, 1407, 10726];
/**
 * The 0 leaves the head of the middle column blank.
 */
const HOLDING_HEADS = [12002, 0, 1049];

/** The rankings by kills and by production, and who holds which building. */
export class CitywarOtherMainView extends skinned(BaseView<CitywarModel>, 'CitywarOtherMainViewSkin') {
  readonly #guard = new TapGuard();
  #tab = 0;
  /** The rows of the model are those of this tab. */
  #isLoaded = false;

  override open(tab: number = CitywarOtherType.killRank): void {
    super.open(tab);
    const onTap = (tapped: number) => {
      if (this.#guard.isGreaterThan()) void this.#select(tapped);
    };
    const names = TABS.map((textId) => tr(textId));
    // Drops the tabs of an earlier opening before new ones are made.
    this.tabList.release();
    // Names and tab values are paired by position, so TABS must keep the order of
    // CitywarOtherType.
    this.tabList.initData(
      getTabListParam(names, Object.values(CitywarOtherType), onTap, TabBtnType.TAB_BTN1),
    );
    void this.#select(tab);
  }

  override refresh(): void {
    const isRanking = this.#tab !== CitywarOtherType.occupy;
    const heads = isRanking ? RANK_HEADS : HOLDING_HEADS;
    this.commDlg.textId = isRanking ? RANKING : HOLDINGS;
    [this.lb1, this.lb2, this.lb3].forEach((label, index) => {
      label.text = heads[index] ? tr(heads[index]) : '';
    });
    setShown(this.ownGp, isRanking);
    setShown(this.holdingGp, !isRanking);
    if (isRanking) this.#showRanking();
    else this.#showHoldings();
  }

  override updateByModel(_model: BaseModel, id?: number): void {
    // Other messages redraw the screen too, but leave the rows hidden until the ranking itself has
    // come.
    if (id === ProtoType.CITYWAR_LOAD_RANK_RES) this.#isLoaded = true;
    this.refreshSoon();
  }

  async #select(tab: number): Promise<void> {
    this.#tab = tab;
    // Reset before the redraw is asked for, so that the old rows vanish at once.
    this.#isLoaded = false;
    this.emptyLb.visible = false;
    this.tabList.openSeclect(tab);
    this.itemScr.scrollY = 0;
    this.refreshSoon();
    if (tab === CitywarOtherType.occupy) return;
    // The tabs are locked until the request is done; otherwise the answer for one board could be
    // taken for that of another.
    this.tabList.interactiveChildren = false;
    const board = tab === CitywarOtherType.killRank ? RankIds.CitywarKill : RankIds.CitywarProduce;
    await this.applyFunc(ProtoType.CITYWAR_LOAD_RANK_REQ, board);
    this.tabList.interactiveChildren = true;
  }

  #showRanking(): void {
    // Until the answer is in, the empty object yields no rows and both own labels stay blank.
    const { as = [], me } = this.#isLoaded ? this.model : {};
    const score = this.#tab === CitywarOtherType.killRank ? me?.js : me?.cc;
    // A rank of 0 reads as unranked, just like a missing one; hence || and not ??.
    this.myRankLb.textFlow = this.#isLoaded ? trRich(OWN_PLACE, me?.r || trRich(UNRANKED)) : '';
    this.myScoreLb.textFlow = this.#isLoaded ? trRich(OWN_SCORE, score ?? 0) : '';
    setList(this.itemList, as, CitywarRankItem);
  }

  #showHoldings(): void {
    const held = this.model.getMyLegionDotVo();
    // An empty map means that no buildings are known yet, so nothing is said about the guild
    // rather than that it holds none.
    const nothing = this.model.map.size ? trRich(HOLDS_NOTHING) : '';
    this.myLegionLb.textFlow = held ? trRich(GUILD_HOLDS, CitywarConfig.getConfVo(held.tid)?.name) : nothing;
    setList(this.itemList, CitywarConfig.holdings, CitywarRewardItem);
  }
}
