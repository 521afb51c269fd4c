/*
 * Ties the crawl together: on construction it hands its model and views to the framework, declares
 * the requests with the shape of their bodies, and puts a card for the crawl among the plays.
 * Views and list items then send those requests by id, and the replies end up in the shared model
 * that they read.
 */
import { tellLateFight } from '@/common/fight/playThenResult';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { EmpyreanConfig } from './EmpyreanConfig';
import { EntryType } from './EmpyreanConst';
import { EmpyreanListItem } from './EmpyreanListItem';
import { EmpyreanListView } from './EmpyreanListView';
import { EmpyreanMainView } from './EmpyreanMainView';
import { EmpyreanMapAnim } from './EmpyreanMapAnim';
import { type EmpyreanBody, EmpyreanModel } from './EmpyreanModel';
import { EmpyreanRankView } from './EmpyreanRankView';
import { EmpyreanRewardItem } from './EmpyreanRewardItem';
import { EmpyreanRewardView } from './EmpyreanRewardView';
import { EmpyreanStarRewView } from './EmpyreanStarRewView';
import { EmpyreanStateHead } from './EmpyreanStateHead';
import { EmpyreanStateItem } from './EmpyreanStateItem';
import { EmpyreanStateView } from './EmpyreanStateView';
import { EmpyreanView } from './EmpyreanView';

registerComponents('empyrean', {
  EmpyreanListItem,
  EmpyreanMapAnim,
  EmpyreanRewardItem,
  EmpyreanStateHead,
  EmpyreanStateItem,
});

/** The layered crawl: chapters in three difficulties, climbed cell by cell with a team whose wounds stay. */
export class EmpyreanController extends BaseController<EmpyreanModel> {
  constructor() {
    super(ControllerConst.Empyrean, new EmpyreanModel());
    this.views(LayerManager.UI_Main, { EmpyreanMainView, EmpyreanListView, EmpyreanView });
    this.views(LayerManager.UI_Popup, {
      EmpyreanRewardView,
      EmpyreanStarRewView,
      EmpyreanRankView,
      EmpyreanStateView,
    });
    // `gains` and `lateGains` name the reply's field of item pairs, `ob`. A step uses the late
    // form together with `tellLateFight`, since its reply can carry a fight report as well.
    this.requests<EmpyreanBody>({
      EMPYREAN_LOAD_REQ: { load: '加载Empyrean数据完成' },
      EMPYREAN_ENTER_REQ: { body: (id: number, t: number) => ({ id, t }), oneAtATime: 'run' },
      EMPYREAN_GO_REQ: { body: (c: number) => ({ c }), lateGains: 'ob', outcome: tellLateFight },
      EMPYREAN_EXIT_REQ: { gains: 'ob' },
      EMPYREAN_REWARD_REQ: {
        body: (n: number, id: number) => ({ n, id }),
        gains: 'ob',
        close: ViewConst.EmpyreanRewardView,
      },
      // The next entry costs more than the player was told before the reply to this one.
      EMPYREAN_SWEEP_REQ: {
        body: (id: number, t: number) => ({ id, t }),
        // A paid sweep shares the key `run` with entering a chapter, as both use up the same paid
        // entries; a free one gets no key.
        oneAtATime: (_id: number, t: number) => (t === EntryType.paid ? 'run' : undefined),
        gains: 'ob',
      },
      EMPYREAN_REWARDS_REQ: { gains: 'ob' },
    });
    this.pushes({ EMPYREAN_PUSH: { checked: true } });
    // Level and day are read once, here, so the settings must be loaded before the controller is
    // built. The view is opened only when the card is used.
    playCards.set(PlayId.Empyrean, {
      level: EmpyreanConfig.getInitValue('openLv'),
      day: EmpyreanConfig.getInitValue('openDay'),
      enter: () => App.ViewManager.open(ViewConst.EmpyreanMainView),
    });
  }
}
