/*
 * Lists the social modules, each with its name, its controller and, where it has any, its config
 * classes. The table is both a value, which other code can read, and the source of a type: the
 * names and controllers in it feed the global ControllerModels interface. That works because as
 * const keeps each name as a literal, while satisfies checks the rows against ModuleEntry without
 * widening them.
 */
import type { ModelsOf } from '@/framework/module/ControllerManager';
import type { ModuleEntry } from '@/framework/module/Modules';
import { LoversController } from './lovers/LoversController';
import { LoversConfig } from './lovers/LoversConfig';
import { MarriageController } from './marriage/MarriageController';
import { MarriageConfig } from './marriage/MarriageConfig';
import { RankSummaryController } from './ranksummary/RankSummaryController';
import { WorldTreeController } from './worldtree/WorldTreeController';
import { WorldTreeConfig } from './worldtree/WorldTreeConfig';
import { LegionDuelController } from './legionduel/LegionDuelController';
import { LegionDuelConfig } from './legionduel/LegionDuelConfig';
import { LegionController } from './legion/LegionController';
import { LegionConfig } from './legion/LegionConfig';
import { MaidController } from './maid/MaidController';
import { MaidConfig } from './maid/MaidConfig';
import { MailController } from './mail/MailController';
import { MailConfig } from './mail/MailConfig';
import { ChatController } from './chat/ChatController';
import { ChatConfig } from './chat/ChatConfig';

/**
 * Chat, mail, ranking hall, companions, marriage, guild.
 * One line a module, event or family, however long, and one line an import: so additions merge by themselves.
 */
export const socialModules = [
  { name: 'Chat', controller: ChatController, configs: [ChatConfig] },
  { name: 'Mail', controller: MailController, configs: [MailConfig] },
  { name: 'Maid', controller: MaidController, configs: [MaidConfig] },
  { name: 'WorldTree', controller: WorldTreeController, configs: [WorldTreeConfig] },
  { name: 'Legion', controller: LegionController, configs: [LegionConfig] },
  { name: 'LegionDuel', controller: LegionDuelController, configs: [LegionDuelConfig] },
  { name: 'Lovers', controller: LoversController, configs: [LoversConfig] },
  { name: 'Marriage', controller: MarriageController, configs: [MarriageConfig] },
  { name: 'RankSummary', controller: RankSummaryController },
] as const satisfies readonly ModuleEntry[];

/**
 * An import makes this file a module, so the interface needs the global block to be seen outside
 * it.
 */
declare global {
  // The body is empty because everything comes from the table: a new row there is enough to extend
  // the type. It has to be an interface, since declarations of the same name merge, which type
  // aliases don't.
  interface ControllerModels extends ModelsOf<typeof socialModules> {}
}
