import { clock } from '@/engine/clock';
import { BaseClass } from '../BaseClass';
import { ControllerConst, type ControllerId, type ControllerName } from '../ids/ControllerConst';
import type { BaseController } from './BaseController';
import type { BaseModel } from './BaseModel';
import type { ArgumentsOf, Callable, ResultOf } from './functionTypes';

declare global {
  /** The model of each module under its name in `ControllerConst`; the list of all modules fills it. */
  interface ControllerModels {}
}

/** An entry whose type leaves its name open tells nothing of any model. */
type OneName<Name> = ControllerName extends Name ? never : Name;

/** The models of a list of modules, by name. */
export type ModelsOf<Entries extends readonly { name: string }[]> = {
  [Entry in Entries[number] as OneName<Entry['name']>]: Entry extends {
    controller: new () => { model: infer Model };
  }
    ? Model
    : BaseModel;
};

type ModelNamed<Name> = Name extends keyof ControllerModels ? ControllerModels[Name] : BaseModel;

/** The type of a controller's model. One that has no type of its own may be missing. */
type ModelOf<Name extends ControllerName> = Name extends ControllerName
  ? BaseModel extends ModelNamed<Name>
    ? BaseModel | null
    : ModelNamed<Name>
  : never;

/** A cross-module call that takes longer than this many milliseconds is reported. */
const SLOW = 15;

/** All modules by controller id. */
export class ControllerManager extends BaseClass {
  #controllers = new Map<number, BaseController>();

  /** The first controller of an id stays. */
  register(controllerId: number, controller: BaseController): void {
    if (!this.isExists(controllerId)) this.#controllers.set(controllerId, controller);
  }

  unregister(controllerId: number): void {
    this.#controllers.delete(controllerId);
  }

  isExists(controllerId: number): boolean {
    return this.#controllers.has(controllerId);
  }

  clear(): void {
    this.#controllers.clear();
  }

  getController(controllerId: number): BaseController | undefined {
    return this.#controllers.get(controllerId);
  }

  /** The controller id of the module that answers a function id; 0 when none does. */
  ownerOf(functionId: number): number {
    for (const [controllerId, controller] of this.#controllers) {
      if (controller.hasFunc(functionId)) return controllerId;
    }
    return 0;
  }

  /** The module's state of the moment: ask each time, since a reset replaces it. Null when there is no module. */
  getControllerModel<Name extends ControllerName>(controllerId: ControllerId<Name>): ModelOf<Name> {
    return (this.getController(controllerId)?.model ?? null) as ModelOf<Name>;
  }

  /** Calls a function of a module; see `applyFunc` of `BaseController`. */
  applyFunc<Id extends number>(
    controllerId: number,
    functionId: Callable<Id>,
    ...args: ArgumentsOf<Id>
  ): ResultOf<Id> | null {
    const controller = this.getController(controllerId);
    if (!controller) {
      console.debug(`模块${controllerId}不存在`);
      return null;
    }
    const start = clock.now();
    const result = controller.applyFunc<Id>(functionId, ...args);
    const cost = clock.now() - start;
    if (cost > SLOW)
      console.warn(`调用[${controllerId}]模块[${functionId}]方法超时，cost=${cost}ms > ${SLOW}ms`);
    return result;
  }

  /** Lets every module stop what it has running. One that throws is logged, the others still stop. */
  resetState(): void {
    for (const controller of this.#controllers.values()) {
      try {
        controller.onReset();
      } catch (error) {
        console.error(error);
      }
    }
  }

  /** Gives every module an empty model: another account or server comes. The login keeps its own. */
  resetModel(): void {
    for (const [controllerId, controller] of this.#controllers) {
      const { model } = controller;
      if (controllerId === ControllerConst.Login || !model) continue;
      try {
        model.clear();
      } catch (error) {
        console.error(error);
      }
      const Model = model.constructor as new (controller: BaseController) => BaseModel;
      controller.model = new Model(controller);
    }
  }
}
