/*
 * Fills a card with ready-made texts for damage, points and place, adds the player's own name,
 * picture and guild, and lets it close itself. `open` starts the countdown on the button without
 * waiting for it; a tap on the same button closes the card sooner.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ownRole } from '@/common/gates';
import { say } from '@/common/growth/wording';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { CrusadeModel } from './CrusadeModel';
import { guildLine } from './results';

const CONFIRM = 312;
/** Seconds until the card goes by itself. */
const STAY = 5;

export interface CrusadeCard {
  hurt: Words;
  score: Words;
  lastRank: Words;
}

/** How the player did against the demon god. */
export class CrusadeWinView extends skinned(BaseView<CrusadeModel>, 'CrusadeWinSkin') {
  override open(card: CrusadeCard): void {
    super.open(card);
    const { sn = '', n = '' } = ownRole();
    say(this.shLb, card.hurt);
    this.scoreLb.textFlow = card.score;
    this.rankLb.textFlow = card.lastRank;
    this.valueLb.text = this.model.pr || '';
    this.headIcon.update();
    this.nameLb.text = `${sn}.${n}`;
    this.xmNameLb.textFlow = guildLine(AvatarUtil.getLegionName());
    void this.#countDown();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.okBtn, () => this.closeSelf());
  }

  async #countDown(): Promise<void> {
    // With STAY at 5 the button counts 4, 3, 2, 1, 0. Each number stays for a second, the 0 too,
    // so the card goes after five.
    for (let left = STAY - 1; left >= 0; left--) {
      this.okBtn.label = tr(CONFIRM, left);
      await this.wait(1000);
    }
    this.closeSelf();
  }
}
