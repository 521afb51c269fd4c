import { type Rich, rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import type { Answer } from '@/framework/module/rows';
import { trRich } from '@/framework/tr';
import type { BaseView } from '@/framework/view/BaseView';
import { RuinsConfig, type RuinsEventRow } from './RuinsConfig';
import { type RuinsBody, type RuinsCell, RuinsEventType } from './RuinsConst';
import type { RuinsModel } from './RuinsModel';

const NEXT_GRADE = 12330;

/** The screen on which each kind of event is played. */
const GAMES: Readonly<Record<number, number>> = {
  [RuinsEventType.shop]: ViewConst.RuinsShopView,
  [RuinsEventType.reply]: ViewConst.RuinsReplyView,
  [RuinsEventType.code]: ViewConst.RuinsCodeView,
  [RuinsEventType.dice]: ViewConst.RuinsDiceView,
  [RuinsEventType.qiyu]: ViewConst.RuinsQiYuView,
  [RuinsEventType.card]: ViewConst.RuinsCardView,
  [RuinsEventType.chess]: ViewConst.RuinsPlayChessView,
  [RuinsEventType.guess]: ViewConst.RuinsGuessView,
};

/** What the screens of the ruins share. */
export class RuinsUtil {
  static get model(): RuinsModel {
    return App.ControllerManager.getControllerModel(ControllerConst.Ruins);
  }

  static get isGameOpen(): boolean {
    return Object.values(GAMES).some((viewId) => App.ViewManager.getOpenView(viewId));
  }

  /** Goes to a cell, or skips its event. From now until the walk ends no cell takes a tap. */
  static move(key: string, ...skip: [isSkipped?: 1]): void {
    const { model } = this;
    model.isMove = true;
    void this.settle(applyFunc(ProtoType.RUINS_MOVE_REQ, key, ...skip)).then((answer) => {
      if (!answer?.ok) model.isMove = false;
    });
  }

  /** Waits for a request of the run. Whether one that is lost counts, only the server knows: the map asks it. */
  static async settle(request: Promise<Answer<RuinsBody>> | null): Promise<Answer<RuinsBody> | null> {
    const answer = await request;
    if (answer?.lost && !answer.repeated) App.ViewManager.getOpenView(ViewConst.RuinsMapView)?.comeBack();
    return answer;
  }

  /** Asks before the player enters a cell. Where nothing waits there is nothing to ask. */
  static openEventView({ event, key }: RuinsCell, hidesClose = false): void {
    const row = RuinsConfig.getFloorConf(event, this.model.fid);
    if (!row) this.move(key);
    else if (event === RuinsEventType.boss) App.ViewManager.open(ViewConst.RuinsBossView, row, key);
    else App.ViewManager.open(ViewConst.RuinsEventView, row, key, hidesClose);
  }

  /** Opens the screen of an event that runs, unless it is open. */
  static openGame(row: RuinsEventRow): void {
    const viewId = GAMES[Number(row.type)];
    if (viewId && !App.ViewManager.getOpenView(viewId)) App.ViewManager.open(viewId, row);
  }

  /** Closes the screens of all games. Drawing the map brings up the one that still runs. */
  static closeGames(): void {
    for (const viewId of Object.values(GAMES)) App.ViewManager.close(viewId);
  }

  /** Shows what a game has brought, if anything, and then closes its screen. */
  static openRewardView(rewardList: readonly ItemPair[] | undefined, screen: BaseView): void {
    const closeClicked = () => screen.closeSelf();
    if (rewardList) App.ViewManager.open(ViewConst.CommResultView, { rewardList, closeClicked });
    else closeClicked();
  }

  /** What the next grade takes and gives, if there is one. */
  static nextGradeLine(): Rich {
    const next = this.model.getNextGradeConf();
    return next ? trRich(NEXT_GRADE, next.under, next.frequency) : rich('');
  }
}
