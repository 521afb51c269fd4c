import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { BaseCell } from '@/framework/view/BaseCell';

/** A band of points in words, and its reward. */
export interface Band {
  label: string;
  reward: string;
}

/** The first band has no lower end, and the last no upper one. */
export function bandLabel(integral: string, place: number, count: number): string {
  const [low, high] = integral.split(',');
  if (place === 0) return `≤${high}`;
  return place === count - 1 ? `>${low}` : `${low}~${high}`;
}

export class NydActIntegRewardItem extends skinned(BaseCell<Band>, 'NydActIntegRewardItemSkin') {
  protected override dataChanged(): void {
    this.bandLb.text = this.data.label;
    this.rewardRow.show(strToCommIconRenderData(this.data.reward));
  }
}
