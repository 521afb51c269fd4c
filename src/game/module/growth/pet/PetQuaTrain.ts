/*
 * Shows the present talent level beside the next, with the attributes of both, and sends the
 * request that raises it. Every refresh draws the panel anew from the model and the talent tables,
 * so nothing is kept here between two levels. A second button leads to the view of the masters and
 * stays blocked until the talent level reaches a configured minimum.
 */
import { step } from '@/common/growth/step';
import { helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { PetConfig } from './PetConfig';
import type { PetModel } from './PetModel';
import { SHORT } from './petLooks';

const TRAIN = 1634;
const BREAK_THROUGH = 1635;
const AT_TOP = 1649;
const MASTER = 12984;
const MASTER_AT = 12983;

/** Raises the talent level: with elixirs, and now and then with a breakthrough. */
export class PetQuaTrain extends skinned(BaseView<PetModel>, 'PetQuaTrainSkin') {
  override refresh(): void {
    const { tlv } = this.model;
    this.panel.show({
      step: this.model.talentStep(),
      titles: [`${tlv}级`, `${tlv + 1}级`],
      now: PetConfig.talentLv.get(tlv)?.attr ?? '',
      next: PetConfig.talentLv.get(tlv + 1)?.attr,
      zeros: 'fill',
      button: {
        label: PetConfig.talentCost(tlv + 1)?.isBreakthrough ? BREAK_THROUGH : TRAIN,
        run: () => this.applyFunc(ProtoType.PET_TALENTUP_REQ),
        short: helps(SHORT),
      },
      top: { button: AT_TOP },
    });
    // Reaching the required level is enough: with a need of 3, level 2 is blocked with the reason,
    // while level 3 makes the condition false and leaves no reason.
    const need = PetConfig.getInitNumber('talentOpen');
    this.masterBtn.show(step({ blocked: tlv < need && trRich(MASTER_AT, need) }), {
      label: MASTER,
      run: () => App.ViewManager.open(ViewConst.PetMasterTalentView),
    });
  }
}
