/*
 * Wires the spirit child into the game: its screens, requests, pushes, opening conditions and menu
 * button. Replies go into the one `ChildModel`, from which the screens and the red point read.
 * Some requests need more than a body: an advance remembers its price in order to tell its gain,
 * and journeys and adventures share one message but are kept apart by their second argument. A
 * timer covers the end of an adventure, which no message announces.
 */
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { gates } from '@/common/gates';
import type { Price } from '@/common/growth/step';
import { menuButtons } from '@/common/hubs/menuButtons';
import { ItemUtils } from '@/common/ItemUtils';
import { resultSources } from '@/common/popup/result/resultSources';
import { SettleTimer } from '@/common/SettleTimer';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { follow } from '@/framework/module/hearing';
import type { ReplyBody } from '@/framework/module/rows';
import { LayerManager } from '@/framework/view/layers';
import { ChildAllAttrView } from './ChildAllAttrView';
import { ChildBagView } from './ChildBagView';
import { ChildBarItem } from './ChildBarItem';
import { ChildConfig } from './ChildConfig';
import { ChildFigure } from './ChildFigure';
import { ChildFuSkillDesView } from './ChildFuSkillDesView';
import { ChildJnpView } from './ChildJnpView';
import { ChildLogItem } from './ChildLogItem';
import { ChildLogView } from './ChildLogView';
import { ChildMainView } from './ChildMainView';
import { ChildModel } from './ChildModel';
import { ChildNewSkillDesView } from './ChildNewSkillDesView';
import { ChildNewSkillUpView } from './ChildNewSkillUpView';
import { ChildPLayLearTips } from './ChildPLayLearTips';
import { ChildRewardView } from './ChildRewardView';
import { ChildRiskView } from './ChildRiskView';
import { ChildSkillItem } from './ChildSkillItem';
import { ChildZhuSkillDesView } from './ChildZhuSkillDesView';

const RENAMED = 1672;

// Registers the parts under the name `child`, so that skins can build them.
registerComponents('child', { ChildBarItem, ChildFigure, ChildLogItem, ChildSkillItem });

/** The spirit child, who is raised, taught, dressed and sent out into the world. */
export class ChildController extends BaseController<ChildModel> {
  /** At the end of an adventure its reward waits, which the server doesn't say. */
  readonly #riskEnd = new SettleTimer(() => {
    // Nothing in the data changes here; the notice makes listeners look again now that the time is
    // over.
    this.model.notify();
    return null;
  });

  constructor() {
    super(ControllerConst.Child, new ChildModel());
    this.views(LayerManager.UI_Main, {
      ChildMainView,
      ChildAllAttrView,
      ChildFuSkillDesView,
      ChildZhuSkillDesView,
      ChildRiskView,
      ChildRewardView,
    });
    this.views(LayerManager.UI_Popup, {
      ChildNewSkillUpView,
      ChildNewSkillDesView,
      ChildPLayLearTips,
      ChildBagView,
      ChildJnpView,
      ChildLogView,
    });
    // What an advance costs, and how many are held as it goes out: its gain is told by those that it uses.
    let price: Price = { k: 0, v: 1, held: 0 };
    this.requests<ReplyBody>({
      CHILD_LOAD_REQ: { load: '加载灵童数据完成' },
      CHILD_ADVANCE_REQ: {
        // Runs as the request goes out, so `held` is the count before anything is spent. If the
        // step has no cost, the earlier price stays; the first one has `v` 1, which keeps the
        // division below from dividing by 0.
        body: (type: number): { type: number } => {
          price = this.model.advanceStep().cost[0] ?? price;
          return { type };
        },
        notify: () => {
          // With 10 held before, 4 left and a price of 2, (10 - 4) / 2 makes 3 steps, each worth
          // `evoExp` experience. The count in the bag must be up to date by now, or the gain would
          // come out as 0.
          const steps = Math.floor((price.held - ItemUtils.getItemCount(price.k)) / price.v);
          return [steps * ChildConfig.getInitNumber('evoExp')];
        },
      },
      CHILD_WASH_REQ: { body: (num: number) => ({ num }) },
      CHILD_RENAME_REQ: { body: (n: string) => ({ n }), toast: RENAMED },
      CHILD_SKIN_ACTIVE_REQ: { body: (tid: number) => ({ tid }) },
      CHILD_SKIN_STAR_REQ: { body: (tid: number) => ({ tid }) },
      CHILD_SKIN_CHANGE_REQ: { body: (tid: number) => ({ tid }) },
      CHILD_SKILL_UP_REQ: { body: (type: number) => ({ type }) },
      CHILD_STUDY_REQ: { body: (id: number) => ({ id }) },
      CHILD_STUDYALL_REQ: {},
      CHILD_PLAY_REQ: { body: (id: number) => ({ id }) },
      CHILD_PLAYALL_REQ: {},
      // One message starts both: a journey to a place, and with the second argument an adventure.
      CHILD_ADVENTURE_REQ: {
        // An id of 3 becomes `{ p: 3 }` for a journey and `{ cj: 3 }` for an adventure.
        body: (id: Numeric, isRisk?: boolean): { p?: number; cj?: number } => ({
          [isRisk ? 'cj' : 'p']: toNumber(id),
        }),
        reply: 'CHILD_TRAVEL_RES',
        // Each kind waits under its own name, so a journey under way to the server doesn't hold up
        // an adventure.
        oneAtATime: (_id: Numeric, isRisk?: boolean) => (isRisk ? 'adventure' : 'journey'),
        // Both replies have the same name, so the arguments of the request tell which one this is.
        merge: (body, [, isRisk]) => {
          if (isRisk) this.model.updateData(body);
          else this.model.startJourney(body);
        },
      },
      CHILD_CREATE_REQ: {},
      CHILD_RECOVER_REQ: {},
      // As many as may still be used go at once; what is left of them would be too much before the reply.
      CHILD_USE_REQ: {
        body: (items: string) => ({ items }),
        // The name holds the item's id, so two different souvenirs can be used at the same time
        // while a second use of the same one waits.
        oneAtATime: (items: string) => `souvenir ${toPair(items).k}`,
      },
      // Without a type it empties the travel bag; the reward of an adventure is shown by its popup.
      CHILD_REWARD_REQ: {
        body: (type?: number) => ({ type }),
        // Claiming an adventure's reward and emptying the bag don't block each other.
        oneAtATime: (type?: number) => (type ? 'reward' : 'bag'),
        // Gains are told for the bag alone; with a type this gives false.
        gains: ({ ob }, [type]) => !type && ob,
        lateGains: 'ob',
      },
    });
    this.pushes({ CHILD_PUSH: { checked: true } });
    // The timer is given the model's `nt`, so that it can end with the adventure now running.
    follow(this.id, () => this.#riskEnd.follow(this.model.nt));
    gates.set(ViewConst.ChildMainView, {
      day: ChildConfig.getInitValue('openDay'),
      level: ChildConfig.getInitValue('openLv'),
    });
    // Gives the result popup a skin's row with the name of its main skill added. An unknown skin
    // gives undefined, and a missing skill an empty name.
    resultSources.childForm = (skinId) => {
      const row = ChildConfig.base.get(skinId);
      return row && { ...row, skillname: ChildConfig.base_skill.get(row.skill)?.skillname ?? '' };
    };
    ViewMapUtils.jumps.set(ViewMapingIndex.ChildMainView, ViewConst.ChildMainView);
    menuButtons.set(BottomBtnIds.CHILD, {
      picture: 'lt',
      popupOf: BottomBtnIds.CULTIVATE,
      view: ViewConst.ChildMainView,
      litBy: [],
      // Asked anew at each call, so the button shows the model's present state.
      isRed: () => this.model.getAllRedPoint(),
    });
  }

  override onReset(): void {
    // An end that was counted for the earlier state must not notify after the reset.
    this.#riskEnd.stop();
  }
}
