/*
 * Hosts the board of the hunt and draws the kill goal and the shield cost around it. Replies come
 * in through `updateByModel`, which hands stray moves and shield changes to the board and then
 * schedules a refresh. Moves that the walk is waiting for are settled by the board's own `send`,
 * so the two paths must stay apart.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import { openHelp } from '@/common/popup/help/openHelp';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { NewyearConfig } from '../NewyearConfig';
import type { NewyearEvent } from '../NewyearEvent';
import { HUNT_HELP } from './NewyearCopyView';
import { type HuntMove, NewyearMapLayer } from './NewyearMapLayer';

const KILLS = 11833;
const GOALS = 9089;
const HELD = 7144;
const NONE_HELD = 7145;
const BUY_SHIELD = 11842;
const REACHED = 0x98da57;

/** The hunt: its map, the goal at hand and the shields. It stays when the event is taken away. */
export class NewyearMapView extends skinned(BaseView<NewyearEvent>, 'NewyearMapSkin') {
  readonly board = new NewyearMapLayer(this);

  override open(): void {
    this.setResGp('release_newyear');
    super.open();
    this.board.map.open(this.fullDlg);
  }

  /** A move whose reply was lost may count. A question that is still open is answered first. */
  override comeBack(): void {
    const { map } = this.board;
    if (map.walk.state !== 'asking') map.rebuild();
  }

  override refresh(): void {
    this.#showGoal();
    const { k, v } = NewyearConfig.getInitPair('cost');
    const held = ItemUtils.getItemCount(k);
    this.costIT.initItem(k, trRich(held >= 1 ? HELD : NONE_HELD, held, v));
  }

  override updateByModel(model: BaseModel, changeId?: unknown, move?: HuntMove): void {
    const isMove = model === this.model && changeId === ProtoType.ACT_HAPPY_MOVE_RES;
    // With a task pending, the reply belongs to the board's `send`, which plays the burst and
    // opens the fight popup. Passing it to `catchUp` as well would take the monster off before
    // `send` could tell of it.
    if (isMove && move && !this.board.map.walk.hasTasks) this.board.catchUp(move);
    if (model === this.model && changeId === ProtoType.ACT_HAPPY_USESHIELD_RES) {
      this.board.updateShield();
      // The board draws the shield from `mapVo`; this flag is a separate note for
      // `NewyearCopyTips`, which picks its text by it and lowers it again.
      this.model.own.isHave = true;
    }
    // Runs for changes of other models too, as the shield count depends on items held and not on
    // the hunt alone.
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.fullDlg.helpBtn, () => openHelp(HUNT_HELP));
    this.tap(this.useBtn, () => void this.model.applyFunc(ProtoType.ACT_HAPPY_GO_REQ));
    this.tap(this.buyBtn, () => void this.#buyShield());
  }

  /**
   * With goals `1,5` and `6,10`, 3 kills show 3 of 5 in red. At 10 kills no goal lies ahead, so
   * `getKillConf` falls back to the last one, and 10 of 10 gets the `REACHED` colour.
   */
  #showGoal(): void {
    const { mapVo } = this.model.state;
    const goal = mapVo?.getKillConf();
    this.goalBar.visible = goal !== undefined;
    if (!mapVo || !goal) return;
    const to = toPair(goal.num, ',').v;
    this.goalBar.data = {
      title: trRich(KILLS, mapVo.kn >= to ? REACHED : Palette.red, mapVo.kn, to),
      rewardList: strToCommIconRenderData(goal.reward),
      sBtnLb: tr(GOALS),
      sBtnCB: () => App.ViewManager.open(ViewConst.NewyearRewardView),
    };
  }

  async #buyShield(): Promise<void> {
    // `cost` is the shield item itself and `defenseCost` its price. Room for the item is checked
    // first, so a full bag ends this before the question and the request.
    if (GameUtils.isFullBag(NewyearConfig.getInitPair('cost'))) return;
    const { k, v } = NewyearConfig.getInitPair('defenseCost');
    const agrees = await confirm({ contStr: trRich(BUY_SHIELD, `${v}${ItemConfig.getItemName(k)}`) });
    if (agrees) void this.model.applyFunc(ProtoType.ACT_HAPPY_BUYSHIELD_REQ);
  }
}
