import type { Speech } from '@/common/npc/NpcTalk';
import { Rich, type Words } from '@/engine/text/Rich';
import { ImmortalConfig, type StoryRow } from './ImmortalConfig';

/** The keeper of the gate speaks. */
export function keeperSays(talk: Words): Speech {
  const name = new Rich(ImmortalConfig.getInitValue('npcName'));
  return { icon: ImmortalConfig.getInitValue('npcIcon'), name, talk };
}

/** Somebody of a story speaks, his own words unless told otherwise. */
export function npcSays({ icon, name, des }: StoryRow, talk = new Rich(des)): Speech {
  return { icon, name: new Rich(name), talk };
}
