/*
 * Ties the soul expedition to the server: it registers the views, and says for each request how
 * its arguments become a body and what is done with the reply. The replies end up in one model,
 * which the views read. A `merge` given here has to update that model itself.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { ExpeditionPanel } from '@/game/module/adventure/shared/ExpeditionPanel';
import { SoulOutMapItem } from '@/game/module/adventure/shared/SoulOutMapItem';
import { SoulOutSaleBtn } from '@/game/module/adventure/shared/SoulOutSaleBtn';
import { SendSellView } from './SendSellView';
import { type SoulOutBody, SoulOutModel } from './SoulOutModel';
import { SoulOutView } from './SoulOutView';

const TRIES_GAINED = 3294;
const UNLOCKED = 3305;
const SALE_SAVED = 3306;

registerComponents('adventure', { ExpeditionPanel, SoulOutMapItem, SoulOutSaleBtn });

/** The soul expedition: the player's soul runs through cleared chapters of the dungeon while he does other things. */
export class SoulOutController extends BaseController<SoulOutModel> {
  constructor() {
    super(ControllerConst.SoulOut, new SoulOutModel());
    this.views(LayerManager.UI_Main, { SoulOut: SoulOutView, SendSell: SendSellView });
    const ends = {
      // The null comes after the spread, so it wins over an expedition in the body, and
      // `updateData` then drops the one that is held.
      merge: (body: SoulOutBody) => this.model.updateData({ ...body, obing: null }),
      gains: 'ob',
    } as const;
    this.requests<SoulOutBody>({
      OB_LOAD_REQ: { load: '加载灵魂出窍数据完成', silent: true },
      OB_UNLOCK_REQ: {
        body: (itemid: number, cid?: number) => ({ itemid, cid }),
        close: ViewConst.ItemConsume,
        toast: (_body, [itemId]: [number]) => trRich(UNLOCKED, ItemConfig.getItemName(itemId)),
      },
      OB_LIMIT_REQ: {
        body: (itemid: number, num: number, cid: number) => ({ itemid, num, cid }),
        close: ViewConst.ItemConsume,
        merge: (body) => {
          // Has to come before the update: with 2 added tries held and 5 in the reply it tells of
          // 3, while afterwards the difference would be 0.
          toast(TRIES_GAINED, (body.addNum ?? this.model.addNum) - this.model.addNum);
          this.model.updateData(body);
        },
      },
      OB_SELECT_REQ: {
        body: (ids: string) => ({ ids }),
        // The reply needn't repeat the choice, which has been taken back where it comes too late.
        merge: (body, [ids]: [ids?: string]) => {
          // '1,3' becomes [1, 3]. An empty choice is sent as '', which the filter turns into an
          // empty list; without it `Number('')` would give a quality 0.
          const qList = ids?.split(',').filter(Boolean).map(Number);
          // The body is spread last, so a `qList` from the server wins over the one that was sent.
          this.model.updateData({ qList, ...body });
        },
        toast: SALE_SAVED,
      },
      OB_START_REQ: { body: (map: number, num: number) => ({ map, num }) },
      OB_STOP_REQ: ends,
    });
    this.pushes<SoulOutBody>({ OB_PUSH_END: ends, OB_PUSH_ZERO: {} });
  }
}
