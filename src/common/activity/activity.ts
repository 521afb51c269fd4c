import type { ModuleEntry } from '@/framework/module/Modules';
import type { ServerBody } from '@/framework/module/rows';
import { ActivityEventController } from './ActivityEventController';
import type { ActivityRecord } from './ActivityRecord';
import type { TemplateReaders } from './readers';

/** Makes the module of a timed event from its record; its line in the list of modules is all that it needs. */
export function activity<
  State extends object = ServerBody,
  Readers extends TemplateReaders = Record<never, never>,
  Look = undefined,
>(record: ActivityRecord<State, Readers, Look>): ModuleEntry {
  return {
    name: record.name,
    configs: record.configs,
    controller: class extends ActivityEventController {
      constructor() {
        super(record);
      }
    },
  };
}
