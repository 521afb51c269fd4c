/*
 * Hosts the two talent pages and draws the level and the gauges that belong to both. A refresh
 * reads the values from the model and remembers them, and the reply to a level-up or a refining is
 * then compared with what was remembered to choose the effect for each gauge.
 */
import { type PageRow, TabHost } from '@/common/growth/TabHost';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { PetAttributeIconItem, type TalentGauge } from './PetAttributeIconItem';
import { PetConfig } from './PetConfig';
import type { PetModel } from './PetModel';
import { PetQuaRefine } from './PetQuaRefine';
import { PetQuaTrain } from './PetQuaTrain';

/** The lights of a new level, from left to right. */
const LIGHTS = ['lc_zmgb_mc_hong', 'lc_zmgb_mc_huang', 'lc_zmgb_mc_lan', 'lc_zmgb_mc_lv'];

/** The talents that all pets share: their level on one page, their refining on the other. */
export class PetQualityTrainView extends skinned(TabHost<PetModel>, 'PetQualityTrainViewSkin') {
  protected override readonly opensAtLight = true;
  #shown: PetModel['tals'] = {};

  override updateByModel(_model: BaseModel, change?: unknown): void {
    this.refreshSoon();
    if (change !== ProtoType.PET_TALENTUP_RES && change !== ProtoType.PET_TALENTCL_RES) return;
    // The old values must be taken before refresh, which puts the new ones into #shown; after it
    // every gain would be 0. A talent that refining takes from 40 to 45 plays a gain of 5, and one
    // that stays or falls plays nothing.
    const before = this.#shown;
    this.refresh();
    PetConfig.talent.rows.forEach(({ id }, index) => {
      const gauge = this.gaugeList.cellAt(index);
      if (!(gauge instanceof PetAttributeIconItem)) return;
      const gain = (this.#shown[id] ?? 0) - (before[id] ?? 0);
      if (change === ProtoType.PET_TALENTUP_RES) gauge.playLight(LIGHTS[index] ?? '');
      else if (gain > 0) gauge.playGain(gain);
    });
  }

  override refresh(): void {
    super.refresh();
    const { tals, tlv } = this.model;
    const max = PetConfig.talentCap(this.model.getLowTalen());
    // Just the reference is kept, so a gain shows when the model puts a new tals object in place
    // of the old.
    this.#shown = tals;
    this.levelLb.text = `资质 ${tlv}级`;
    this.gaugeList.items = PetConfig.talent.rows.map(
      (row): TalentGauge => ({ row, max, value: tals[row.id] ?? 0 }),
    );
  }

  protected override pages(): PageRow[] {
    return [
      { id: ViewConst.PetQuaTrain, view: PetQuaTrain, caption: '培养', isRed: this.model.talentStep().ready },
      { id: ViewConst.PetQuaRefine, view: PetQuaRefine, caption: '淬炼', isRed: this.model.canRefine() },
    ];
  }
}
