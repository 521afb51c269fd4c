/*
 * Connects the pets with the rest of the game: registers their components and views, declares the
 * requests to the server, and adds them to the gates, jumps, menu buttons, home greetings and cave
 * places. Replies to an activation or to the use of an activating item pass through `#welcome`,
 * which finds the new pets before the model takes them in and then queues a view for each. A timer
 * that follows the model's `bdyCd` asks the server to settle the training. `onReset` stops that
 * timer and empties the queue.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { SettingIds } from '@/common/config/SettingIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { homeGreetings } from '@/common/frame/homePieces';
import { gates } from '@/common/gates';
import { cavePlaces } from '@/common/hubs/cavePlaces';
import { menuButtons } from '@/common/hubs/menuButtons';
import { PopupQueue } from '@/common/PopupQueue';
import { resultSources } from '@/common/popup/result/resultSources';
import { SettleTimer } from '@/common/SettleTimer';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { follow } from '@/framework/module/hearing';
import type { MessageRecord } from '@/framework/net/message';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { PetActivateView } from './PetActivateView';
import { PetAttributeIconItem } from './PetAttributeIconItem';
import { PetCard } from './PetCard';
import { PetConfig } from './PetConfig';
import { PetDetailMainView } from './PetDetailMainView';
import { PetEquipView } from './PetEquipView';
import { PetEvoBackView } from './PetEvoBackView';
import { PetGetView } from './PetGetView';
import { PetItem } from './PetItem';
import { PetItemIdle } from './PetItemIdle';
import { PetMasterView } from './PetMasterView';
import { PetMeltItem } from './PetMeltItem';
import { PetMeltView } from './PetMeltView';
import { PetModel } from './PetModel';
import { PetPos } from './PetPos';
import { PetPosSetView } from './PetPosSetView';
import { PetQualityTrainView } from './PetQualityTrainView';
import { PetRenameView } from './PetRenameView';
import { PetSkillRefineItem } from './PetSkillRefineItem';
import { PetSkillRefineView } from './PetSkillRefineView';
import { PetSkillTipView } from './PetSkillTipView';
import { PetTrainUseView } from './PetTrainUseView';
import { PetUnlockView } from './PetUnlockView';
import { PetView } from './PetView';
import type { PetRecord } from './PetVo';

registerComponents('pet', {
  PetAttributeIconItem,
  PetCard,
  PetItem,
  PetItemIdle,
  PetMeltItem,
  PetPos,
  PetSkillRefineItem,
});

const TRAINED = 1673;

/**
 * The part of a reply that this controller reads itself; the model receives the whole body.
 */
export interface PetBody {
  /**
   * Can hold known pets as well as new ones, which `#welcome` tells apart by `tid`.
   */
  pvs?: readonly PetRecord[];
  /**
   * The items gained, which the shared option `gains` of the requests points to.
   */
  ob?: ItemPair[];
}

/** Pets: activated from pieces, raised one by one and all together, and sent into battle. */
export class PetController extends BaseController<PetModel> {
  /**
   * The callback changes nothing here; the new state comes with the server's answer.
   */
  readonly #training = new SettleTimer(() => this.send(ProtoType.PET_CALCBDY_REQ));
  /**
   * One reply can bring several pets, and each gets its own entry here instead of all opening the
   * same view at once.
   */
  readonly #newPets = new PopupQueue();

  constructor() {
    super(ControllerConst.Pet, new PetModel());
    this.views(LayerManager.UI_Main, {
      PetView,
      PetQualityTrain: PetQualityTrainView,
      PetMeltView,
      PetEquip: PetEquipView,
      PetMianDetail: PetDetailMainView,
    });
    // The keys are the names that views are opened by, not always those of their classes. The last
    // two lead to the same class, so a change to `PetMasterView` affects both.
    this.views(LayerManager.UI_Popup, {
      PetActivate: PetActivateView,
      PetSkillTip: PetSkillTipView,
      PetPosSet: PetPosSetView,
      PetTrainUse: PetTrainUseView,
      PetSkillRefine: PetSkillRefineView,
      PetEvoBack: PetEvoBackView,
      PetGetView,
      PetRenameView,
      PetUnlockView,
      PetMasterTalentView: PetMasterView,
      PetMasterCuilianView: PetMasterView,
    });

    // Hands the whole reply to `#welcome`, which updates the model itself, because new pets can
    // only be recognised before that update.
    const merge = (body: PetBody, _args: readonly unknown[], { isLate }: MessageRecord<PetBody>) =>
      this.#welcome(body, isLate);
    // Each names the level that it starts from.
    const evolving = { oneAtATime: (tid: number) => `evolution ${tid}` };
    // The next refining would drop or save a result that nobody has seen.
    const refining = { oneAtATime: (tid: number) => `refining ${tid}` };
    // In each entry `body` turns the arguments of a call into the fields of the message, so their
    // order here must match the callers, such as `tid` alone for PET_XUEMAI_REQ.
    this.requests<PetBody>(
      {
        PET_LOAD_REQ: { load: '加载灵宠数据完成' },
        PET_ACTPET_REQ: { body: (tid: number) => ({ tid }), merge, close: ViewConst.PetActivate },
        PET_ACTITEM_REQ: { body: (id: number, num: number) => ({ id, num }), merge },
        PET_UP_REQ: { body: (tid: number) => ({ tid }), repeats: true },
        PET_BDYITEM_REQ: {
          body: (tid: number, id: number, num: number) => ({ tid, id, num }),
          // The setting pairs an item with what one of it yields: at a value of 50, using 3
          // reports 150. An item that the setting doesn't list is used without a toast.
          after: (_body, [, id, num]: [number, number, number]) => {
            const item = toPairList(PetConfig.getInitValue('xwItem')).find(({ k }) => k === id);
            if (item) toast(TRAINED, item.v * num);
          },
        },
        PET_CALCBDY_REQ: {},
        PET_EVO_REQ: { ...evolving, body: (tid: number, type: number, lv: number) => ({ tid, type, lv }) },
        PET_EVOONE_REQ: { ...evolving, body: (tid: number, lv: number) => ({ tid, lv }) },
        PET_EVOBACK_REQ: { ...evolving, body: (tid: number) => ({ tid }) },
        PET_XUEMAI_REQ: { body: (tid: number) => ({ tid }) },
        PET_RENAME_REQ: { body: (tid: number, n: string) => ({ tid, n }), close: ViewConst.PetRenameView },
        // All positions as the player has arranged them, or one pet: the others stay where they are by then.
        PET_POS_REQ: {
          // The string form comes ready from `PetEquipView`. The object form is resolved only when
          // the message is built, against the positions that the model holds at that moment.
          body: (pos: string | { tid: number; place: number }): { pos: string } => ({
            pos: typeof pos === 'string' ? pos : this.model.positionsWith(pos.tid, pos.place),
          }),
        },
        PET_TRAIN_REQ: { ...refining, body: (tid: number, type: number) => ({ tid, type }) },
        PET_TRAINLOCK_REQ: {
          body: (tid: number, slot: number) => ({ tid, slot }),
          repeats: true,
        },
        PET_TRAINREPLACE_REQ: { ...refining, body: (tid: number) => ({ tid }) },
        PET_SACRIFICE_REQ: { body: (tid: number, num: number) => ({ tid, num }) },
        PET_SACRIFICE_LOCK_REQ: { body: (tid: number) => ({ tid }), repeats: true },
        PET_TALENTUP_REQ: {},
        // Both kinds raise the same talents, and beyond their cap the items are lost.
        PET_TALENTCL_REQ: { body: (type: number, num: number) => ({ type, num }), oneAtATime: true },
        PET_TALMASTER_UP_REQ: { body: (type: number, id: number | undefined) => ({ type, id }) },
        PET_CUIMASTER_UP_REQ: { body: (type: number, id: number | undefined) => ({ type, id }) },
      },
      { gains: 'ob' },
    );
    this.pushes({ PET_PUSH: {} });
    // A time that came too late to count as the answer runs too.
    follow(this.id, () => this.#training.follow(this.model.bdyCd));

    // The two functions are asked anew each time and so follow the model, whereas `day` is read
    // once, here. The settings must therefore be loaded before this controller is constructed.
    gates.set(ViewConst.PetView, {
      isOpened: () => this.model.iop,
      day: PetConfig.getInitValue('openDay'),
      obstacle: () => this.model.levelObstacle,
    });
    ViewMapUtils.jumps.set(ViewMapingIndex.PetView, ViewConst.PetView);
    // Lets a result be looked up by template id; an id without a row gives undefined.
    resultSources.pet = (tid) => PetConfig.getBaseData(tid);
    homeGreetings.set(ControllerConst.Pet, () => this.#offerUnlock());
    // A function rather than a constant, so that this constructor doesn't need the other
    // controller to exist yet.
    const suits = () => App.ControllerManager.getControllerModel(ControllerConst.Petequip);
    menuButtons.set(BottomBtnIds.LINGCHONG, {
      picture: 'lc',
      popupOf: BottomBtnIds.CULTIVATE,
      view: ViewConst.PetView,
      isAlwaysOpen: true,
      // One reason is enough for the red mark. The equipment is asked last, and only if the pets
      // themselves give no reason.
      isRed: () =>
        this.model.getHasPetCanPos() ||
        this.model.showAwakeEff() ||
        this.model.getHasTrain() ||
        suits().getPetEquipRed(),
    });
    cavePlaces.set('lcImg', ViewConst.PetView);
  }

  /**
   * Without this the timer could still send its request after the reset, and pets queued earlier
   * would still be presented.
   */
  override onReset(): void {
    this.#training.stop();
    this.#newPets.clear();
  }

  /** Takes a reply in, and presents each pet that is new, unless the player is doing something else by now. */
  #welcome(body: PetBody, isLate = false): void {
    // Has to come before the update, after which `getPetVo` would find the new pets as well. If
    // the reply holds pets 101 and 102 and the model already has 101, only 102 is an arrival. A
    // reply without `pvs` has none.
    const arrivals = body.pvs?.filter(({ tid }) => !this.model.getPetVo(tid)) ?? [];
    this.model.updateData(body);
    // Checked only after the update, so a late reply still brings the model up to date.
    if (isLate) return;
    for (const { tid } of arrivals)
      this.#newPets.add(() => App.ViewManager.prompt(ViewConst.PetGetView, { tid }));
  }

  /**
   * Serves as the home greeting. The offer stands only while its setting isn't stored, the pets
   * aren't open and the recharge condition is met. As soon as one of these fails, the next
   * greeting closes a view that is still open.
   */
  #offerUnlock(): void {
    const isOffered =
      !services.hasSetting(SettingIds.PetUnlock) &&
      !this.model.isPetOpen(false) &&
      AvatarUtil.isRecharge(PetConfig.getInitNumber('advanceUnlock'));
    if (isOffered) App.ViewManager.open(ViewConst.PetUnlockView);
    else App.ViewManager.close(ViewConst.PetUnlockView);
  }
}
