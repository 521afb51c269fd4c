import type { FightReport } from '@/common/fight/FightReport';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { EncounterEmptyView } from './EncounterEmptyView';
import { EncounterModel } from './EncounterModel';
import { EncounterView } from './EncounterView';

export interface Choice {
  /** The key of the encounter, and the id of its ending. */
  ad?: Numeric;
  end?: number;
  rst?: FightReport;
  /** What was gained. An empty list says that it was nothing, where a missing one says nothing. */
  ob?: ItemPair[];
  /** What the story of the ending names in place of "{0}": its first entry. */
  cob?: ItemPair[];
}

/** Short stories that the player meets by chance, each with up to three ways to end. */
export class EncounterController extends BaseController<EncounterModel> {
  constructor() {
    super(ControllerConst.Encounter, new EncounterModel());
    this.views(LayerManager.UI_Main, { Encounter: EncounterView, EncounterEmpty: EncounterEmptyView });
    this.requests<Choice>({
      ADVEANTURE_LOAD_REQ: { load: '加载奇缘数据完成', silent: true },
      ADVEANTURE_OPT_REQ: {
        body: (uid: Numeric, opt: number) => ({ uid, opt }),
        merge: ({ ad }) => this.model.deleteEncounter(ad),
        notify: ({ end, ob, cob }) => [{ endId: end, ob, cob }],
        replay: 'rst',
        gains: 'ob',
      },
    });
    this.pushes({ ADVEANTURE_PUSH: {} });
  }
}
