/*
 * Wires the clan into the rest of the game: it registers components, views, requests, the opening
 * conditions, the item count of the warehouse and a menu button, and gives them one shared
 * ClanModel. A request's arguments become its body, and the handlers given here pass the reply to
 * the model, whose updateData also starts the one-second countdown once the clan has a level.
 * Records in a reply add or change entries but don't by themselves take a disciple or a candidate
 * away, so requests that end something go through #end.
 */
import { itemUpdates } from '@/common/bag/itemUpdates';
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { DataIdKind } from '@/common/config/DataIdKind';
import { gates } from '@/common/gates';
import { menuButtons } from '@/common/hubs/menuButtons';
import { holdings } from '@/common/item/holdings';
import { host } from '@/engine/host/host';
import { stage } from '@/engine/Stage';
import { registerComponents } from '@/engine/ui/registry';
import type { ItemVo, Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { ClanConfig } from './ClanConfig';
import { type ClanBody, ClanModel } from './ClanModel';
import type { ClanVo } from './ClanVo';
import type { DiscipleVo } from './DiscipleVo';
import { DiscipleAssistantItem } from './disciples/DiscipleAssistantItem';
import { DiscipleAssistantSelectView } from './disciples/DiscipleAssistantSelectView';
import { DiscipleFigureView } from './disciples/DiscipleFigureView';
import { DiscipleGetDetailView } from './disciples/DiscipleGetDetailView';
import { DiscipleGetSureView } from './disciples/DiscipleGetSureView';
import { DiscipleItem } from './disciples/DiscipleItem';
import { DiscipleMainView } from './disciples/DiscipleMainView';
import { DiscipleRemoveSureView } from './disciples/DiscipleRemoveSureView';
import { ClanDoorItem } from './door/ClanDoorItem';
import { ClanDoorTaskItem } from './door/ClanDoorTaskItem';
import { ClanDoorTaskSendView } from './door/ClanDoorTaskSendView';
import { ClanDoorTaskView } from './door/ClanDoorTaskView';
import { ClanDoorTaskWaiveView } from './door/ClanDoorTaskWaiveView';
import { ClanDoorTravelItem } from './door/ClanDoorTravelItem';
import { ClanDoorTravelSendView } from './door/ClanDoorTravelSendView';
import { ClanDoorTravelView } from './door/ClanDoorTravelView';
import { ClanDoorView } from './door/ClanDoorView';
import { TravelScene } from './door/TravelScene';
import { ClanBuildUpItem } from './grounds/ClanBuildUpItem';
import { ClanBuildUpView } from './grounds/ClanBuildUpView';
import { ClanCreateItem } from './grounds/ClanCreateItem';
import { ClanMainView } from './grounds/ClanMainView';
import { ClanMsgItem } from './grounds/ClanMsgItem';
import { ClanMsgView } from './grounds/ClanMsgView';
import { ClanRenameView } from './grounds/ClanRenameView';
import { ClanWareView } from './grounds/ClanWareView';
import { ClanAppointItem } from './hall/ClanAppointItem';
import { ClanAppointSelectView } from './hall/ClanAppointSelectView';
import { ClanAppointView } from './hall/ClanAppointView';
import { ClanConsecrateView } from './hall/ClanConsecrateView';
import { ClanGiftView } from './hall/ClanGiftView';
import { ClanHallView } from './hall/ClanHallView';
import { DiscipleHealingEatItem } from './healing/DiscipleHealingEatItem';
import { DiscipleHealingEatView } from './healing/DiscipleHealingEatView';
import { DiscipleHealingRebornView } from './healing/DiscipleHealingRebornView';
import { ClanPTTSelectItem } from './picker/ClanPTTSelectItem';
import { ClanPTTSelectView } from './picker/ClanPTTSelectView';
import { ClanPTUnlockView } from './picker/ClanPTUnlockView';
import { DiscipleGrid } from './picker/DiscipleGrid';
import { DiscipleIcon } from './picker/DiscipleIcon';
import { DiscipleTeamPicker } from './picker/DiscipleTeamPicker';
import { HealthTag } from './picker/HealthTag';
import { DiscipleAwakeSkillItem } from './raising/DiscipleAwakeSkillItem';
import { DiscipleAwakeSkillView } from './raising/DiscipleAwakeSkillView';
import { DiscipleRaiseMainView } from './raising/DiscipleRaiseMainView';
import { DiscipleStateLogView } from './raising/DiscipleStateLogView';
import { DiscipleTransView } from './raising/DiscipleTransView';
import { DiscipleUpSureView } from './raising/DiscipleUpSureView';
import { GatherKindItem } from './raising/GatherKindItem';
import { ClanRankAwardView } from './ranks/ClanRankAwardView';
import { ClanRankView } from './ranks/ClanRankView';
import { ClanProtectAddItem } from './rooms/ClanProtectAddItem';
import { ClanProtectAddView } from './rooms/ClanProtectAddView';
import { ClanProtectItem } from './rooms/ClanProtectItem';
import { ClanProtectView } from './rooms/ClanProtectView';
import { ClanTreasureOrdinaryItem } from './shop/ClanTreasureOrdinaryItem';
import { ClanTreasureSecretItem } from './shop/ClanTreasureSecretItem';
import { ClanTreasureView } from './shop/ClanTreasureView';

// Runs when the module is loaded, and so before a controller can be built and its views opened.
registerComponents('clan', {
  ClanCreateItem,
  ClanAppointItem,
  ClanBuildUpItem,
  ClanMsgItem,
  DiscipleAssistantItem,
  DiscipleAwakeSkillItem,
  DiscipleFigureView,
  DiscipleHealingEatItem,
  DiscipleItem,
  GatherKindItem,
  ClanPTTSelectItem,
  DiscipleGrid,
  DiscipleIcon,
  DiscipleTeamPicker,
  HealthTag,
  ClanDoorItem,
  ClanDoorTaskItem,
  ClanDoorTravelItem,
  TravelScene,
  ClanProtectItem,
  ClanProtectAddItem,
  ClanTreasureOrdinaryItem,
  ClanTreasureSecretItem,
});

const JOINED = 1466;
/** What the countdown asks for, at every tick until it is settled: a refusal is no news for the player. */
const BY_ITSELF = { silent: true } as const;

/** The player's clan: its grounds, its disciples, and where they are sent. */
export class ClanController extends BaseController<ClanModel> {
  constructor() {
    // The new model has no clanVo yet. Until a reply brings `c`, screens that read `clan` get an
    // empty ClanVo of level 0, and isHaveClan is false.
    super(ControllerConst.Clan, new ClanModel());
    this.views(LayerManager.UI_Main, {
      ClanMainView,
      ClanHallView,
      ClanAppointView,
      DiscipleMainView,
      DiscipleRaiseMainView,
      ClanDoorView,
      ClanDoorTaskView,
      ClanDoorTravelView,
      ClanProtectView,
      ClanTreasureView,
      // A dialog, but the screen that uses its pet pieces lies on this layer and must come above it.
      ClanWareView,
    });
    this.views(LayerManager.UI_Popup, {
      ClanMsgView,
      ClanRenameView,
      ClanBuildUpView,
      ClanAppointSelectView,
      ClanGiftView,
      ClanConsecrateView,
      DiscipleGetSureView,
      DiscipleGetDetailView,
      DiscipleRemoveSureView,
      DiscipleAssistantSelectView,
      DiscipleHealingEatView,
      DiscipleHealingRebornView,
      DiscipleUpSureView,
      DiscipleTransView,
      DiscipleStateLogView,
      DiscipleAwakeSkillView,
      ClanPTTSelectView,
      ClanPTUnlockView,
      ClanDoorTaskSendView,
      ClanDoorTaskWaiveView,
      ClanDoorTravelSendView,
      ClanProtectAddView,
      ClanRankView,
      ClanRankAwardView,
    });
    this.#clanRequests();
    this.#discipleRequests();
    this.#jobRequests();
    this.pushes({ CLAN_PUSH: { gains: 'ob' } });
    // The three values are read once, while the controller is being built, so ClanConfig must be
    // able to answer by then.
    gates.set(ViewConst.ClanMainView, {
      level: ClanConfig.getInitValue('openLv'),
      day: ClanConfig.getInitValue('openDay'),
      ascension: ClanConfig.getInitValue('imm'),
    });
    // Asks the model at every call, so the count is current. It is 0 for an item that the
    // warehouse doesn't list, and also while no clan is loaded.
    holdings.counts.set(DataIdKind.ClanWare, (itemId) => this.model.getItemNum(itemId));
    // Each entry replaces the count held and isn't added to it: with 5 of an item held, an entry
    // with c = 3 leaves 3. Entries that come before the clan is loaded are dropped, and the load
    // has to bring those counts.
    itemUpdates.set('Clan', { keys: ['uc'], take: ({ uc }) => this.model.updateItem(uc as ItemVo[]) });
    // The test looks for "pc" anywhere in the name, in either case. Where it is found, the two
    // listeners are not set and the countdown runs on through a pause.
    if (!host().systemName().toLowerCase().includes('pc')) {
      // removeTimer also forgets the stop function. If that stayed set, setTimeHandler would take
      // the timer for a running one and start none on resume.
      stage.on('pause', () => this.model.removeTimer());
      // Harmless when nothing was paused: a running timer is kept, not doubled, and without a
      // founded clan none is started.
      stage.on('resume', () => this.model.setTimeHandler());
    }
    menuButtons.set(BottomBtnIds.CLAN, {
      picture: 'jz',
      popupOf: BottomBtnIds.MENPAI,
      view: ViewConst.ClanMainView,
      // True as soon as one tag of ClanTagEnum has something to show. Each check asks for a
      // founded clan first, so the button stays without a red point until then.
      isRed: () => this.model.getAllRP(),
    });
  }

  override onReset(): void {
    // The model keeps the record as its last one, so that open screens still have something to
    // show, and stops the countdown. The next body with `c` starts from a new ClanVo, not from the
    // old one, and starts the countdown again.
    this.model.clear();
  }

  #clanRequests(): void {
    this.requests<ClanBody>(
      {
        CLAN_LOAD_REQ: { load: '加载宗门数据完成' },
        CLAN_CREATE_REQ: { body: (name: string, flag: boolean) => ({ name, flag }) },
        CLAN_RENAME_REQ: { body: (name: string) => ({ name }) },
        CLAN_REWRITE_REQ: { body: (text: string) => ({ text }) },
        CLAN_DAILY_REWARD_REQ: {},
        CLAN_DAILY_TALK_REQ: {},
        CLAN_GIFT_REQ: { body: (uids: Numeric) => ({ uids }) },
        CLAN_NOMINATE_REQ: { body: (uid: string, pos: number) => ({ uid, pos }) },
        CLAN_RESIGN_REQ: { body: (uid: string) => ({ uid }) },
        CLAN_BUILDLVUP_REQ: { body: (type: number) => ({ type }) },
        CLAN_BUILDEND_REQ: { ...BY_ITSELF, body: (type: number) => ({ type }) },
        CLAN_SHOP_REQ: { body: (id: number, num: number) => ({ id, num }) },
        CLAN_RESET_REQ: {},
      },
      { gains: 'ob' },
    );
  }

  #discipleRequests(): void {
    this.requests<ClanBody>(
      {
        CLAN_DRAW_REQ: { body: (isn: boolean) => ({ isn }) },
        CLAN_ISTAKE_REQ: {
          // The caller gives the whole disciple though only his uid is sent, because the handler
          // of the reply needs his name as well.
          body: ({ uid }: DiscipleVo, take: boolean): { uid: string; take: boolean } => ({ uid, take }),
          merge: (body, [candidate, isTaken]: [DiscipleVo?, boolean?]) => {
            // Needs both the wish to take him and disciples in the reply. A candidate who is
            // turned away, or a reply without `c.d`, gives no message.
            if (candidate && isTaken && body.c?.d) toast(JOINED, candidate.getName());
            // The candidate leaves the waiting list whether he was taken or turned away. With A
            // and B waiting, a reply about A leaves only B in `w`; if A was taken, he comes into
            // `d` from the body.
            this.#end(body, ({ w }) => w, candidate?.uid);
          },
        },
        CLAN_DISBAND_REQ: {
          body: (uid: string) => ({ uid }),
          merge: (body, [uid]: [string]) => this.#end(body, ({ d }) => d, uid),
        },
        CLAN_UP_REQ: { body: (uid: string) => ({ uid }) },
        // The same step, paid in another way, would lift him twice.
        CLAN_UPGRADE_REQ: {
          body: (uid: string, use: number) => ({ uid, use }),
          // The key leaves `use` out on purpose, so both ways of paying share one key for a
          // disciple, while another disciple has his own.
          oneAtATime: (uid: string) => `grade ${uid}`,
        },
        CLAN_TRAIN_REQ: { body: (uid: string) => ({ uid }) },
        CLAN_SAVETRAIN_REQ: {
          body: (uid: string, save: boolean) => ({ uid, save }),
          // Whether the results are kept or given up, they are settled. isSave makes the model
          // drop the pending ones after it has merged `ud` or `uds`; disciples that come inside
          // `c` don't get this treatment.
          merge: (body) => this.model.updateData(body, { isSave: true }),
        },
        CLAN_JULING_REQ: { body: (uid: string, type: number) => ({ uid, type }) },
        // The disciple's own fragments go before the reply comes, and a second tap would pay with universal ones.
        CLAN_WAKEUP_REQ: {
          body: (uid: string, use: number) => ({ uid, use }),
          oneAtATime: (uid: string) => `awakening ${uid}`,
        },
        CLAN_ASSIST_REQ: {
          // The request carries the whole new list, worked out from the assistants held at the
          // time of sending. With A of type 1 and B of type 2, adding C of type 2 sends "A;C",
          // adding D of type 3 sends "A;B;D", and removing A sends "B".
          body: (uid: string, remove: boolean): { uids: string; remove: boolean } => ({
            uids: this.model.clan.assistantsWith(uid, remove).join(';'),
            remove,
          }),
        },
        CLAN_CURE_REQ: { body: (uid: string) => ({ uid }) },
        // How much more he needs is known once the portion before has worked.
        CLAN_EAT_REQ: {
          body: (uid: string, items: string) => ({ uid, items }),
          // The items are not part of the key, so a different portion for the same disciple counts
          // as the same request.
          oneAtATime: (uid: string) => `herbs ${uid}`,
        },
        CLAN_REBORN_REQ: { body: (uid: string) => ({ uid }) },
        CLAN_UPDATEHP_REQ: BY_ITSELF,
      },
      { gains: 'ob' },
    );
  }

  /** Protection rooms, door tasks and travels. */
  #jobRequests(): void {
    // Claiming and giving up a task end it alike, so both share this handler. It uses the first
    // argument of the request, the task's uid, which is the key in `ts`.
    const endTask = (body: ClanBody, [uid]: [string]) => this.#end(body, ({ ts }) => ts, uid);
    this.requests<ClanBody>(
      {
        CLAN_EXERCISE_REQ: { body: (id: number | undefined, uid: string | undefined) => ({ id, uid }) },
        CLAN_EXERCISEREWARD_REQ: { ...BY_ITSELF, body: (id: number) => ({ id }) },
        // A practice takes one multiplier.
        CLAN_EXERCISEEAT_REQ: {
          body: (id: number, multiple: number) => ({ id, multiple }),
          // Built from the room's id without the multiplier, so two different multipliers for one
          // room have the same key.
          oneAtATime: (id: number) => `practice ${id}`,
        },
        // Who misses the room that he has just opened for today doesn't open another for ever.
        CLAN_EXERCISEBUY_REQ: { body: (type: number) => ({ type }), oneAtATime: true },
        CLAN_SEND_TASK_REQ: { body: (uids: string, taskUid: string) => ({ uids, taskUid }) },
        CLAN_TASK_REWARD_REQ: { body: (taskUid: string) => ({ taskUid }), merge: endTask },
        CLAN_REMOVETASK_REQ: { body: (taskUid: string) => ({ taskUid }), merge: endTask },
        CLAN_TASKSPEED_REQ: { body: (taskUid: string) => ({ taskUid }) },
        CLAN_TASKHURT_REQ: { ...BY_ITSELF, body: (taskUid: string) => ({ taskUid }) },
        CLAN_ADDTASK_REQ: BY_ITSELF,
        CLAN_REFRESHTASK_REQ: {},
        CLAN_RECOVER_REQ: BY_ITSELF,
        CLAN_SEND_TRAVEL_REQ: { body: (uid: string, id: number) => ({ uid, id }) },
        CLAN_TRAVEL_REWARD_REQ: {
          body: (id: number) => ({ id }),
          // `trs` is keyed by number, and a Map tells 3 from "3", so the id must reach this
          // request as a number or the ended travel would stay.
          merge: (body, [id]: [number]) => this.#end(body, ({ trs }) => trs, id),
        },
        CLAN_TRAVELHURT_REQ: { ...BY_ITSELF, body: (id: number) => ({ id }) },
        // Who has opened it for today doesn't pay for ever, too.
        CLAN_TRAVELBUY_REQ: {
          body: (id: number, type: number) => ({ id, type }),
          // The type is left out, so buying for today and buying for ever share a key for one
          // destination; other destinations have keys of their own.
          oneAtATime: (id: number) => `destination ${id}`,
        },
      },
      { gains: 'ob' },
    );
  }

  /** Takes a body in, and strikes off what its request has ended. */
  #end<Key>(body: ClanBody, held: (clan: ClanVo) => Map<Key, unknown>, key?: Key): void {
    // Must come before the deletion. The body may still carry a record of what has ended, and
    // merging it afterwards could put the entry back.
    this.model.updateData(body);
    // Compares with undefined so that a key of 0 would still be struck off. The map is looked up
    // only now because the merge may have created the clan. A key that is no longer held changes
    // nothing.
    if (key !== undefined) held(this.model.clan).delete(key);
  }
}
