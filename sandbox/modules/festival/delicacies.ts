import type { Look } from '@sandbox/art/look';
import { itemIds } from '@sandbox/itemIds';
import type { Row } from '@sandbox/module';
import type { Good } from '@sandbox/modules/common/common-items';
import { EffectType } from '@/common/config/EffectType';
import type { ControllerName } from '@/framework/ids/ControllerConst';

/** The dish that only one festival knows: the best of its prizes. */
export type Delicacy = readonly [name: string, look: Look];

/** So many of one add to an attribute for good. */
const MOST = 3;

export const delicacyId = (controller: ControllerName) => itemIds('festival', controller)(90);

/** Its item, and the row that limits how often it has an effect. */
export function delicacy(id: number, [name, look]: Delicacy, festival: string) {
  const effect = { effecttype: EffectType.SPECIALDAN, param: '101:150', canuse: 1 };
  const good: Good = [id, name, 15, look, `只在${festival}时才尝得到的珍味。`, effect];
  const limits: Record<number, Row> = { [id]: { id, limit: MOST } };
  return { good, limits };
}
