/*
 * Registers the ring's requests and connects its model to two shared registries: one passes on the
 * ring's keys of an item update, the other answers how many of a rune are held.
 */
import { itemUpdates } from '@/common/bag/itemUpdates';
import { DataIdKind } from '@/common/config/DataIdKind';
import { holdings } from '@/common/item/holdings';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseController } from '@/framework/module/BaseController';
import { SpaceModel } from './SpaceModel';

/** The ring that holds the player's runes: the second tab of the bag. */
export class SpaceController extends BaseController<SpaceModel> {
  constructor() {
    super(ControllerConst.Space, new SpaceModel());
    this.requests({ RING_LOAD_REQ: { load: '加载Scape数据完成' }, RING_ZL_REQ: {} });
    // An update of the bag may carry these keys; they are handled by the ring's model, not by the
    // bag's rules.
    itemUpdates.set('Space', { keys: ['ri', 'rcs'], take: (body) => this.model.itemDataPush(body) });
    holdings.counts.set(DataIdKind.Space, (itemId) => this.model.getItemNum(itemId));
  }
}
