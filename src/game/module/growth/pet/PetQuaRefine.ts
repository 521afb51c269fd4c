/*
 * Shows the ordinary and the senior way to refine the talents, each with its cost and button, and
 * the entry to master tempering. PetModel supplies each way's step; the view decides from the
 * items held whether a tap refines once or a whole batch.
 */
import { step } from '@/common/growth/step';
import { say } from '@/common/growth/wording';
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

const ORDINARY = 12733;
const SENIOR = 12734;
const NEXT_TIER = 1638;
const MASTER = 12985;
const MASTER_AT = 12982;

/** Refines the talents, once or in a batch. */
export class PetQuaRefine extends skinned(BaseView<PetModel>, 'PetQuaRefineSkin') {
  override refresh(): void {
    const { model } = this;
    // The weakest talent sets the tier shown; without a next tier the label gets no text.
    const tier = PetConfig.getNextTalent(model.getLowTalen());
    say(this.tierLb, tier && trRich(NEXT_TIER, tier.req, tier.limit));
    const batch = PetConfig.maxRefineOnce;
    this.batchLb.text = `材料足够 ${batch} 次时，一次连淬 ${batch} 次`;
    const ways = [
      [1, ORDINARY, this.costRow1, this.doBtn1],
      [2, SENIOR, this.costRow2, this.doBtn2],
    ] as const;
    for (const [kind, label, costRow, button] of ways) {
      const one = model.refineStep(kind);
      // The batch is all or nothing, and each item must suffice. With a batch of 10 and a cost of
      // 3, holding 30 gives 10 refinings, holding 29 gives one.
      const count = one.cost.every(({ v, held }) => held >= v * batch) ? batch : 1;
      costRow.show(one.cost);
      button.show(one, {
        label,
        short: helps(SHORT),
        run: () => this.applyFunc(ProtoType.PET_TALENTCL_REQ, kind, count),
      });
    }
    // Here the strongest talent counts, not the weakest: with a need of 50, one talent at 50 is
    // enough to lift the block.
    const need = PetConfig.getInitNumber('cuilianOpen');
    this.masterBtn.show(step({ blocked: model.getTalsMaxValue() < need && trRich(MASTER_AT, need) }), {
      label: MASTER,
      run: () => App.ViewManager.open(ViewConst.PetMasterCuilianView),
    });
  }
}
