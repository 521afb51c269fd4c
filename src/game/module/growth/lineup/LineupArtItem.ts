import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Choice } from './LineupSystem';

/** A move, a secret art or a formation to choose, with what it does. */
export class LineupArtItem extends skinned(BaseCell<Choice>, 'LineupArtItemSkin') {
  protected override dataChanged(): void {
    const { icon, name, heading = name, lines: [first, second, aside] = [], pendant } = this.data;
    this.mainItem.data = { icon };
    say(this.lbName, heading);
    say(this.lbType, aside);
    say(this.lbEffect1, first);
    say(this.lbEffect2, second);
    this.roundimg.source = pendant;
  }
}
