import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { tr } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { BuildRow } from '../CitywarConfig';
import { citywarModel } from '../citywarAccess';

const NOBODY = 1717;

/** A building, the guild that holds it, and what that gets at the end. */
export class CitywarRewardItem extends skinned(BaseCell<BuildRow>, 'CitywarRewardItemSkin') {
  #shown: BuildRow | undefined;

  protected override dataChanged(): void {
    const { id, resource, name, rankreward } = this.data;
    const dot = citywarModel().getDotVo(id);
    // Before the war has been loaded nobody knows who holds it.
    const nobody = dot ? tr(NOBODY) : '';
    this.legionLb.text = dot?.lvo ? `S${dot.lvo.sid}.\n${dot.lvo.n}` : nobody;
    // Every move on the map redraws the list; rewards that the player has scrolled stay where they are.
    if (this.data === this.#shown) return;
    this.#shown = this.data;
    this.buildImg.source = resource;
    this.nameLb.text = name;
    this.rewardRow.show(strToCommIconRenderData(rankreward));
  }
}
