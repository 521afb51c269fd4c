import { AttrId, PRIMARY_ATTRIBUTES } from '@/common/config/AttrId';
import { type AttributeMap, addAttr, attributeRows } from '@/framework/helpers/attributes';
import { powerAt } from './levelOf';
import type { Player } from './module';

/** The birth that each role was made with, a row of `avatar_birth`. */
export const births = new WeakMap<object, number>();

/** What each role had from all modules when it first asked: its level stands for that. */
const startedWith = new WeakMap<object, AttributeMap>();

const isPrimary = ({ k }: { k: number }) => PRIMARY_ATTRIBUTES.includes(k);

/** What a blow and a shield of somebody with such a combat power are worth, and his blood. */
export const strengthAt = (power: number) => ({
  [AttrId.GONGJI]: Math.round(power / 2),
  [AttrId.FANGYU]: Math.round(power / 7),
  [AttrId.QIXUE]: Math.round(power * 1.5),
});

/**
 * What a role can do: the attributes it was born with and grows by, shares, and what it has gained since. What its level
 * brings is worth about the combat power of that level, so that the two grow alike.
 */
export function attributesOf({ stateOf, tables, attributes }: Player) {
  const role = stateOf<{ l: number }>('avatar');
  const level = Number(role.l);
  const birth = tables.avatar_birth?.[births.get(role) ?? 0];
  const sum: AttributeMap = {};
  for (const [index, id] of PRIMARY_ATTRIBUTES.entries()) {
    const growth = index + 4;
    sum[id] = Number(birth?.[`initattr${index + 1}`] ?? 10 + growth) + (level - 1) * growth;
  }
  addAttr(sum, {
    ...strengthAt(powerAt(level)),
    [AttrId.CHUANTOU]: 0.05,
    [AttrId.GEDAN]: 0.032,
    [-AttrId.ZHENYUAN]: 0.1,
  });
  const gained = attributes().reduce<AttributeMap>((all, each) => addAttr(all, each), {});
  if (!startedWith.has(role)) startedWith.set(role, gained);
  addAttr(addAttr(sum, gained), startedWith.get(role), -1);
  const ats = attributeRows(sum);
  return { atvo: { ats }, bsvo: { ats: ats.filter(isPrimary) } };
}
