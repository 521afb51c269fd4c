import { App } from '../App';
import type { ControllerId, ControllerName } from '../ids/ControllerConst';
import type { BaseModel } from './BaseModel';
import type { ModelOf } from './ControllerManager';

/** Refuses a question that a known model can't answer. One whose module isn't there yet has no type to compare. */
type Answerable<Name extends ControllerName, Model> =
  BaseModel extends NonNullable<ModelOf<Name>>
    ? unknown
    : NonNullable<ModelOf<Name>> extends Model
      ? unknown
      : never;

/**
 * Asks the model of a module that may not be there; then the answer is undefined. The question says what it needs of the
 * model: `ask(ControllerConst.Sect, ({ lid }: { lid?: number }) => lid)`.
 */
export function ask<Name extends ControllerName, Model, Answer>(
  controllerId: ControllerId<Name> & Answerable<Name, Model>,
  question: (model: Model) => Answer,
): Answer | undefined {
  const model = App.ControllerManager.getControllerModel(controllerId as number) as Model | null;
  return model ? question(model) : undefined;
}

/** Whether something waits for the player in another module. */
export type Sign = () => boolean;

/** A sign that is on while any of these tests of the module's model answers so. */
export function sign<Name extends ControllerName, Test extends string>(
  module: ControllerId<Name> & Answerable<Name, Readonly<Record<Test, () => unknown>>>,
  ...tests: Test[]
): Sign {
  const isOn = (model: Readonly<Record<Test, () => unknown>>) => tests.some((test) => model[test]());
  return () => ask<ControllerName, Parameters<typeof isOn>[0], boolean>(module, isOn) ?? false;
}
