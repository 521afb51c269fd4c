/*
 * Ties the inner-demon trial and the tempering to the server: it declares their requests, the push
 * and the level at which the view opens. Replies are merged into the one DemonsModel, from which
 * the views draw. A fight goes one step further: its report is replayed first, and only then come
 * the gains or the notice of defeat.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import type { FightReport } from '@/common/fight/FightReport';
import { playThenResult } from '@/common/fight/playThenResult';
import { GameUtils } from '@/common/GameUtils';
import { gates } from '@/common/gates';
import { ItemUtils } from '@/common/ItemUtils';
import { registerComponents } from '@/engine/ui/registry';
import { toPairList } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { unsent } from '@/framework/module/unsent';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { DemonsAttrItem } from './DemonsAttrItem';
import { DemonsConfig } from './DemonsConfig';
import { type DemonsBody, DemonsModel } from './DemonsModel';
import { DemonsPotentialView } from './DemonsPotentialView';
import { DemonsView } from './DemonsView';

const DEFEATED = 586;
const GAINED = 10000;

registerComponents('demons', { DemonsAttrItem });

/** The stages of the inner demon, and the tempering of the flesh. */
export class DemonsController extends BaseController<DemonsModel> {
  constructor() {
    super(ControllerConst.Demons, new DemonsModel());
    this.views(LayerManager.UI_Main, { DemonsView });
    this.views(LayerManager.UI_Popup, { DemonsPotentialView });
    // A fight reply without `rst` starts no replay. The replay is not awaited, so handling the
    // reply ends before the battle does.
    this.requests<DemonsBody>({
      DEMONS_LOAD_REQ: { load: '加载心魔试炼信息完成' },
      DEMONS_FIGHT_REQ: { outcome: ({ rst }) => rst && void this.#replay(rst) },
      // What the first items have brought shows whether more are of use: beyond the cap they are lost.
      DEMONS_FLESH_REQ: { body: (item: number, num: number) => ({ item, num }), oneAtATime: true },
      DEMONS_BREAK_REQ: {},
    });
    this.pushes({ DEMONS_PUSH: { checked: true } });
    // When the player cannot fight now, nothing goes out and the caller gets `unsent` as an
    // ordinary result, not a rejection.
    this.registerFunc(ProtoType.DEMONS_FIGHT_REQ, () =>
      GameUtils.getIsNotCanFight() ? Promise.resolve(unsent) : this.send(ProtoType.DEMONS_FIGHT_REQ),
    );
    gates.set(ViewConst.DemonsView, { level: DemonsConfig.getInitValue('openLv') });
  }

  /** For whoever has beaten the demon the attributes of its stage fly up. */
  async #replay(report: FightReport): Promise<void> {
    // The model's `lv` is the stage to fight next, so after a win that moved it from 3 to 4 the
    // beaten stage is 3. It is read before the await because a later update could move `lv` while
    // the replay runs.
    const stage = this.model.lv - 1;
    const isWon = await playThenResult(report, { background: DemonsConfig.getInitValue('fight') });
    if (isWon) this.#showGains(stage);
    else toast(DEFEATED);
  }

  #showGains(stage: number): void {
    // Each attribute pair of the stage gives one line, so a stage with three attributes sends up
    // three.
    const texts = toPairList(DemonsConfig.getPiecewise(stage)?.attr).map(({ k, v }) => ({
      v: trRich(GAINED, `${AvatarConfig.getAttrNameById(k)} +${v}`),
    }));
    ItemUtils.showItems(texts, { showType: 3, showBg: false });
  }
}
