import type { ControllerName } from '@/framework/ids/ControllerConst';
import type { ServerBody } from '@/framework/module/rows';
import { ActivityEventController } from './ActivityEventController';
import type { ActivityRecord } from './ActivityRecord';
import type { TemplateReaders } from './readers';

/**
 * Makes the module of a timed event from its record; its line in the list of modules is all that it needs. That line
 * also tells `getControllerModel` the type of its model.
 */
export function activity<
  Name extends ControllerName,
  State extends object = ServerBody,
  Readers extends TemplateReaders = Record<never, never>,
  Look = undefined,
  Own = undefined,
>(record: ActivityRecord<State, Readers, Look, Own> & { name: Name }) {
  const controller: new () => ActivityEventController<State, Readers, Look, Own> =
    class extends ActivityEventController<State, Readers, Look, Own> {
      constructor() {
        super(record);
      }
    };
  const name: Name = record.name;
  return { name, configs: record.configs, controller };
}
