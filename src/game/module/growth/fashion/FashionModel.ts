import { FashionConfig, type FashionRow } from '@/common/figure/FashionConfig';
import { ownRole } from '@/common/gates';
import { toNumber } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { isGiven, Rule } from '@/framework/module/Rule';
import type { ServerBody } from '@/framework/module/rows';
import { set } from '@/framework/module/rules';
import { FASHION_KINDS, FashionType, PERMANENT } from './FashionConst';
import type { FashionVo } from './FashionVo';

interface Owned {
  id: number;
  lv: number;
}

interface OwnedTitle extends Owned {
  /** Milliseconds left when the server told, or `PERMANENT`. */
  ot: number;
}

/** The keys of what is worn. The record of the role may have them too. */
const WORN = ['cw', 'mw', 'vw', 'tw'] as const;
type WornBody = ServerBody & { readonly [Key in (typeof WORN)[number]]?: number };

const byId = <Piece extends Owned>(pieces: readonly Piece[]) =>
  Object.fromEntries(pieces.map((piece) => [piece.id, piece]));

/** Clothes that come as bare ids begin at level 0; those already owned keep their level. */
const addClothes = new Rule({
  take: (held, ids) => ({ ...byId((ids as number[]).map((id) => ({ id, lv: 0 }))), ...(held as object) }),
});

/** The fashion that the player owns and wears. */
export class FashionModel extends BaseModel {
  static override readonly rules = {
    cvs: set.into('hasClothes').as(byId<Owned>),
    cs: addClothes.into('hasClothes'),
    mvs: set.into('hasMasks').as(byId<Owned>),
    vvs: set.into('hasVisions').as(byId<Owned>),
    tvs: set
      .into('hasTitles')
      .as((titles: OwnedTitle[]) =>
        byId(titles.map((title) => ({ ...title, cd: new Countdown(title.ot, 'ms') }))),
      ),
    hi: set.into('hideHairDec'),
    cw: set.into('clothesId'),
    mw: set.into('maskId'),
    vw: set.into('visionId'),
    tw: set.into('titleId'),
  };

  hasClothes: Record<number, Owned> = {};
  hasMasks: Record<number, Owned> = {};
  hasVisions: Record<number, Owned> = {};
  hasTitles: Record<number, OwnedTitle & { cd: Countdown }> = {};
  /** What is worn of each kind; 0 for nothing. */
  clothesId = 0;
  maskId = 0;
  visionId = 0;
  titleId = 0;
  /** 1: the face's own hair shows in place of that of the clothes. */
  hideHairDec: number | undefined = undefined;

  /** Figures look into the role's record first, which would keep what it was created with. */
  override updateData(body: WornBody, options?: MergeOptions): void {
    super.updateData(body, options);
    const role = ownRole();
    for (const key of WORN) if (isGiven(body[key]) && isGiven(role[key])) role[key] = body[key];
  }

  /** The milliseconds that a title has left: 0 when it isn't owned or has run out, or `PERMANENT`. */
  getTitleCd(id: number): number {
    const title = this.hasTitles[id];
    return title?.ot === PERMANENT ? PERMANENT : (title?.cd.left() ?? 0);
  }

  isHave(id: number): boolean {
    return Boolean(this.hasClothes[id] ?? this.hasMasks[id] ?? this.hasVisions[id] ?? this.getTitleCd(id));
  }

  /** The pieces of a kind as they stand now, by rising id; of clothes those of one sex. */
  getFashionListByType(type: FashionType, sex?: number): FashionVo[] {
    const { table } = FASHION_KINDS[type];
    const rows =
      type === FashionType.CLOTHING ? FashionConfig.clothing.where('sex', sex) : FashionConfig[table].rows;
    return rows.map((row) => this.piece(type, row)).sort((a, b) => a.id - b.id);
  }

  /** How the piece of a row stands now. */
  piece(type: FashionType, row: FashionRow): FashionVo {
    const { owned, worn } = FASHION_KINDS[type];
    const record = this[owned][row.id];
    return {
      ...row,
      type,
      // A title counts until the server lists it without time.
      has: record !== undefined && this.hasTitles[row.id]?.ot !== 0,
      lv: record?.lv ?? 0,
      sameSex:
        type !== FashionType.CLOTHING || Number(FashionConfig.clothing.get(row.id)?.sex) === ownRole().ge,
      wearing: this[worn] === row.id,
      isUp: toNumber(row.islevel) !== 0,
    };
  }
}
