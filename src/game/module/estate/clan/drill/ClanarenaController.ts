/*
 * Connects the drill's views and requests with its model, and steers the course of an attack. A
 * check of an opponent leads to `#meet`, which opens the formation either to attack him or just to
 * show it. Once the attack formation is accepted, the fight request follows by itself, and its
 * outcome opens the result view. Arguments that the server does not need travel along with a
 * request, so that the later steps know whom it was about.
 */
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { ClanDrillRankView } from '../ranks/ClanDrillRankView';
import { ClanarenaConst, PVPViewType } from './ClanarenaConst';
import { ClanarenaModel } from './ClanarenaModel';
import { ClanDrillAddView } from './ClanDrillAddView';
import { ClanDrillChangeView } from './ClanDrillChangeView';
import { ClanDrillItem } from './ClanDrillItem';
import { ClanDrillRecordDetailView } from './ClanDrillRecordDetailView';
import { ClanDrillRecordItem } from './ClanDrillRecordItem';
import { ClanDrillRecordView } from './ClanDrillRecordView';
import { ClanDrillResultView, titleOf } from './ClanDrillResultView';
import { ClanDrillSelectView } from './ClanDrillSelectView';
import { ClanDrillSweepItem } from './ClanDrillSweepItem';
import { ClanDrillSweepView } from './ClanDrillSweepView';
import { ClanDrillTeamItem } from './ClanDrillTeamItem';
import { ClanDrillView } from './ClanDrillView';
import type { DrillBody, Opponent } from './drillRecords';
import { TwoClans } from './TwoClans';

registerComponents('clan', {
  ClanDrillItem,
  ClanDrillRecordItem,
  ClanDrillSweepItem,
  ClanDrillTeamItem,
  TwoClans,
});

/** The drill: three teams of disciples against those of another clan, for its rank. */
export class ClanarenaController extends BaseController<ClanarenaModel> {
  constructor() {
    super(ControllerConst.ClanPVP, new ClanarenaModel());
    this.views(LayerManager.UI_Main, { ClanDrillView });
    this.views(LayerManager.UI_Popup, {
      ClanDrillChangeView,
      ClanDrillSelectView,
      ClanDrillAddView,
      ClanDrillSweepView,
      ClanDrillResultView,
      ClanDrillRecordView,
      ClanDrillRecordDetailView,
      ClanDrillRankView,
    });
    this.requests<DrillBody>({
      CLAN_ARENA_LOAD_REQ: { load: '宗门PVP加载完毕' },
      CLAN_ARENA_REFRESH_REQ: {},
      CLAN_ARENA_CHECK_REQ: {
        // Just the rank is sent. The key stays on this side and comes back in `after`, where
        // `#meet` learns from it where the question was asked.
        body: (rank: number | undefined, _key?: number) => ({ rank }),
        latest: true,
        after: ({ enemy }, [, key]) => enemy && this.#meet(enemy, key),
      },
      CLAN_ARENA_DEF_POSTION_REQ: { body: (uids: string) => ({ uids }) },
      CLAN_ARENA_FIGHT_POSTION_REQ: {
        body: (uids: string, _enemy: Opponent) => ({ uids }),
        // The fight waits for the answer about the formation, so that the server has the new teams
        // before it decides the bouts.
        after: (_body, [, enemy]: [string, Opponent]) =>
          void this.send(ProtoType.CLAN_ARENA_FIGHT_REQ, enemy),
      },
      CLAN_ARENA_FIGHT_REQ: {
        body: ({ r }: Opponent): { rank?: number } => ({ rank: r }),
        // The result screen shows them otherwise.
        lateGains: ['ob', 'pr'],
        // An answer without `isWin` holds no fight and changes nothing here. The enemy is stored
        // before the view opens, because the view reads him in its `open`. A late answer gives
        // just a toast with the same title.
        outcome: ({ isWin }, [enemy]: [Opponent], { isLate }) => {
          if (isWin === undefined) return;
          this.model.enemy = enemy;
          if (isLate) toast(titleOf(isWin));
          else App.ViewManager.open(ViewConst.ClanDrillResultView);
        },
      },
      CLAN_ARENA_BUY_FIGHT_REQ: { body: (num: number) => ({ num }) },
      CLAN_ARENA_SWEEP_REQ: {
        body: (isOne: boolean) => ({ isOne }),
        // How many a tap makes follows from what the one before has left.
        oneAtATime: true,
        gains: 'ob',
      },
    });
    this.pushes({
      CLAN_ARENA_PUSH: { checked: true },
      CLAN_ARENA_UPDATE: { checked: true, notify: (body) => [body] },
    });
  }

  /** From the list of opponents he is attacked, from a ranking only looked at. */
  #meet(enemy: Opponent, key: unknown): void {
    // A check from the list carries `update_ClanPVPView`; with another key, or none, the opponent
    // is just shown. A challenge whose answer finds the list closed, or a formation already open,
    // is dropped, so no attack opens over what the player is doing now.
    const isOpen = (viewId: number) => App.ViewManager.isOpen(viewId);
    if (key !== ClanarenaConst.update_ClanPVPView)
      App.ViewManager.open(ViewConst.ClanDrillChangeView, PVPViewType.Show, enemy);
    // Meanwhile the player may have left the list, or turned to his defence.
    else if (isOpen(ViewConst.ClanDrillView) && !isOpen(ViewConst.ClanDrillChangeView))
      this.model.openClanPVPChallengeView(enemy);
  }
}
