/*
 * Sets up the maid's module with its model, two screens, the requests to load and to claim a day's
 * reward, and the push. It also lets other modules know of the service, through `playerSources`
 * and the fishing config.
 */
import { playerSources } from '@/common/playerSources';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { FishingConfig } from '@/game/module/home/fishing/FishingConfig';
import { MaidConfig } from './MaidConfig';
import { MaidModel } from './MaidModel';
import { MaidRewardView } from './MaidRewardView';
import { MaidView } from './MaidView';

/** The maid of the cave: a paid service with a daily salary, more wine and longer fishing. */
export class MaidController extends BaseController<MaidModel> {
  constructor() {
    super(ControllerConst.Maid, new MaidModel());
    this.views(LayerManager.UI_Main, { MaidView, MaidRewardView });
    this.requests({
      WAITRESS_LOAD_REQ: { load: '加载女侍数据完成' },
      WAITRESS_REWARD_REQ: { body: (day: number) => ({ day }), gains: 'ob' },
    });
    this.pushes({ WAITRESS_PUSH: {} });
    // A function and not a value: each call reads the countdown, so the answer turns false by
    // itself when the service ends.
    playerSources.hasMaid = () => this.model.getMailCd() > 0;
    FishingConfig.extras.seconds = () => (playerSources.hasMaid() ? MaidConfig.getInitNumber('fishSec') : 0);
  }
}
