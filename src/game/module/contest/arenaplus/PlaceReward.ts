import { ItemConfig } from '@/common/config/ItemConfig';
import { IconText } from '@/common/label/IconText';
import { Palette } from '@/engine/Palette';
import { Group } from '@/engine/ui/Group';
import { toPairList } from '@/framework/helpers/rewards';
import { ArenaPlusConfig } from './ArenaPlusConfig';

/** What a place brings: an icon and a count for each item. */
export class PlaceReward extends Group {
  /** Returns whether the place brings anything. */
  show(place: number): boolean {
    const items = toPairList(ArenaPlusConfig.getRewardByRank(place));
    for (const surplus of this.children.slice(items.length)) surplus.destroy();
    for (const [index, { k, v }] of items.entries()) {
      const held = this.children[index];
      const entry = held instanceof IconText ? held : this.addChild(new IconText());
      entry.initData(ItemConfig.getItemIcon(k), String(v));
      entry.color(Palette.text);
    }
    return items.length > 0;
  }
}
