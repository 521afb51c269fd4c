import { ViewConst } from '@/framework/ids/ViewConst';
import { GameUtils } from '../GameUtils';
import { askOnMap } from './askOnMap';
import type { Halt } from './WalkRules';

/** Asks whether the player wants to fight a group of monsters. */
export function askToFight(groupId: number): Promise<boolean> {
  return askOnMap(ViewConst.DragonMonster, { groupId });
}

/** The arrival on a monster's cell: the player is asked, and steps back unasked while no fight may start. */
export function meetMonster(groupId: number): Halt {
  return { waits: true, ask: async () => !GameUtils.getIsNotCanFight() && askToFight(groupId) };
}
