import { AvatarConfig } from '@/common/config/AvatarConfig';
import { type AttributeRow, attributeRows } from '@/framework/helpers/attributes';
import { accAdd, accMul } from '@/framework/helpers/decimals';
import { toNumber, toPairList } from '@/framework/helpers/rewards';
import { withoutNulls } from '@/framework/helpers/withoutNulls';
import { LingBaoConfig } from './LingBaoConfig';
import { LingBaoEffectType } from './LingBaoConst';

/** A soul treasure as the server tells it. */
export interface LingBaoRecord {
  tid: number;
  /** Both are -1 while it isn't owned. */
  lv: number;
  star: number;
  exp: number;
  /** How far each side is trained. */
  fAttr: Readonly<Record<number, number>>;
  /** It has ascended. */
  im: boolean;
}

/** A soul treasure with all that follows from its record. */
export interface LingBaoVo extends LingBaoRecord {
  qua: number;
  /** Its power. */
  sc: number;
  /** Its level in the book, -1 before it is entered, and the points of that. */
  bookLv: number;
  bookValue: number;
  /** What its own skills give; `sw` adds to all four sides. */
  sw: number;
  sx: number;
  /** It can be activated, as of the last list that it was in. */
  active?: boolean;
  /** It possesses the role. */
  isFushen?: boolean;
}

/** A treasure that isn't in the book and whose skills aren't applied yet; with an id alone, one that isn't owned. */
export function toLingBaoVo(record: Pick<LingBaoRecord, 'tid'> & Partial<LingBaoRecord>): LingBaoVo {
  const { tid, lv = -1, star = lv < 0 ? -1 : 0, exp = 0, fAttr, im } = withoutNulls(record);
  const qua = toNumber(LingBaoConfig.base.get(tid)?.quality);
  return {
    tid: toNumber(tid),
    lv,
    star,
    exp,
    fAttr: fAttr ?? {},
    im: Boolean(im),
    qua,
    sc: 0,
    bookLv: -1,
    bookValue: 0,
    sw: 0,
    sx: 0,
  };
}

/** The attributes that a treasure gives the role, side by side and not rounded. */
export function roleAttributes({ tid, lv, star, sw, fAttr }: LingBaoVo): AttributeRow[] {
  const increments = toPairList(LingBaoConfig.qualityOf(tid)?.strengadd);
  const factor = accAdd(1, LingBaoConfig.getStarShare(tid, star));
  return LingBaoConfig.getLingBaoAttrInfo(tid).map(({ k: side, v: initial }, index) => {
    const { attrid, sideratio } = LingBaoConfig.side.get(side) ?? {};
    const [k, ratio] = [toNumber(attrid), toNumber(sideratio)];
    if (lv < 0) return { k, v: accMul(initial, ratio) };
    const trained = accMul(accMul(sw + toNumber(fAttr[side]), ratio), factor);
    return { k, v: accAdd(trained, accMul(lv - 1, increments[index]?.v ?? 0)) };
  });
}

/** The four sides as they are trained, or as they would begin. */
export function sideValues({ tid, lv, fAttr }: LingBaoVo): number[] {
  return LingBaoConfig.getLingBaoAttrInfo(tid).map(({ k, v }) => (lv < 0 ? v : toNumber(fAttr[k])));
}

/** The effects that its stars have unlocked. */
export function starEffects({ tid, star }: LingBaoVo): number[] {
  return LingBaoConfig.getSkill(tid).flatMap((skill) => (skill.star <= star ? [skill.effect] : []));
}

/** The skills of ascension add no power. */
export function powerOf(vo: LingBaoVo): number {
  if (vo.lv < 0) return 0;
  const bonuses = starEffects(vo).flatMap((effect) => {
    const row = LingBaoConfig.effect.get(effect);
    return toNumber(row?.type) === LingBaoEffectType.shuxing ? attributeRows(String(row?.param)) : [];
  });
  return AvatarConfig.getPowerByAttrs(roleAttributes(vo)) + AvatarConfig.getPowerByAttrs(bonuses);
}
