/*
 * Ties the sect module together: it registers the components, binds view ids to views, describes
 * the requests and pushes, and offers the ways in from elsewhere. Views send their requests by
 * protocol name, and the descriptions here say what goes into the body and how the reply is
 * treated. The model's lid decides throughout whether the player is led to his sect or to the
 * choice of one. A timer runs beside this, follows the current task and asks for its settlement.
 */
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import type { FightReport } from '@/common/fight/FightReport';
import { tellLateFight } from '@/common/fight/playThenResult';
import { menuButtons } from '@/common/hubs/menuButtons';
import { SettleTimer } from '@/common/SettleTimer';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { follow } from '@/framework/module/hearing';
import type { ReplyBody } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { SectRole } from '@/game/module/estate/shared/SectRole';
import { guideSect } from './guideSect';
import { SectConst, SectNpcFunc } from './SectConst';
import { SectDealView } from './SectDealView';
import { SectDetailView } from './SectDetailView';
import { SectExchangeView } from './SectExchangeView';
import { SectHallItemRender } from './SectHallItemRender';
import { SectHallView } from './SectHallView';
import { SectJobItem } from './SectJobItem';
import { SectJobView } from './SectJobView';
import { SectModel } from './SectModel';
import { SectNpc } from './SectNpc';
import { SectNpcButtons } from './SectNpcButtons';
import { SectNpcView } from './SectNpcView';
import { SectSelectBanner } from './SectSelectBanner';
import { SectSelectItem } from './SectSelectItem';
import { SectSelectView } from './SectSelectView';
import { SectSkillItem } from './SectSkillItem';
import { SectSkillView } from './SectSkillView';
import { SectsConfig } from './SectsConfig';
import { SectTaskItem } from './SectTaskItem';
import { SectTaskView } from './SectTaskView';
import { SectTimeBar } from './SectTimeBar';
import { SectTrainAlertView } from './SectTrainAlertView';
import { SectTrainView } from './SectTrainView';
import { SectView } from './SectView';

// These calls run when the module is loaded, before a controller can be constructed. The shorthand
// keys make the class names the names of registration, so renaming a class changes its key too.
registerComponents('estate', { SectRole });
registerComponents('sect', {
  SectHallItemRender,
  SectJobItem,
  SectNpc,
  SectNpcButtons,
  SectSelectBanner,
  SectSelectItem,
  SectSkillItem,
  SectTaskItem,
  SectTimeBar,
});

const JOIN_FIRST = 6098;
/** A refusal of sparring that nobody is told of. */
const NO_SPARRING = 218;

/** What a reply brings besides the keys of the state. */
export interface SectBody extends ReplyBody {
  /** The fight with a member or for a post. */
  rst?: FightReport;
}

/** The career in a sect: jobs, salary, tasks, training, skills and goods, up to the leader's post or to betrayal. */
export class SectController extends BaseController<SectModel> {
  /**
   * The callback only sends the request to settle. When it runs depends on the cd that #followTask
   * passes on, and a reset of the controller stops it.
   */
  readonly #settlement = new SettleTimer(() => this.send(ProtoType.SECTS_TASKCALC_REQ), {
    dueAtZero: true,
  });

  constructor() {
    super(ControllerConst.Sect, new SectModel());
    // The keys are view ids, and the challenge, the betrayal and the salary share one class. That
    // view asks the view manager for the id it stands under and takes its content from there, so
    // the three ids must stay distinct.
    this.views(LayerManager.UI_Main, {
      SectSelect: SectSelectView,
      Sect: SectView,
      SectNpcView,
      SectDetail: SectDetailView,
      SectJob: SectJobView,
      SectExchange: SectExchangeView,
      SectTrain: SectTrainView,
      SectTrainAlert: SectTrainAlertView,
      SectTask: SectTaskView,
      SectChallenge: SectDealView,
      SectBetray: SectDealView,
      SectSalary: SectDealView,
      SectSkill: SectSkillView,
      SectHallView,
    });
    // Passed for the whole table of requests and again for SECTS_PUSH, so that gains are found
    // under the same key in both.
    const common = { gains: 'ob' } as const;
    // Spread into the two requests that lead to a fight, sparring with a member and fighting for a
    // post. The key names the field of SectBody that holds the report.
    const fight = { replay: 'rst', outcome: tellLateFight } as const;
    // Each body function turns the arguments of a call into named fields: the exchange view's
    // applyFunc with SECTS_SHOP_REQ and the id 7 yields { id: 7 }. The order of parameters is thus
    // a contract with the callers. Requests without a body function take no fields from the call.
    this.requests<SectBody>(
      {
        SECTS_LOAD_REQ: { load: '加载门派数据完成' },
        SECTS_JOIN_REQ: { body: (lv: number) => ({ lv }) },
        SECTS_QUIT_REQ: {},
        SECTS_PRU_REQ: {},
        SECTS_TALK_REQ: { body: (npcId: number, flag: number) => ({ npcId, flag }), repeats: true },
        SECTS_PK_REQ: { body: (npcId: number) => ({ npcId }), ...fight, silent: [NO_SPARRING] },
        SECTS_SKILL_REQ: { body: (id: number) => ({ id }) },
        SECTS_SHOP_REQ: { body: (id: number) => ({ id }) },
        SECTS_GIFT_REQ: { body: (npcId: number) => ({ npcId }) },
        SECTS_HELLO_REQ: { body: (npcId: number) => ({ npcId }) },
        SECTS_UPPOS_REQ: { body: (pos: number) => ({ pos }) },
        SECTS_UPBOSS_REQ: { body: (pos: number) => ({ pos }), ...fight },
        SECTS_SALARY_REQ: { body: (npcId: number | undefined) => ({ npcId }) },
        SECTS_TASKSTART_REQ: { body: (id: number) => ({ id }) },
        SECTS_TASKCALC_REQ: {},
        SECTS_CUL_REQ: { body: (type: number) => ({ type }) },
        SECTS_CULBUY_REQ: {},
        SECTS_RED_REQ: { body: (key: number) => ({ key }) },
      },
      common,
    );
    // The two pushes differ: the first is described like the replies, the second hands its body to
    // the model's own sectsComPush to be merged.
    this.pushes({ SECTS_PUSH: common, SECTS_COM_PUSH: { merge: (body) => this.model.sectsComPush(body) } });
    // A task whose state came too late to count as the answer is settled too.
    follow(this.id, () => this.#followTask());
    this.registerFunc(SectConst.OPEN_SALARY_VIEW, () => App.ViewManager.open(ViewConst.SectSalary));
    this.registerFunc(SectConst.OPEN_SECT, this.#openSect);
    this.registerFunc(SectConst.OPEN_TEACHER, this.#openTeacher);
    guideSect();
    ViewMapUtils.jumps.set(ViewMapingIndex.Sect, () => this.#openSect());
    menuButtons.set(BottomBtnIds.MENPAI2, {
      picture: 'zm',
      popupOf: BottomBtnIds.MENPAI,
      // A function and not a value, because the model has just been created here and lid is not
      // yet known. It is read when the button needs its view, so joining or leaving a sect changes
      // the target.
      view: () => (this.model.lid ? ViewConst.Sect : ViewConst.SectSelect),
      litBy: [ViewConst.Sect, ViewConst.SectSelect],
      // Asked anew each time as well, so the red mark follows the model.
      isRed: () => this.model.getAllRed(),
    });
  }

  /**
   * Without this the timer could still send a settlement request for a task of the state that was
   * reset.
   */
  override onReset(): void {
    this.#settlement.stop();
  }

  /**
   * Brings the timer in line with the model. A task hands over its cd, and no task stops the
   * timer, so that no settlement is requested for a task that is gone.
   */
  #followTask(): void {
    const { task } = this.model;
    if (task) this.#settlement.follow(task.cd);
    else this.#settlement.stop();
  }

  /**
   * A lid of zero or undefined means no sect and leads to the choice.
   */
  #openSect(): void {
    App.ViewManager.open(this.model.lid ? ViewConst.Sect : ViewConst.SectSelect);
  }

  /**
   * Leads the player to whoever teaches skills. The scene's views are closed before anything
   * opens, and the teacher's view opens last, after the sect's.
   */
  #openTeacher(): void {
    const { lid } = this.model;
    App.ViewManager.closeScenceUi();
    this.#openSect();
    // The lookup runs before lid is checked, so getFuncNpcId must cope with a missing sect. Its
    // result is used only when there is one.
    const teacher = SectsConfig.getFuncNpcId(lid, SectNpcFunc.learn);
    // Without a sect the player is left at the choice of sects with a message. In a sect where
    // nobody teaches, the sect's view alone opens and nothing is said.
    if (!lid) toast(JOIN_FIRST);
    else if (teacher) App.ViewManager.open(ViewConst.SectNpcView, teacher);
  }
}
