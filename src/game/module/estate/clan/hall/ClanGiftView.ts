/*
 * Gives today's gifts to chosen disciples or to all who have none yet. #choice holds who is
 * offered and who is chosen: open() starts it with the first disciple, the grid changes it, and
 * refresh() derives costs and refusals from it. Both buttons end in #give(), which compares the
 * store with the full cost and asks before giving to fewer. The answer from the server starts a
 * new choice if nobody is chosen any more.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import type { Wording } from '@/common/growth/wording';
import { ItemUtils } from '@/common/ItemUtils';
import { shortOf } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { sortList } from '@/framework/helpers/sortList';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ClanConfig } from '../ClanConfig';
import type { ClanModel } from '../ClanModel';
import { SHORT_OF } from '../clanScreens';
import { DiscipleChoice } from '../picker/DiscipleChoice';

const ALL_GIFTED = 1416;
const NOBODY = 1404;
const COST = 10006;
const ONLY_SOME = 1459;
/** In place of uids: as many as the store allows. */
const EVERYBODY = 0;

/** Today's gifts, for chosen disciples or for all. */
export class ClanGiftView extends skinned(BaseView<ClanModel>, 'ClanGiftViewSkin') {
  #choice!: DiscipleChoice;

  override open(): void {
    super.open();
    this.#chooseFirst();
  }

  override refresh(): void {
    const { offered, chosen } = this.#choice;
    const { k, v } = ClanConfig.getInitCost('giftCost');
    this.grid.offer(this.#choice, () => this.refresh());
    // Each gift costs the same, so at 10 a gift 3 chosen disciples show 30.
    this.chosenCost.data = { itemId: k, i18Id: COST, showNum: v * chosen.length };
    this.allCost.data = { itemId: k, i18Id: COST, showNum: v * offered.length };
    this.chosenCost.visible = this.allCost.visible = offered.length > 0;
    // The counts are read inside the functions, so a refusal goes by the choice at the time it is
    // called.
    this.chosenBtn.setRefusal(() => this.#refusalFor(this.#choice.chosen.length));
    this.allBtn.setRefusal(() => this.#refusalFor(this.#choice.offered.length));
  }

  /** Whom the player has chosen while the gifts were on their way stays so. */
  override updateByModel(_model: BaseModel, messageId: unknown): void {
    if (messageId === ProtoType.CLAN_GIFT_RES && !this.#choice.chosen.length) {
      this.#chooseFirst();
      // Who taps on hasn't chosen this one.
      strayTaps.guard(this.chosenBtn);
    }
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.chosenBtn, () => {
      const { uids } = this.#choice;
      // Every uid gets a semicolon, the last one too: 3 and 7 become "3;7;".
      this.#give(uids.length, uids.map((uid) => `${uid};`).join(''));
    });
    this.tap(this.allBtn, () => this.#give(this.#choice.offered.length, EVERYBODY));
  }

  #chooseFirst(): void {
    // A function, not a list, so that each call filters the disciples anew and those who have had
    // their gift drop out.
    const offered = () =>
      sortList(
        this.model.clan.disciples.filter(({ g }) => !g),
        ['score', 'quality'],
        true,
      );
    // Any number may be chosen at once. The first offered disciple is chosen beforehand; with none
    // left the uid handed over is undefined.
    this.#choice = new DiscipleChoice({
      offered,
      size: Number.POSITIVE_INFINITY,
      chosen: [offered()[0]?.uid],
    });
  }

  /** Why so many disciples get nothing. */
  #refusalFor(count: number): Wording | undefined {
    // Checked first, since with nobody left to give to, the count is 0 as well and would otherwise
    // read as nobody chosen.
    if (!this.#choice.offered.length) return ALL_GIFTED;
    // Asks for the price of a single gift, not of them all. A store that covers some of the gifts
    // passes here and is dealt with by the question in #give().
    return count ? shortOf(ClanConfig.getInitCost('giftCost'), SHORT_OF) : NOBODY;
  }

  async #give(count: number, whom: string | number): Promise<void> {
    const { k, v } = ClanConfig.getInitCost('giftCost');
    const held = ItemUtils.getItemCount(k);
    const name = ItemConfig.getItemName(k);
    // When the store falls short, the question names what whole gifts would use up: with 250 held
    // at 100 each and 3 wanted, the remainder of 50 is left out and 200 is shown. Consent sends
    // EVERYBODY in place of the uids; declining sends nothing.
    if (held >= v * count) applyFunc(ProtoType.CLAN_GIFT_REQ, whom);
    else if (await confirm({ contStr: trRich(ONLY_SOME, `${name}*${held - (held % v)}`) }))
      void applyFunc(ProtoType.CLAN_GIFT_REQ, EVERYBODY);
  }
}
