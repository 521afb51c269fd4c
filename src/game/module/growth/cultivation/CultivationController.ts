import { AvatarUtil } from '@/common/AvatarUtil';
import { screensWithoutMenu } from '@/common/frame/homeBars';
import { SettleTimer } from '@/common/SettleTimer';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { Countdown } from '@/framework/module/Countdown';
import { ModuleScope } from '@/framework/module/ModuleScope';
import { isGiven } from '@/framework/module/Rule';
import type { Answer } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { AchievementConst } from '@/game/module/home/achievement/AchievementConst';
import { LoadEvent } from '@/login/game/LoadEvent';
import { CultivationConst } from './CultivationConst';
import { type CultivationBody, CultivationModel } from './CultivationModel';
import { FerryConsumeView } from './FerryConsumeView';
import { FerryFlyupView } from './FerryFlyupView';
import { FerryScene } from './FerryScene';
import { FerryTipView } from './FerryTipView';
import { FerryView } from './FerryView';

registerComponents('cultivation', { FerryScene });

/** Milliseconds for which a new level is celebrated before the features that it opens. */
const CELEBRATION = 2000;

const TRIBULATIONS = [ViewConst.FerryView, ViewConst.FerryFlyupView];

/** Experience that grows by itself, and what it is spent on: the body and the realms. */
export class CultivationController extends BaseController<CultivationModel> {
  readonly #idle = new SettleTimer(() => this.#collect());
  readonly #years = new ModuleScope();
  readonly #features = new ModuleScope();

  constructor() {
    super(ControllerConst.Cultivation, new CultivationModel());
    this.views(LayerManager.UI_Main, { FerryView, FerryFlyupView });
    this.views(LayerManager.UI_Popup, { FerryConsumeView, FerryTipView });
    const merge = (body: CultivationBody) => this.#take(body);
    this.requests<CultivationBody>(
      {
        // The years before the login are no news.
        CULTIVATION_LOAD_REQ: {
          load: '加载修炼信息完成',
          merge: (body) => this.#take(body, false),
          after: () => this.#countYears(false),
        },
        CULTIVATION_EXP_REQUIRED_REQ: {},
        CULTIVATION_MANUALLY_REQ: {},
        // A tribulation shows the gains and the new features by itself, unless the player has left it before the reply.
        // That belongs to the merge, so that a late reply shows them too.
        CULTIVATION_UPGRADE_BOUNDARY_REQ: {
          body: (_startsItself?: boolean) => ({}),
          merge: (body) => {
            this.#take(body);
            if (!TRIBULATIONS.some((id) => App.ViewManager.isOpen(id))) this.#advanced(body);
          },
          notify: ({ ob }) => [ob],
        },
        CULTIVATION_UPGRADE_BODY_REQ: {},
        CULTIVATION_TAKE_HERBS_REQ: {
          body: (itemId: number, num: number, cid: number | null = null) => ({ itemId, num, cid }),
          // What the first pills have brought shows how many more are of use.
          oneAtATime: true,
          toast: () => '药力已化开，渡劫又多了几分把握',
        },
        CULTIVATION_UPGRADE_ONE_REQ: {
          body: (itemId: number, cid: number, num: number) => ({ itemId, cid, num }),
          merge: (body) => {
            this.#take(body);
            this.#advanced(body);
          },
        },
      },
      { merge },
    );
    this.pushes<CultivationBody>({ CULTIVATION_PUSH: { merge } });
    // Whether cultivation runs by itself depends on the role, which may be loaded later.
    App.MessageCenter.addListener(LoadEvent.SCENE_ENTER, this.#awaitExperience, this);
    screensWithoutMenu.add(ViewConst.FerryView).add(ViewConst.FerryFlyupView);
  }

  override onReset(): void {
    this.#idle.stop();
    this.#years.begin();
    this.#features.begin();
  }

  /** The server may complete a year a moment before this clock does; that is news like any other. */
  #take(body: CultivationBody, isNews = true): void {
    const years = this.model.getCurXLYear();
    this.model.updateData(body);
    if (isGiven(body.nextTime)) this.#awaitExperience();
    if (!isGiven(body.year) && !isGiven(body.yearMod)) return;
    this.#awaitYear();
    if (isNews && this.model.getCurXLYear() > years) this.#completeYear();
  }

  /** Asks for the idle experience when it is due; at once when it is overdue and cultivation runs by itself. */
  #awaitExperience(): void {
    const left = this.model.getRemainTime();
    if (left > 0 || this.model.isAutoCul()) this.#idle.follow(new Countdown(Math.max(1, left), 'ms'));
  }

  #collect(): Promise<Answer> {
    // The reply brings the real time; should it fail, the experience is asked for again after this one.
    if (this.model.isAutoCul()) this.#idle.follow(new Countdown(this.model.timeConf, 's'));
    return this.send(ProtoType.CULTIVATION_EXP_REQUIRED_REQ);
  }

  #awaitYear(): void {
    this.#years.begin();
    const left = this.model.untilNextYear();
    if (!(left > 0)) return;
    const complete = () => {
      this.#awaitYear();
      this.#completeYear();
    };
    this.#years.every(left, complete, 1);
  }

  #completeYear(): void {
    this.model.notify(CultivationConst.CULTIVATION_YEAR_CHANGE);
    this.#countYears(true);
  }

  /** Some achievements are reached by years alone. */
  #countYears(isNews: boolean): void {
    this.applyControllerFunc(ControllerConst.Achievement, AchievementConst.CULIT_YEAR_UPDATE, isNews);
  }

  /** A step on the ladder of realms that no screen has played. One that failed has opened nothing. */
  #advanced({ ob, isSuc = true }: CultivationBody): void {
    if (ob) services.showItems(ob);
    this.#awaitExperience();
    if (isSuc) this.#features.every(CELEBRATION, () => AvatarUtil.checkOpenGuide(), 1);
  }
}
