/*
 * Constructing the controller sets the module up: it creates the model, puts the hall and most
 * detail screens on the main layer and the player's details on the popup layer, declares the
 * request for the details of a row, and gives the hall its icon. The request goes out with a board
 * and an id, and a refusal leads back into the model, which then drops part of what it held.
 */
import { MainiconIds } from '@/common/config/MainiconIds';
import { sideIcons } from '@/common/hubs/sideIcons';
import { registerComponents } from '@/engine/ui/registry';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { RankChildView } from './RankChildView';
import { RankCircleView } from './RankCircleView';
import { RankFaBaoPartView } from './RankFaBaoPartView';
import { RankFaBaoView } from './RankFaBaoView';
import { RankGodView } from './RankGodView';
import { RankGongFaBookView } from './RankGongFaBookView';
import { RankGongFaView } from './RankGongFaView';
import { RankLingBaoView } from './RankLingBaoView';
import { RankMiddleItem } from './RankMiddleItem';
import { RankRoleView } from './RankRoleView';
import { RankSummaryModel } from './RankSummaryModel';
import { RankSummaryView } from './RankSummaryView';
import { RankSwordView } from './RankSwordView';
import { TopRoleItem } from './TopRoleItem';

registerComponents('ranksummary', { TopRoleItem, RankMiddleItem, RankFaBaoPartView, RankGongFaBookView });

/** The ranking hall: the boards of the ways to grow, and a look at what others have. */
export class RankSummaryController extends BaseController<RankSummaryModel> {
  constructor() {
    super(ControllerConst.RankSummary, new RankSummaryModel());
    this.views(LayerManager.UI_Main, {
      RankSummaryView,
      RankGongFaView,
      RankFaBaoView,
      RankChildView,
      RankLingBaoView,
      RankSwordView,
      RankCircleView,
      RankGodView,
    });
    this.views(LayerManager.UI_Popup, { RankRoleView });
    this.requests({
      RANK_LOOKDATA_REQ: {
        // The type is a board id, and lookAid is the player's aid or, on the boards of things, the
        // row's own id.
        body: (type: number, lookAid: Numeric | undefined) => ({ type, lookAid }),
        latest: true,
        // A refusal drops the role and the pet of the row before, but not lists such as svo.
        refused: () => this.model.clearRankInfo(),
      },
    });
    sideIcons.set(MainiconIds.rankSummary, { view: ViewConst.RankSummaryView });
  }
}
