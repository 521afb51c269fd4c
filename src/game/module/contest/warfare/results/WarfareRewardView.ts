/*
 * Shows the rewards by place for players or for camps, with the own place, the own points and the
 * points of three camps around them. Choosing a tab does two things at once: it rebuilds the rows
 * from the config and asks for the ranking of that type. `refresh` fills in the rest from the
 * model.
 */
import type { CommRewardData } from '@/common/cell/CommRewardItem';
import { setList } from '@/common/list/setList';
import { showTabs } from '@/common/tab/showTabs';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { WarfareConfig } from '../WarfareConfig';
import { WarfareRankType } from '../WarfareConst';
import type { WarfareModel } from '../WarfareModel';

const TITLE = 1049;
const PLACES = 1073;
const UNRANKED = 1335;
const PERSON = 10329;
const MY_PLACE = 10616;
const POINTS = 11037;
const CAMP = 11047;

/** The first places are named alone. */
const PODIUM = 3;
const EMBLEM_SCALE = 0.7;

/** What the places of players and of camps bring. */
export class WarfareRewardView extends skinned(BaseView<WarfareModel>, 'WarfareRewardViewSkin') {
  /**
   * Remembers the chosen ranking, so that `comeBack` asks for the one on display. The 0 lasts only
   * until `open` selects the persons.
   */
  #type = 0;

  override open(): void {
    super.open();
    this.commDlg.title = tr(TITLE);
    showTabs(this.tabList, [tr(PERSON), tr(CAMP)], 0, (tab) =>
      this.#select(tab ? WarfareRankType.camp : WarfareRankType.person),
    );
    this.own(() => this.model.clearRankInfo());
    this.#select(WarfareRankType.person);
  }

  /** The places may have been lost with the connection. */
  override comeBack(): void {
    this.applyFunc(ProtoType.WARFARE_LOAD_RANK_REQ, this.#type);
  }

  override refresh(): void {
    const { me, qy } = this.model;
    this.rankLb.textFlow = me || !this.awaitsReplies ? trRich(MY_PLACE, me?.r || trRich(UNRANKED)) : '';
    this.qyLb.textFlow = trRich(POINTS, qy);
    // Index 0 to 2 stands for camp 1 to 3. A camp without a ranking row shows 0 points.
    [this.iconText0, this.iconText1, this.iconText2].forEach((item, index) => {
      const value = this.model.getCampRankVo(index + 1)?.qy ?? 0;
      item.data = { res: WarfareConfig.getCampLog(index + 1), value, scale: EMBLEM_SCALE };
    });
  }

  #select(type: number): void {
    this.#type = type;
    this.currentState = type === WarfareRankType.person ? 'person' : 'camp';
    this.scroller.scrollY = 0;
    // Places up to the third show `rank1` alone: a row from 2 to 2 reads "2", one from 4 to 10
    // reads "4-10".
    const rows = WarfareConfig.getReward(type).map(
      ({ rank1, rank2, items }): CommRewardData => ({
        txt: trRich(PLACES, rank1 <= PODIUM ? rank1 : `${rank1}-${rank2}`),
        reward: strToCommIconRenderData(items, false, true, true),
        isStr: true,
      }),
    );
    setList(this.list, rows);
    this.applyFunc(ProtoType.WARFARE_LOAD_RANK_REQ, type);
  }
}
