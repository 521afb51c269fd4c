/*
 * Ties the demon realm to the rest of the game: its screens, list items, messages, entry gate and
 * building. The `notify` functions decide what a screen gets after a reply or push;
 * `ShenmoMapView.updateByModel` takes their results as its `body` and `buffId`. Move replies pass
 * through `notifyMove`, because their steps are played back on the map.
 */
import { gates } from '@/common/gates';
import { worldBuildings } from '@/common/hubs/worldBuildings';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { ReplyRow } from '@/framework/module/rows';
import { LayerManager } from '@/framework/view/layers';
import { ShenmoBuffSelectView } from './ShenmoBuffSelectView';
import { ShenmoBuffView } from './ShenmoBuffView';
import { ShenmoConfig } from './ShenmoConfig';
import type { ShenmoBody } from './ShenmoConst';
import { ShenmoMapView } from './ShenmoMapView';
import { ShenmoModel } from './ShenmoModel';
import { ShenmoRankItem } from './ShenmoRankItem';
import { ShenmoRankView } from './ShenmoRankView';
import { ShenmoRewardItem } from './ShenmoRewardItem';
import { ShenmoTxtItem } from './ShenmoTxtItem';
import { ShenmoView } from './ShenmoView';

registerComponents('shenmo', { ShenmoRewardItem, ShenmoRankItem, ShenmoTxtItem });

/** The demon realm: chapters of maps on which the player and the monsters move in turns. */
export class ShenmoController extends BaseController<ShenmoModel> {
  constructor() {
    super(ControllerConst.Shenmo, new ShenmoModel());
    this.views(LayerManager.UI_Main, { ShenmoView, ShenmoMapView });
    this.views(LayerManager.UI_Popup, { ShenmoRankView, ShenmoBuffView, ShenmoBuffSelectView });
    const notify = (body: ShenmoBody) => [body];
    // Who has waited in vain sees where everybody stands by now, not how that came about.
    const notifyMove: ReplyRow<ShenmoBody>['notify'] = ({ player, mons, ...body }, _args, { isLate }) => {
      // Only the fight report is dropped from a late reply. A late move followed by a fight still
      // yields both steps, so figures reach their cells and health is updated. A missing list
      // stays undefined.
      const shown = (steps: typeof player) =>
        steps?.map((step) => (isLate ? { ...step, rst: undefined } : step));
      return [{ ...body, player: shown(player), mons: shown(mons) }];
    };
    // The map shows them when the boss falls, if the player hasn't left it.
    const gains = () =>
      App.ViewManager.isOpen(ViewConst.ShenmoMapView) ? undefined : this.model.takeRewards();
    this.requests<ShenmoBody>(
      {
        SHENMO_LOAD_REQ: { load: '加载Shenmo数据完成' },
        SHENMO_ENTER_REQ: {},
        SHENMO_MOVE_REQ: { body: (x: number, y: number) => ({ x, y }), notify: notifyMove, gains },
        SHENMO_CHOOSE_REQ: {
          // The buff id isn't sent; it is an argument only so that `notify` can find it again.
          body: (pos: number, _buffId: number) => ({ pos }),
          // The map view uses the id to tell what the buff brings. A `SHENMO_BUFF_PUSH` carries no
          // such argument, so nothing is told then.
          notify: (body, [, buffId]) => [body, buffId],
        },
        SHENMO_CLAIM_REQ: {
          body: (cid: number) => ({ cid }),
          gains: 'ob',
          // `gains` already shows `ob`, so it is taken out before the model is updated.
          merge: ({ ob: _shown, ...body }) => this.model.updateData(body),
        },
        SHENMO_START_CHOOSE_REQ: {},
        SHENMO_MONSTER_MOVE_REQ: { notify: notifyMove, gains },
        SHENMO_QUIT_REQ: {},
      },
      { notify },
    );
    this.pushes<ShenmoBody>({ SHENMO_PUSH: {}, SHENMO_BUFF_PUSH: {} }, { checked: true, notify });
    // The level is read once, on construction, so the settings have to be loaded by then.
    gates.set(ViewConst.ShenmoView, { level: ShenmoConfig.getInitValue('openLv') });
    worldBuildings.set('shenmoBuild', { view: ViewConst.ShenmoView });
  }
}
