import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

/** Who speaks a line: somebody of the story, the player, the player by a choice, the narrator, another player. */
export const StoryType = { npc: 1, me: 2, select: 3, desc: 4, player: 5 } as const;

export interface StoryNode {
  id: Numeric;
  type: Numeric;
  /** Portrait and name of somebody of the story; 1 in `group` hides the mark beside the name. */
  image?: string;
  name?: string;
  group?: Numeric;
  /** The picture of the place where the story goes on from this line. */
  place?: string;
  /** The line, filled with the player's name; the options of a choice joined by "|". */
  text: string;
  /** The node that each option leads to, joined by ",". */
  next?: Numeric;
}

/** The nodes of all stories. */
export class StoryConfig extends BaseConfig {
  static readonly base = new Table<StoryNode>('story_base');
}
