import type { Container } from 'pixi.js';
import type { ViewName } from '../ids/ViewConst';
import type { BaseController } from './BaseController';
import type { BaseModel } from './BaseModel';

/** What the kernel needs of an open screen. */
interface OpenView {
  /** Whether it shows anything of a module. */
  hears(controllerId: number): boolean;
  /** The model changed; by convention the first argument is the message or function id of the change. */
  hear(model: BaseModel, ...args: unknown[]): void;
}

export interface ViewClass {
  new (controller: BaseController, parent: Container): OpenView;
}

/** Screens by their names in `ViewConst`. */
export type ViewClasses = { readonly [Name in ViewName]?: ViewClass };

export interface ViewOptions {
  /** The screen object stays when it is closed, so that it remembers its state. */
  kept?: boolean;
}

/** A screen as its module registers it. */
export interface ViewEntry extends ViewOptions {
  /** Its name in `ViewConst`. */
  name: ViewName;
  view: ViewClass;
  layer: Container;
  controller: BaseController;
}
