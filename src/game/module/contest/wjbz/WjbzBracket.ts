import { groupOf, positionInGroup } from './positions';
import {
  type FrontSeat,
  FrontSeatState,
  type OwnCheer,
  type PositionRecord,
  type StageRecord,
  type WjbzBody,
} from './WjbzConst';

const SEMI_FINALISTS = [1, 2, 3];
/** The nodes of a group in the order in which their matches are played. */
const GROUP_MATCHES = [4, 5, 6, 7, 2, 3, 1];

/** The places of a bracket by node: 1 is its winner, and 2n and 2n + 1 play for n. */
export type Tree = readonly FrontSeat[];

/** The places of the tournament, worked out from the records of its stages. */
export class WjbzBracket {
  /** By `tid` - 1. */
  readonly stages: (StageRecord | undefined)[] = [];
  /** The player's cheers that no stage record tells of yet. */
  #fresh: readonly OwnCheer[] = [];
  /** The last total that wasn't 0, by place. */
  readonly #totals = new Map<number, number>();

  constructor(private readonly currentStage: () => number) {}

  /** Takes the records and cheers of a body. */
  take({ stage, svo, addVo, aid, num, pos }: WjbzBody): void {
    for (const record of stage ?? []) this.stages[record.tid - 1] = record;
    if (svo) this.stages[svo.tid - 1] = { ...this.stages[svo.tid - 1], ...svo };
    const told = [...(stage ?? []), svo].flatMap((record) => record?.cheerAids ?? []);
    const cheers = addVo ? [...this.#fresh, addVo] : this.#fresh;
    this.#fresh = cheers.filter((cheer) => !told.some((one) => one.pos === cheer.pos));
    const cheered = aid && num && pos ? this.#find(pos)?.record : undefined;
    if (cheered && aid && num)
      cheered.allCheers = { ...cheered.allCheers, [aid]: (cheered.allCheers?.[aid] ?? 0) + num };
    for (const { pos: held, allCheers } of this.#records) {
      for (const { p, avo } of held ?? []) {
        const total = avo && allCheers?.[avo.aid];
        if (total) this.#totals.set(p, total);
      }
    }
  }

  getFrontSeatVo(position: number): FrontSeat {
    const { record, afterVo } = this.#find(position) ?? {};
    const isHere = ({ pos }: OwnCheer) => pos === position;
    const told = record?.cheerAids?.find(isHere);
    const added = this.#fresh.filter(isHere).reduce((sum, { cost }) => sum + (cost[0]?.v ?? 0), 0);
    return {
      afterVo,
      cheerNum: this.#totals.get(position) ?? 0,
      mySelfCheerNum: (told?.cost[0]?.v ?? 0) + added,
      isCheer: told !== undefined || added > 0,
      isNowGame: record?.tid === this.currentStage() + 1,
    };
  }

  /** The places 1 to 7. A match is marked once both of its players and its winner are known. */
  getChampion(): Tree {
    const tree = Array.from({ length: 8 }, (_, position) => this.getFrontSeatVo(position));
    for (const node of SEMI_FINALISTS) {
      if ([node, 2 * node, 2 * node + 1].every((one) => tree[one]?.afterVo)) mark(tree, node);
    }
    return tree;
  }

  /** The 15 places of a group. Its matches are marked in their order, up to the first without a winner. */
  getSelectionGame(group: number): Tree {
    const tree = Array.from({ length: 16 }, (_, node) =>
      this.getFrontSeatVo(node && positionInGroup(group, node)),
    );
    for (const node of GROUP_MATCHES) {
      if (!tree[node]?.afterVo?.avo) break;
      mark(tree, node);
    }
    return tree;
  }

  /** The group of a player; 0 where he isn't among the 32. */
  groupOfPlayer(aid: number | undefined): number {
    const place = this.#records
      .flatMap(({ pos }) => pos ?? [])
      .find(({ p, avo }) => p > 3 && avo && avo.aid === aid);
    return place ? groupOf(place.p) : 0;
  }

  get #records(): StageRecord[] {
    return this.stages.filter((record) => record !== undefined);
  }

  #find(position: number): { record: StageRecord; afterVo: PositionRecord } | undefined {
    for (const record of this.#records.reverse()) {
      const afterVo = record.pos?.find(({ p }) => p === position);
      if (afterVo) return { record, afterVo };
    }
    return undefined;
  }
}

function mark(tree: Tree, node: number): void {
  const aidAt = (one: number) => tree[one]?.afterVo?.avo?.aid;
  const winner = aidAt(2 * node) === aidAt(node) ? 2 * node : 2 * node + 1;
  for (const child of [2 * node, 2 * node + 1]) {
    const seat = tree[child];
    if (seat) seat.fightResult = child === winner ? FrontSeatState.Suce : FrontSeatState.Fail;
  }
}
