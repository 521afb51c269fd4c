/*
 * Connects pet equipment to the rest of the game, all from the constructor. It names the views and
 * requests, sends changed pieces to the model, and tells the shared registries how to count, draw,
 * open and gate this kind of item. The views then reach the server through the requests set up
 * here.
 */
import { itemUpdates } from '@/common/bag/itemUpdates';
import { chatLinks, ShareType } from '@/common/chat/chatChannels';
import { DataIdKind } from '@/common/config/DataIdKind';
import { gates } from '@/common/gates';
import { holdings } from '@/common/item/holdings';
import { itemViews } from '@/common/item/ItemView';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { PetEquipBagView } from './PetEquipBagView';
import { PetEquipDetailView, type PieceView } from './PetEquipDetailView';
import { PetEquipIconView } from './PetEquipIconView';
import { PetEquipMasterView } from './PetEquipMasterView';
import { type PetEquipBody, PetEquipModel, type Piece } from './PetEquipModel';
import { PetEquipResolveView } from './PetEquipResolveView';
import { PetEquipStarMainView } from './PetEquipStarMainView';
import { PetEquipUpgrageView } from './PetEquipUpgrageView';

registerComponents('petequip', { PetEquipIconView });

const BREAK_FAILED = 10862;

/** Pet equipment: a suit of eight slots for each battle position, whichever pet stands there. */
export class PetEquipController extends BaseController<PetEquipModel> {
  constructor() {
    super(ControllerConst.Petequip, new PetEquipModel());
    this.views(LayerManager.UI_Main, { PetEquipUpgradeView: PetEquipUpgrageView, PetEquipStarMainView });
    // The keys are the ids that views are opened by, and two of them share PetEquipMasterView.
    this.views(LayerManager.UI_Popup, {
      PetEquipBagView,
      PetEquipResolveView,
      PetEquipDetail: PetEquipDetailView,
      PetEquipMasterUpView: PetEquipMasterView,
      PetEquipMasterStarView: PetEquipMasterView,
    });
    // Each `body` takes the arguments of the call in order, so a caller and its entry here must
    // change together.
    this.requests<PetEquipBody>({
      PETEQUIP_LOAD_REQ: { load: '灵宠装备系统加载完成' },
      PETEQUIP_ONEUP_REQ: { body: (suit: number) => ({ suit }) },
      PETEQUIP_REMOVE_REQ: { body: (uids: Numeric[]) => ({ uids }), gains: 'ob', oneAtATime: true },
      PETEQUIP_UPLEVEL_REQ: { body: (suit: number) => ({ suit }) },
      PETEQUIP_ONEUPLEVEL_REQ: { body: (suit: number) => ({ suit }) },
      PETEQUIP_UPSTAR_REQ: { body: (suit: number, pos: number) => ({ suit, pos }) },
      PETEQUIP_UPBREAK_REQ: {
        // `_failure` is left out of the message, but has to be accepted here so that `after` can
        // read it from the same arguments.
        body: (suit: number, pos: number, _failure?: Numeric) => ({ suit, pos }),
        after: ({ cs }, [, pos, failure]: [number, number, Numeric]) => {
          // A successful try leaves no count at the position, so nothing is said then.
          if (cs?.[pos]) toast(BREAK_FAILED, failure);
        },
      },
    });
    itemUpdates.set('Petequip', {
      keys: ['upe'],
      take: ({ upe }) => this.model.updatePetEquip(upe as Piece[]),
    });
    holdings.counts.set(DataIdKind.PETEQUIP, (tid) => this.model.getHasNum(tid));
    itemViews.set(DataIdKind.PETEQUIP, PetEquipIconView);
    // `pevo` is the record that PetEquipDetailView shares. It opens as shared, which hides the
    // buttons; a link without it is refused.
    chatLinks.set(ShareType.petEquipShare, ({ pevo }) => {
      if (!pevo) return 'refused';
      App.ViewManager.open(ViewConst.PetEquipDetail, pevo as PieceView, true, 1, false);
      return 'done';
    });
    // The function reads the obstacle at each check, not once at construction.
    gates.set(ViewConst.PetEquipUpgradeView, { obstacle: () => this.model.obstacle });
  }
}
