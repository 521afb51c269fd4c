/*
 * Connects equipment with the rest of the game. The constructor registers the views, then
 * describes each request: how its arguments become a message, how the reply reaches
 * EquipmentModel, and what the listeners are told. After that it hooks the model into item
 * updates, item counts, bag icons, gates and jumps. The state lives in the model, apart from the
 * strengthening levels that are held here between a reply's merge and its notice.
 */
import { bagIcons } from '@/common/bag/bagIcons';
import { itemUpdates } from '@/common/bag/itemUpdates';
import { DataIdKind } from '@/common/config/DataIdKind';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { gates } from '@/common/gates';
import { guide } from '@/common/guidedScreens';
import { holdings } from '@/common/item/holdings';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { EquipmentAtrtrItem } from './EquipmentAtrtrItem';
import { EquipmentConfig } from './EquipmentConfig';
import { EquipTab, POSITIONS } from './EquipmentConst';
import { EquipmentDetailView } from './EquipmentDetailView';
import { EquipmentHcIcon } from './EquipmentHcIcon';
import { EquipmentHcView } from './EquipmentHcView';
import { EquipmentIcon } from './EquipmentIcon';
import { EquipmentLine } from './EquipmentLine';
import { EquipmentModel, type RuneSlots } from './EquipmentModel';
import { EquipmentTipView } from './EquipmentTipView';
import { EquipmentToastTipView } from './EquipmentToastTipView';
import { RuneTag } from './RuneTag';
import { SealcutMainView } from './SealcutMainView';

// Components are registered by name, so the keys here have to stay the same as the names by which
// they are looked up.
registerComponents('equipment', {
  EquipmentAtrtrItem,
  EquipmentHcIcon,
  EquipmentIcon,
  EquipmentLine,
  EquipmentToastTipView,
  RuneTag,
});

/**
 * The reply fields that are typed here. The handlers below read egt and uprune by name, while egv
 * is passed to the model with the rest of the body.
 */
export interface EquipmentBody {
  egv?: { id: number };
  egt?: number;
  uprune?: RuneSlots;
}

const TAKEN_OFF = 6095;
const PUT_ON = 6096;
const RUNES_SET = 14376;
const RUNES_LEVELLED = 14382;

/** Equipment: worn in eight positions, each of which is improved in five ways. */
export class EquipmentController extends BaseController<EquipmentModel> {
  constructor() {
    super(ControllerConst.Equipment, new EquipmentModel());
    this.views(LayerManager.UI_Main, {
      EquipmentDetail: EquipmentDetailView,
      EquipmentTip: EquipmentTipView,
      SealCuttingMainView: SealcutMainView,
      EquipmentHcView,
    });
    guide<EquipmentDetailView>(ViewConst.EquipmentDetail, {
      fingers: { [GuideFingerIds.equip_wear]: ({ rightBtn }) => rightBtn },
    });
    // Strengthening tells its screens what has risen.
    let preStr = this.model.stres;
    // Each body function takes the arguments given to applyFunc, in the same order; a change of
    // order here has to be made at the callers too.
    this.requests<EquipmentBody>({
      EQUIP_LOAD_REQ: { load: '加载装备数据完成' },
      EQUIP_SELL_REQ: { body: (uid: Numeric, ci: number) => ({ uid, ci }), merge: false, gains: 'ob' },
      EQUIP_SELLALL_REQ: {
        body: (qs: string, st: number) => ({ qs, st }),
        merge: false,
        gains: 'ob',
        close: ViewConst.PackSale,
      },
      EQUIP_PUTON_REQ: { body: (uid: Numeric) => ({ uid }), toast: PUT_ON },
      EQUIP_TAKEOFF_REQ: { body: (uid: Numeric) => ({ uid }), toast: TAKEN_OFF },
      EQUIP_STRENGTH_REQ: {
        body: (cid: number) => ({ cid }),
        // The old levels have to be taken before updateData brings the new ones, because notify
        // subtracts them. This relies on updateData leaving the former stres object as it was.
        merge: (body) => {
          preStr = this.model.stres;
          this.model.updateData(body);
        },
        notify: () => {
          // If position 3 went from 10 to 12 and the others stayed, the result is { 3: 2 }, as
          // differences of 0 are filtered out. A position without a former level counts from 0.
          const gained = POSITIONS.map((pos) => [pos, this.model.strengthenLevel(pos) - (preStr[pos] ?? 0)]);
          return [Object.fromEntries(gained.filter(([, levels]) => levels))];
        },
      },
      EQUIP_ADVANCE_REQ: {
        body: (pos: number) => ({ pos }),
        // The position comes from the request's arguments, not from the reply. Advancing position
        // 4 gives { 4: 1 }, the same shape that strengthening gives.
        notify: (_body, [pos]) => [{ [Number(pos)]: 1 }],
      },
      EQUIP_ENGRAVE_REQ: {
        body: (eid: number) => ({ eid }),
        // A reply without egt is merged as 0, so that the model gets a number and not a missing
        // field.
        merge: (body) => this.model.updateData({ ...body, egt: body.egt ?? 0 }),
      },
      EQUIP_SOUL_REQ: {
        body: (eid: number) => ({ eid }),
        // The request carries the soul's id, but listeners are told positions, so the id is looked
        // up in the table; an unknown id gives position 0.
        notify: (_body, [eid]) => [{ [EquipmentConfig.soulpro.get(Number(eid))?.pos ?? 0]: 1 }],
      },
      EQUIP_ONEUPRUNE_REQ: {
        body: (pos: number) => ({ pos }),
        merge: ({ uprune }) => this.model.updataPushRune(uprune),
        toast: RUNES_SET,
      },
      EQUIP_ONELVRUNE_REQ: {
        body: (pos: number) => ({ pos }),
        merge: ({ uprune }) => this.model.levelRunes(uprune),
        toast: RUNES_LEVELLED,
      },
      EQUIP_MERGERUNE_REQ: {
        body: (tid: number, num: number) => ({ tid, num }),
        merge: false,
        // The merged rune goes along with the notice, and EquipmentHcView compares it with the
        // rune that is chosen there.
        notify: (_body, [tid]) => [tid],
        gains: 'ob',
      },
    });
    itemUpdates.set('Equipment', {
      keys: ['ue', 'rue', 'upr'],
      // Rune slots that arrive with an item update take the same way into the model as those in
      // the reply of EQUIP_ONEUPRUNE_REQ.
      take: ({ ue, rue, upr }) => {
        this.model.updateData({ ue, rue });
        this.model.updataPushRune(upr as RuneSlots | undefined);
      },
    });
    holdings.counts.set(DataIdKind.EQUIPMENT, (itemId) => this.model.getMyHasEquip(itemId));
    bagIcons.set(DataIdKind.EQUIPMENT, EquipmentIcon);
    // The screen as a whole opens with strengthening; the other improvements have levels of their
    // own, which gateOf reads by their tab.
    gates.set(ViewConst.SealCuttingMainView, EquipmentConfig.gateOf(EquipTab.STR));
    ViewMapUtils.jumps.set(ViewMapingIndex.SealCuttingMainView, ViewConst.SealCuttingMainView);
  }
}
