import { App } from '../../../framework/App';
import type { BaseModel } from '../../../framework/module/BaseModel';
import type { ModelOf } from '../../../framework/module/ControllerManager';

/** Refuses a question that a known model can't answer. One whose module isn't there yet has no type to compare. */
type Answerable<Id extends number, Model> =
  BaseModel extends NonNullable<ModelOf<Id>>
    ? unknown
    : NonNullable<ModelOf<Id>> extends Model
      ? unknown
      : never;

/** Asks the model of another module. Undefined while that module isn't there: the home screen lives without it. */
export function ask<Id extends number, Model, Answer>(
  controllerId: Id & Answerable<Id, Model>,
  question: (model: Model) => Answer,
): Answer | undefined {
  const model = App.ControllerManager.getControllerModel(controllerId as number) as Model | null;
  return model ? question(model) : undefined;
}
