import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { CrossRankData } from '@/game/module/contest/shared/ClimbRankRoleItem';
import { ClimbConfig } from './ClimbConfig';
import type { ClimbModel } from './ClimbModel';

const UNRANKED = 1335;
const MY_PLACE = 10722;
const MY_POINTS = 10723;
const TITLE = 10724;

/** A ranking of the tower, with a row for every place, held or not. */
export abstract class ClimbRankView extends skinned(BaseView<ClimbModel>, 'ClimbWeekRankSkin') {
  /** One of `ClimbRankConst`, the setting that says how long it is, and its rewards of `ClimbRankAwardConst`. */
  protected abstract readonly board: { type: number; sizeKey: string; award: number };

  get #size(): number {
    return ClimbConfig.getInitNumber(this.board.sizeKey);
  }

  override open(): void {
    super.open();
    this.commDlg.title = tr(TITLE);
    this.tap(this.viewBtn, () => App.ViewManager.open(ViewConst.ClimbWeekRankAwardView, this.board.award));
    this.eachConnection(() => this.#ask());
  }

  /** Until the reply comes, however late, there is nothing to show. */
  override updateByModel(_model: BaseModel, id?: number): void {
    if (id === ProtoType.CLIMB_RANK_RES) this.#showRanking();
  }

  #ask(): void {
    this.model.clearRankInfo();
    this.applyFunc(ProtoType.CLIMB_RANK_REQ, this.#size, this.board.type);
  }

  #showRanking(): void {
    const { as = [], me } = this.model;
    this.list.items = Array.from(
      { length: Math.max(this.#size, as.length) },
      (_, index): CrossRankData => ({ rankVo: as[index], paiMing: index + 1 }),
    );
    if (!me) return;
    this.myRankLb.textFlow = trRich(MY_PLACE, me.r || trRich(UNRANKED));
    this.myPointsLb.textFlow = trRich(MY_POINTS, me.clp ?? 0);
  }
}
