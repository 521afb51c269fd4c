import { richOf, type Wording } from '@/common/growth/wording';
import { services } from '@/framework/services';
import type { DiscipleVo } from '../DiscipleVo';

/** How disciples are chosen for something. */
export interface ChoiceRules {
  /** Who is offered, in order. It is asked anew each time, so the choice follows the clan. */
  offered(): readonly DiscipleVo[];
  /** How many can be chosen: one unless given, whose place then changes hands. */
  size?: number;
  /** Who is chosen at first. */
  chosen?: readonly (string | undefined)[];
  /** One is always chosen while any is offered: the first, until the player picks another. */
  needsOne?: boolean;
  /** Why an offered disciple can't be chosen. */
  refusal?(disciple: DiscipleVo): Wording | false | undefined;
  /** What a pick says when all places are taken. */
  full?: Wording;
}

/** The disciples that the player has chosen for something, in the order of his picks. */
export class DiscipleChoice {
  readonly size: number;
  readonly #rules: ChoiceRules;
  #uids: string[];

  constructor(rules: ChoiceRules) {
    this.#rules = rules;
    this.size = rules.size ?? 1;
    this.#uids = (rules.chosen ?? []).filter((uid) => uid !== undefined);
  }

  get offered(): readonly DiscipleVo[] {
    return this.#rules.offered();
  }

  /** Who is no longer offered doesn't count. */
  get chosen(): DiscipleVo[] {
    const { offered } = this;
    const chosen = this.#uids.flatMap((uid) => offered.find((one) => one.uid === uid) ?? []);
    if (chosen.length || !this.#rules.needsOne || !offered[0]) return chosen;
    this.#uids = [offered[0].uid];
    return [offered[0]];
  }

  get first(): DiscipleVo | undefined {
    return this.chosen[0];
  }

  get uids(): string[] {
    return this.chosen.map(({ uid }) => uid);
  }

  /** The scores of the chosen together. */
  get score(): number {
    return this.chosen.reduce((sum, { score }) => sum + score, 0);
  }

  /** Everybody who is offered, with whether he is chosen. */
  get cells(): { discipleVo: DiscipleVo; isSel: boolean }[] {
    const { uids } = this;
    return this.offered.map((discipleVo) => ({ discipleVo, isSel: uids.includes(discipleVo.uid) }));
  }

  /** Chooses a disciple or lets him go; false, with a toast, when that is refused. */
  pick(disciple: DiscipleVo): boolean {
    const { needsOne, refusal, full = '位置已满' } = this.#rules;
    const { uids, size } = this;
    if (uids.includes(disciple.uid)) {
      if (!needsOne) this.#uids = uids.filter((uid) => uid !== disciple.uid);
      return true;
    }
    const refused = refusal?.(disciple) || (size > 1 && uids.length >= size && full);
    if (refused) services.toast(richOf(refused));
    else this.#uids = size > 1 ? [...uids, disciple.uid] : [disciple.uid];
    return !refused;
  }
}
