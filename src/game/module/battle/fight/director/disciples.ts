/*
 * Brings a disciple onto the field for an order and takes him off again afterwards, both as
 * scripts that wait for their animations. The special slot `DISCIPLE_INDEX` ties the two together:
 * the first puts him there, and the second leaves units in other slots alone.
 */
import type { Order } from '../Battle';
import type { FightGameObject } from '../component/FightGameObject';
import { FightD } from '../FightD';
import { FightT } from '../FightT';
import { pause, type Script } from '../script';
import type { FightCrew } from './FightTurn';

/** Calls the disciple of an order onto the field, if his army has him. */
export function* summonDiscipleAssistant({ field, scope }: FightCrew, { actor, disciple }: Order): Script {
  const fighter = field.armyOf(actor.side)?.disciples.find(({ id }) => id === disciple);
  if (!fighter) {
    console.warn(`battle: no disciple ${disciple}`);
    return;
  }
  const unit = field.addFightGameObject({ ...fighter, slot: FightD.DISCIPLE_INDEX }, actor.side);
  // Hidden until the clip has started and run for a while. The script waits for its start, not its
  // end, so he appears while `discipleSummonShow` counts from a visible clip.
  unit.figure.setVisible(false);
  const clip = { name: FightD.DISCIPLE_EFFECT, anchor: FightD.CLIP_CENTRE };
  yield (onStart) => unit.addEffect(FightD.DISCIPLE_EFFECT_POS, { ...clip, onStart });
  yield pause(scope, FightD.getTime(FightT.discipleSummonShow));
  unit.figure.setVisible(true);
  yield pause(scope, FightD.getTime(FightT.discipleSummonDelay));
}

/** Lets an actor who was summoned fade away, unless the next order is his too. */
export function* removeDiscipleAssistant(
  { field, scope }: FightCrew,
  unit: FightGameObject,
  next?: Order,
): Script {
  const { id, slot } = unit.fighter;
  if (slot !== FightD.DISCIPLE_INDEX) return;
  // Slot and id alone would not do, as both sides use the same slot.
  if (next?.disciple === id && next.actor.slot === slot && next.actor.side === unit.side) return;
  const time = FightD.getTime(FightT.discipleRemoveAni);
  field.fadeOut(unit).to({ alpha: 0 }, time);
  yield pause(scope, time + FightD.getTime(FightT.discipleRemoveDelay));
  field.removeGameObject(unit);
}
