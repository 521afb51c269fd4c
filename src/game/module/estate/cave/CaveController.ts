/*
 * Ties the cave module together: its views, its requests and pushes, the guide's fingers, the
 * jumps and the menu button. The cycle of production runs in a loop: a change in the model gives
 * the timer the new cd, the timer sends the settling request, and the answer brings the next
 * change. The answer's gains and losses are merged into one list and handed on as a notice. A
 * reset stops the timer.
 */
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { guide } from '@/common/guidedScreens';
import { cavePlaces } from '@/common/hubs/cavePlaces';
import { menuButtons } from '@/common/hubs/menuButtons';
import { SettleTimer } from '@/common/SettleTimer';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { follow } from '@/framework/module/hearing';
import { LayerManager } from '@/framework/view/layers';
import { CaveMaid } from './CaveMaid';
import { CaveModel } from './CaveModel';
import { CaveResFly } from './CaveResFly';
import { CaveResFlyItem } from './CaveResFlyItem';
import { CaveTips } from './CaveTips';
import { CaveView } from './CaveView';
import { DepotItem } from './DepotItem';
import { DepotResFly } from './DepotResFly';
import { DepotView } from './DepotView';

const HIRED = 21;
const RAISED = 16;
/** The server has settled the cycle all the same. */
const SETTLED_IN_PART = 232;

/**
 * The outcome of a cycle: ob holds what was gained and lost what was used up, both as positive
 * counts. Either may be absent.
 */
export interface CycleBody {
  ob?: readonly ItemPair[];
  lost?: readonly ItemPair[];
}

registerComponents('cave', { CaveMaid, CaveResFly, CaveResFlyItem, DepotItem, DepotResFly });

/** The cave abode: its picture, and the workers whose every cycle is settled when it ends. */
export class CaveController extends BaseController<CaveModel> {
  /**
   * Sends the request that settles the cycle; the model's cd, passed on below, tells it when.
   */
  readonly #cycle = new SettleTimer(() => this.send(ProtoType.RESOURCE_PRURES_REQ));

  constructor() {
    super(ControllerConst.Cave, new CaveModel());
    this.views(LayerManager.UI_Main, { Cave: CaveView, Depot: DepotView, CaveTips });
    // The body functions name the arguments of a call: 2 and 1 for RESOURCE_OPTHIRE_REQ become {
    // rid: 2, state: 1 }. The settling request also accepts the code SETTLED_IN_PART as good, so
    // its changes are still announced.
    this.requests<CycleBody>({
      RESOURCE_LOAD_REQ: { load: '加载洞府数据完成' },
      RESOURCE_HIRE_REQ: { toast: HIRED },
      RESOURCE_UPLV_REQ: { body: (rid: number) => ({ rid }), repeats: true, toast: RAISED },
      RESOURCE_OPTHIRE_REQ: { body: (rid: number, state: number) => ({ rid, state }), repeats: true },
      RESOURCE_PRURES_REQ: { good: [SETTLED_IN_PART], notify: (body) => [changesOf(body)] },
    });
    this.pushes({ RESOURCE_PUSH: {} });
    // A result that came too late to count as the answer begins a cycle too.
    follow(this.id, () => this.#cycle.follow(this.model.cd));
    // Each finger is a function of the view, so its target is looked up in the view it is given
    // and not when the controller is made.
    guide<CaveView>(ViewConst.Cave, {
      id: 10301,
      fingers: {
        [GuideFingerIds.cave_depot]: ({ ckImg }) => ckImg,
        [GuideFingerIds.cave_alchemy]: ({ ldsImg }) => ldsImg,
      },
    });
    guide<DepotView>(ViewConst.Depot, {
      id: 10302,
      fingers: {
        [GuideFingerIds.depot_hire]: ({ hireBtn }) => hireBtn,
        // The target lies inside the first cell of the list. If that cell isn't a DepotItem, for
        // instance because there is none yet, the finger gets no target.
        [GuideFingerIds.depot_worker]: ({ houseList }) => {
          const house = houseList.cellAt(0);
          return house instanceof DepotItem ? house.addBtn : undefined;
        },
      },
    });
    ViewMapUtils.jumps.set(ViewMapingIndex.Cave, ViewConst.Cave).set(ViewMapingIndex.Depot, ViewConst.Depot);
    menuButtons.set(BottomBtnIds.DONGFU, {
      picture: 'df',
      view: ViewConst.Cave,
      // A function, so the red point reflects the model at the time of asking. Either of the two
      // conditions is enough.
      isRed: () => this.model.getAllRedPoint() || this.model.isOverRedPoint(),
    });
    cavePlaces.set('ckImg', ViewConst.Depot);
  }

  override onReset(): void {
    // Keeps a cycle begun before the reset from sending its request afterwards.
    this.#cycle.stop();
  }
}

/** The gains of a cycle, then its losses as counts below 0. */
function changesOf({ ob, lost }: CycleBody): ItemPair[] {
  // A gain of 50 of item 1 and a loss of 30 of item 2 give { k: 1, v: 50 } and { k: 2, v: -30 }.
  // An absent list counts as empty.
  return [...(ob ?? []), ...(lost ?? []).map(({ k, v }) => ({ k, v: -v }))];
}
