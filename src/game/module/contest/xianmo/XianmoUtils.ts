import { letsIn } from '@/common/hubs/letsIn';
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { XianmoCamp, XianmoConst, XianmoPhase } from './XianmoConst';
import { xianmoModel } from './xianmoAccess';
import type { CampPoints, XianmoBody } from './xianmoRecords';

const IMMORTALS = 12861;
const DEMONS = 12862;
const NOT_OPEN = 12969;

const isMapOpen = () => App.ViewManager.isOpen(ViewConst.XianmoMainView);
const isFightOpen = () => App.ViewManager.isOpen(ViewConst.FightBattle);

async function enter(): Promise<void> {
  if (!(await letsIn(applyFunc(ProtoType.FAIRYWAR_ENTER_REQ)))) return;
  if (xianmoModel().data.isOpen) App.ViewManager.close(ViewConst.PlayCollView);
  XianmoUtils.openXianmoMainView(true);
}

/** The ways into the battle and out of it, and what its screens say of the camps. */
export class XianmoUtils {
  /** Whether the map has opened by it. */
  static openXianmoMainView(hasJustEntered = false): boolean {
    const model = xianmoModel();
    if (model.data.s === XianmoPhase.closed) toast(NOT_OPEN);
    if (isMapOpen() || !model.data.isOpen) return false;
    model.updateInGame(true);
    App.ViewManager.open(ViewConst.XianmoMainView, hasJustEntered);
    return true;
  }

  static sendEnterGame(): void {
    if (isMapOpen()) return;
    if (xianmoModel().isInGame) XianmoUtils.openXianmoMainView();
    else void enter();
  }

  /** Shows the end that a push tells of. While a replay runs, the map does that after it. */
  static gameover(phaseBefore: number | undefined, { s, cls }: XianmoBody): void {
    if (s !== XianmoPhase.closed) return;
    const isOnMap = isMapOpen();
    // Without the map nobody would ever say that the player is out, and the menu would keep leading to it.
    if (!isOnMap) xianmoModel().updateInGame(false);
    if (!cls || phaseBefore !== XianmoPhase.fighting) return;
    if (!isFightOpen()) XianmoUtils.showEnd();
    // The replay of a fight elsewhere knows nothing of the end. One on the map has told it, and the map has closed.
    else
      services.tellAfterFight(() => {
        if (isMapOpen() === isOnMap && !isFightOpen()) XianmoUtils.showEnd();
      });
  }

  static showEnd(): void {
    xianmoModel().notify(XianmoConst.GAME_OVER);
    xianmoModel().updateInGame(false);
    App.ViewManager.open(ViewConst.XianmoFinalView);
  }

  /** Whether a tap may lead elsewhere. On the map it may not: that asks the player instead. */
  static tabClickHandle(): boolean {
    if (!isMapOpen()) return true;
    xianmoModel().notify(XianmoConst.TAB_BACKGAME);
    return false;
  }

  static getRoleCampSource(camp: number): string {
    return camp === XianmoCamp.immortal ? 'xmdz_img_xian_png' : 'xmdz_img_mo_png';
  }

  static getCampName(camp: number): Rich {
    return trRich(camp === XianmoCamp.immortal ? IMMORTALS : DEMONS);
  }

  /** The camps with their places. Equal ones stay in the server's order. */
  static placeCamps(camps: readonly CampPoints[]): (CampPoints & { r: number })[] {
    return camps
      .toSorted((one, other) => (other.p ?? 0) - (one.p ?? 0))
      .map((camp, index) => ({ ...camp, r: index + 1 }));
  }
}
