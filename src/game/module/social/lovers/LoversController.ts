/*
 * Wires the companions into the game: it creates the model, registers the views and declares how
 * each request is built and what follows its answer. Views call these requests by their protocol
 * type and pass plain ids, which the `body` functions turn into request fields. Challenges take an
 * extra step that can stop them before sending.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { NpcConfig } from '@/common/config/NpcConfig';
import type { FightReport } from '@/common/fight/FightReport';
import { tellLateFight } from '@/common/fight/playThenResult';
import { GameUtils } from '@/common/GameUtils';
import { cavePlaces } from '@/common/hubs/cavePlaces';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { unsent } from '@/framework/module/unsent';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { LogMakeLoveView } from './LogMakeLoveView';
import { LoversIconRander } from './LoversIconRander';
import { LoversListItem } from './LoversListItem';
import { LoversMakeLoveView } from './LoversMakeLoveView';
import { LoversModel } from './LoversModel';
import { LoversRoleView } from './LoversRoleView';
import { LoversView } from './LoversView';

// Runs when the module loads, so both cells are registered before a controller is constructed.
registerComponents('lovers', { LoversIconRander, LoversListItem });

const MET = 9088;
const MOVED_IN = 54;
const RELEASED = 59;

/** Companions: people whom the player befriends, takes into the residence and cultivates with. */
export class LoversController extends BaseController<LoversModel> {
  constructor() {
    super(ControllerConst.Lovers, new LoversModel());
    this.views(LayerManager.UI_Main, {
      Lovers: LoversView,
      LoversRole: LoversRoleView,
      LoversMakeLove: LoversMakeLoveView,
      LogMakeLove: LogMakeLoveView,
    });
    this.requests<{ rst?: FightReport; suc?: number; los?: object }>({
      LOVER_LOAD_REQ: { load: '加载仙侣数据完成' },
      LOVER_OPEN_REQ: {
        body: (itemId: number, cid: number) => ({ itemId, cid }),
        merge: false,
        notify: false,
        // `after` receives the call's arguments as an array, from which it needs only the item id.
        after: (_body, [itemId]: [number]) => {
          // The item's `param` holds the id of the NPC it stands for; if none is found, no message
          // is shown.
          const npc = NpcConfig.getBaseData(ItemConfig.getItemData(itemId)?.param);
          if (npc) toast(MET, npc.name);
        },
      },
      LOVER_GIFT_REQ: { body: (npcId: number) => ({ npcId }), merge: ['los'] },
      LOVER_FIGHT_REQ: {
        // A challenge's answer carries a fight report in `rst`, which is named here for the
        // replay, with `tellLateFight` handling the outcome.
        body: (npcId: number) => ({ npcId }),
        merge: false,
        replay: 'rst',
        outcome: tellLateFight,
      },
      LOVER_XIANFU_REQ: { body: (npcId: number) => ({ npcId }), merge: ['los'], toast: MOVED_IN },
      LOVER_FORGET_REQ: { body: (npcId: number) => ({ npcId }), merge: ['los'], toast: RELEASED },
      LOVER_MAKE_REQ: { body: (npcId: number) => ({ npcId }) },
    });
    this.pushes({ LOVER_PUSH: {} });
    // When fighting is not possible, the caller still gets a promise: it resolves to `unsent` and
    // no request goes out.
    this.registerFunc(ProtoType.LOVER_FIGHT_REQ, (npcId: number) =>
      GameUtils.getIsNotCanFight() ? Promise.resolve(unsent) : this.send(ProtoType.LOVER_FIGHT_REQ, npcId),
    );
    // Links the `xfImg` place of the cave to the companions' view.
    cavePlaces.set('xfImg', ViewConst.Lovers);
  }
}
