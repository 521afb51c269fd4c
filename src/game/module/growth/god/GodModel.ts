/*
 * Holds the player's deity records and derives from them levels, stars, attributes, power and next
 * steps. Server messages enter through updateData, which merges them into gs and w; the other
 * public methods only read. Attributes are gathered by the helpers at the end, summed, and turned
 * into power. The red marks ask the steps whether they are ready, so a rule changed in a step
 * changes its mark as well.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import type { Step } from '@/common/growth/step';
import { step } from '@/common/growth/step';
import { ItemUtils } from '@/common/ItemUtils';
import type { AttributeMap, Attributes } from '@/framework/helpers/attributes';
import { addAttr, attrRemoveZero } from '@/framework/helpers/attributes';
import { toNumber } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { GodConfig } from './GodConfig';

/** An active piece: its id, level and star. */
export interface GodPiece {
  p: number;
  lv?: number;
  s?: number;
}

/** A deity as the server sends it, of any player. */
export interface GodRecord {
  tid: number;
  /** It is activated. */
  isa?: boolean;
  lv?: number;
  exp?: number;
  ps?: GodPiece[];
}

interface GodBody {
  /** All deities; those that have changed; the pieces that have. */
  gs?: readonly GodRecord[];
  ugs?: readonly GodRecord[];
  ups?: readonly (GodPiece & { gid: number })[];
  w?: number;
}

/** The player's deities, and where the next step of each of them and of their pieces stands. */
export class GodModel extends BaseModel {
  gs: Record<number, GodRecord> = {};
  /** The deity at war; 0 for none. */
  w = 0;

  override updateData({ gs, ugs, ups, w }: GodBody): void {
    // A full list replaces what is known: deities it doesn't name disappear, and an empty list
    // clears the map. Without gs the map stays.
    if (gs) this.gs = {};
    // Only the fields a record carries are overwritten, but a ps among them replaces the whole
    // list of pieces. The single pieces are therefore merged afterwards.
    for (const record of [...(gs ?? []), ...(ugs ?? [])]) Object.assign(this.#recordOf(record.tid), record);
    for (const piece of ups ?? []) {
      const record = this.#recordOf(piece.gid);
      const held = pieceOf(record, piece.p);
      // A held piece keeps what the update leaves out: { p: 1, lv: 3 } followed by { p: 1, s: 1 }
      // has both level 3 and star 1.
      if (held) Object.assign(held, piece);
      else record.ps = [...(record.ps ?? []), piece];
    }
    // An explicit 0 has to get through, as it means that no deity is at war; only a missing w
    // keeps the old value.
    this.w = w ?? this.w;
  }

  /** Whether a deity is activated, or one of its pieces. */
  isActive(gid: number, pieceId?: number): boolean {
    // A pieceId of 0 counts as not given, so the answer is then about the deity.
    return Boolean(pieceId ? pieceOf(this.gs[gid], pieceId) : this.gs[gid]?.isa);
  }

  getActiveNum(gid: number): number {
    // Counts by the tables: a held piece that they don't list for this deity is left out.
    return activePieces(this.gs[gid]).length;
  }

  getLv(gid: number): number {
    // Until the deity is activated it stands at the first level, even if its record already
    // carries a higher one.
    return (this.isActive(gid) && this.gs[gid]?.lv) || GodConfig.initLv;
  }

  getExp(gid: number): number {
    return (this.isActive(gid) && this.gs[gid]?.exp) || 0;
  }

  /** The level of a piece, or the lowest of all. */
  getPieceLv(gid: number, pieceId?: number): number {
    return lowest(this.gs[gid], pieceId, 'lv', GodConfig.initPieceLv);
  }

  /** The star of a piece, or the lowest of all, which is the deity's. */
  getPieceStar(gid: number, pieceId?: number): number {
    return lowest(this.gs[gid], pieceId, 's', 0);
  }

  /** The experience that lies in the bag. */
  getAddExp(): number {
    // Each item counts with its own worth: 3 of an item worth 10 and 2 of one worth 50 make 130.
    return GodConfig.itemList.reduce((sum, { k, v }) => sum + ItemUtils.getItemCount(k) * v, 0);
  }

  /** All that a deity gives, whoever's it is. Pieces that aren't active count at their first level and star. */
  getAttr(record: GodRecord | undefined): AttributeMap {
    if (!record) return {};
    const all = pieceIds(record.tid);
    const parts = [ownAttr(record), suitAttr(record), levelAttr(record, all), starAttr(record, all)];
    return attrRemoveZero(sumOf(parts));
  }

  getPower(gid: number): number {
    return powerOf(this.getAttr(this.gs[gid]));
  }

  getGodPower(gid: number): number {
    return powerOf(ownAttr(this.#shown(gid)));
  }

  getSpiritPower(gid: number): number {
    return this.getSpiritActivePower(gid) + this.getSpiritLvPower(gid) + this.getSpiritStarPower(gid);
  }

  getSpiritActivePower(gid: number): number {
    return powerOf(suitAttr(this.#shown(gid)));
  }

  getSpiritLvPower(gid: number): number {
    // Only active pieces go in here, whereas getAttr passes all of them. The mastery is added in
    // both cases.
    return powerOf(levelAttr(this.#shown(gid), activePieces(this.gs[gid])));
  }

  getSpiritStarPower(gid: number): number {
    return powerOf(starAttr(this.#shown(gid), activePieces(this.gs[gid])));
  }

  activeStep(gid: number): Step {
    // Blocked with 14779 while pieces are missing: 4 of 6 give that number, 6 of 6 give false.
    return step({ top: this.isActive(gid), blocked: this.getActiveNum(gid) < pieceIds(gid).length && 14779 });
  }

  levelStep(gid: number): Step {
    const level = this.getLv(gid);
    const need = toNumber(GodConfig.levelRow(gid, level)?.exp);
    // The last level is reached when the current row asks for no experience or the table has no
    // next row. Stored experience counts along with the bag: 30 stored and 80 in the bag meet a
    // need of 100.
    return step({
      top: need <= 0 || !GodConfig.levelRow(gid, level + 1),
      affordable: this.getAddExp() + this.getExp(gid) >= need,
      blocked: !this.isActive(gid),
    });
  }

  pieceActiveStep(gid: number, pieceId: number): Step {
    return step({ top: this.isActive(gid, pieceId), cost: { k: GodConfig.pieceItem(gid, pieceId), v: 1 } });
  }

  pieceLevelStep(gid: number, pieceId: number): Step {
    const level = this.getPieceLv(gid, pieceId);
    const cost = String(GodConfig.pieceLv.get(level)?.cost ?? '');
    // A missing or empty cost, or one that starts with a minus sign, ends the levels just as a
    // missing next row does.
    const top = !cost || cost.startsWith('-') || !GodConfig.pieceLv.get(level + 1);
    return step({ top, cost, blocked: !this.isActive(gid, pieceId) });
  }

  pieceStarStep(gid: number, pieceId: number): Step {
    const star = this.getPieceStar(gid, pieceId);
    const stars = GodConfig.starsOf(gid, pieceId);
    const [now, next] = [star, star + 1].map((wanted) => stars.find((row) => toNumber(row.star) === wanted));
    // The row of the current star holds the cost of leaving it. If star 0 has no row of its own,
    // the row of star 1 gives the cost instead.
    const cost = { k: GodConfig.pieceItem(gid, pieceId), v: toNumber((now ?? next)?.cost) };
    return step({ top: !next || cost.v <= 0, cost, blocked: !this.isActive(gid, pieceId) });
  }

  /** Whether a deity can be activated or raised; without one, whether any can. */
  getGodRed(gid?: number): boolean {
    return godIds(gid).some((id) => this.activeStep(id).ready || this.levelStep(id).ready);
  }

  getSpiritActiveRed(gid: number): boolean {
    return pieceIds(gid).some((id) => this.pieceActiveStep(gid, id).ready);
  }

  getSpiritLvRed(gid: number, pieceId?: number): boolean {
    return pieceIds(gid, pieceId).some((id) => this.pieceLevelStep(gid, id).ready);
  }

  getSpiritStarRed(gid: number, pieceId?: number): boolean {
    return pieceIds(gid, pieceId).some((id) => this.pieceStarStep(gid, id).ready);
  }

  getSpiritRed(gid?: number): boolean {
    return godIds(gid).some(
      (id) => this.getSpiritActiveRed(id) || this.getSpiritLvRed(id) || this.getSpiritStarRed(id),
    );
  }

  getAllRed(): boolean {
    return this.getGodRed() || this.getSpiritRed();
  }

  #recordOf(tid: number): GodRecord {
    // Adding a deity replaces the map with a copy, so a reference to gs taken earlier doesn't see
    // it. Merging into a known record changes that record in place.
    if (!Object.hasOwn(this.gs, tid)) this.gs = { ...this.gs, [tid]: { tid, ps: [] } };
    return this.#shown(tid);
  }

  #shown(tid: number): GodRecord {
    // The substitute for an unknown deity isn't stored, so anything written to it would be lost.
    // Writers go through #recordOf.
    return this.gs[tid] ?? { tid };
  }
}

/** The deity or the piece that is named, or else all of them. */
const godIds = (only?: number) => (only ? [only] : GodConfig.base.rows.map(({ id }) => id));
const pieceIds = (gid: number, only?: number) =>
  only ? [only] : GodConfig.piecesOf(gid).map(({ pieceid }) => toNumber(pieceid));

const pieceOf = (record: GodRecord | undefined, id: number) => record?.ps?.find(({ p }) => p === id);
const activePieces = (record: GodRecord | undefined) =>
  record ? pieceIds(record.tid).filter((id) => pieceOf(record, id)) : [];

/**
 * Takes the minimum over the named piece or all of them, where a piece that isn't held, or has 0
 * or nothing under the key, counts as first. Two pieces at level 3 and four missing ones give 1 if
 * first is 1. Without any pieces it returns first, since Math.min of nothing would be Infinity.
 */
function lowest(
  record: GodRecord | undefined,
  only: number | undefined,
  key: 'lv' | 's',
  first: number,
): number {
  const values = record ? pieceIds(record.tid, only).map((id) => pieceOf(record, id)?.[key] || first) : [];
  return values.length ? Math.min(...values) : first;
}

function ownAttr({ tid, isa, lv }: GodRecord): AttributeMap {
  return isa
    ? sumOf([GodConfig.base.get(tid)?.attr, GodConfig.levelRow(tid, lv || GodConfig.initLv)?.attr])
    : {};
}

function suitAttr(record: GodRecord): AttributeMap {
  const active = activePieces(record).length;
  // Reached tiers add up: with tiers at 2, 4 and 6 pieces and 4 active, the first two count.
  return sumOf(GodConfig.suitOf(record.tid).map(({ count, attr }) => (count <= active ? attr : undefined)));
}

/** What the levels of these pieces give, and the mastery. */
function levelAttr(record: GodRecord, pieces: readonly number[]): AttributeMap {
  // Called without an id, this gives the lowest level of all the deity's pieces, whichever were
  // passed in. The mastery thus follows the weakest piece.
  const level = (id?: number) => lowest(record, id, 'lv', GodConfig.initPieceLv);
  const mastery = GodConfig.getMasterCfg(record.tid, level());
  return sumOf([...pieces.map((id) => GodConfig.pieceLv.get(level(id))?.attr), mastery?.attraward]);
}

function starAttr(record: GodRecord, pieces: readonly number[]): AttributeMap {
  return sumOf(pieces.map((id) => GodConfig.getPieceStarAttr(record.tid, id, lowest(record, id, 's', 0))));
}

function sumOf(parts: readonly (Attributes | undefined)[]): AttributeMap {
  return parts.reduce<AttributeMap>((sum, part) => addAttr(sum, part), {});
}

function powerOf(attributes: AttributeMap): number {
  return AvatarConfig.getPowerByAttrs(attributes);
}
