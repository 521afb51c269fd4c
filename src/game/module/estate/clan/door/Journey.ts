import { joinRich, type Rich, rich } from '@/engine/text/Rich';
import { formatTextFlow } from '@/framework/helpers/format';
import { type ItemPair, pairListToStr, sumListItem, toNumber } from '@/framework/helpers/rewards';
import { ClanConfig } from '../ClanConfig';
import type { DiscipleVo } from '../DiscipleVo';
import type { DTravelVo } from '../DTravelVo';
import { momentOf } from '../momentOf';

const MINUTE = 60_000;
/** The type of the notes that tell of items found. */
const FIND = 1;

/** What a traveller has to tell so far: a note at his departure, and one more after each interval. */
export class Journey {
  constructor(
    private readonly travel: DTravelVo,
    private readonly traveller: DiscipleVo | undefined,
  ) {}

  get notesDue(): number {
    return Math.floor((this.#length - this.travel.getRemTime()) / this.#interval) + 1;
  }

  /** What the notes that are due have brought. */
  get found(): ItemPair[] {
    const { notesDue } = this;
    return sumListItem(this.#finds((place) => place <= notesDue));
  }

  /** What the whole journey brings into the bag. */
  get reward(): ItemPair[] {
    return this.#finds((place) => this.#isFind(place));
  }

  get log(): Rich {
    const { id, s, nids, rm } = this.travel;
    const lines = nids.slice(0, Math.max(0, this.notesDue)).flatMap((noteId, index) => {
      const note = ClanConfig.note.get(noteId);
      if (!note) return [];
      const value = this.#isFind(index + 1)
        ? pairListToStr(this.#finds((place) => place === index + 1))
        : rm[index + 1];
      const told = formatTextFlow(
        note.desc,
        this.traveller?.getName() ?? '',
        ClanConfig.travel.get(id)?.name,
        value ?? '',
      );
      return joinRich([rich(momentOf(s + index * this.#interval).time), told], ' ');
    });
    return joinRich(lines, '\n\n');
  }

  get #length(): number {
    return toNumber(ClanConfig.travel.get(this.travel.id)?.time) * MINUTE;
  }

  /** Injuries make it longer, but not those of this journey: all notes that there are fall into its time. */
  get #interval(): number {
    const health = this.traveller && ClanConfig.healthy.get(this.traveller.getHealthState());
    const interval = ClanConfig.rewardTime + MINUTE * toNumber(health?.effect3);
    const further = this.travel.nids.length - 1;
    return further > 0 ? Math.min(interval, Math.floor(this.#length / further)) : interval;
  }

  #isFind(place: number): boolean {
    return Number(ClanConfig.note.get(this.travel.nids[place - 1] ?? 0)?.type) === FIND;
  }

  #finds(counts: (place: number) => boolean): ItemPair[] {
    return Object.entries(this.travel.rm).flatMap(([place, value]) =>
      counts(Number(place)) && Array.isArray(value) ? value : [],
    );
  }
}
