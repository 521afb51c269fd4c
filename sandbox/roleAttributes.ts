import { AttrId, PRIMARY_ATTRIBUTES } from '@/common/config/AttrId';
import {
  type AttributeMap,
  type Attributes,
  addAttr,
  attributeRows,
  mapToPower,
} from '@/framework/helpers/attributes';
import type { Player } from './module';

/** The birth that each role was made with, a row of `avatar_birth`. */
export const births = new WeakMap<object, number>();

/** The blows, shields and blood that each role had from all modules when it first asked: its level stands for those. */
const startedWith = new WeakMap<object, AttributeMap>();

const isPrimary = ({ k }: { k: number }) => PRIMARY_ATTRIBUTES.includes(k);

/** The combat power of attributes, as the player's screens show it. */
export function powerOf({ tables }: Player, attributes: Attributes): number {
  return Math.floor(mapToPower(attributes, (id) => Number(tables.avatar_attribute?.[id]?.power ?? 0)));
}

/** What a blow and a shield of somebody with such a combat power are worth, and his blood. */
export const strengthAt = (power: number) => ({
  [AttrId.GONGJI]: Math.round(power / 2),
  [AttrId.FANGYU]: Math.round(power / 7),
  [AttrId.QIXUE]: Math.round(power * 1.5),
});

/**
 * What a role can do: the attributes it was born with and grows by, shares, and what its modules give, which their screens
 * add up too. What it has by its breakthroughs is worth the rest of its combat power, so that the two grow alike.
 */
export function attributesOf(player: Player) {
  const { stateOf, tables, attributes } = player;
  const role = stateOf<{ l: number; s: number }>('avatar');
  const level = Number(role.l);
  const birth = tables.avatar_birth?.[births.get(role) ?? 0];
  const sum: AttributeMap = {};
  for (const [index, id] of PRIMARY_ATTRIBUTES.entries()) {
    const growth = index + 4;
    sum[id] = Number(birth?.[`initattr${index + 1}`] ?? 10 + growth) + (level - 1) * growth;
  }
  const gained = attributes().reduce<AttributeMap>((all, each) => addAttr(all, each), {});
  if (!startedWith.has(role))
    startedWith.set(
      role,
      Object.fromEntries(Object.keys(strengthAt(0)).map((id) => [id, gained[Number(id)] ?? 0])),
    );
  addAttr(gained, startedWith.get(role), -1);
  addAttr(addAttr(sum, gained), {
    ...strengthAt(role.s - powerOf(player, gained)),
    [AttrId.CHUANTOU]: 0.05,
    [AttrId.GEDAN]: 0.032,
    [-AttrId.ZHENYUAN]: 0.1,
  });
  const ats = attributeRows(sum);
  return { atvo: { ats }, bsvo: { ats: ats.filter(isPrimary) } };
}

/** An attribute as the player's screens show it: with its share of growth, and with what follows from a primary one. */
export function shownOf(player: Player, id: number): number {
  const sum = addAttr({}, attributesOf(player).atvo.ats);
  const grown = (each: number) => (sum[each] ?? 0) * (1 + (sum[-each] ?? 0));
  const { turn, value } = player.tables.avatar_attribute?.[id] ?? {};
  return grown(id) + Number(value ?? 0) * grown(Number(turn));
}
