import { App } from '../../../framework/App';

/**
 * What the model of another module answers, by a field or an operation. Undefined while that module, or the answer,
 * isn't there.
 */
export function ask<Answer>(controllerId: number, question: string, ...args: unknown[]): Answer | undefined {
  const model = App.ControllerManager.getControllerModel(controllerId) as Record<string, unknown> | null;
  const answer = model?.[question];
  return (typeof answer === 'function' ? answer.apply(model, args) : answer) as Answer | undefined;
}
