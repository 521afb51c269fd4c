import type { ViewName } from '../ids/ViewConst';
import type { BaseView } from './BaseView';

declare global {
  /** The class of each screen under its name in `ViewConst`; `npm run check` writes the table. */
  interface ScreenClasses {}
}

type ScreenNamed<Name> = Name extends keyof ScreenClasses
  ? ScreenClasses[Name] extends (new (
      ...args: never[]
    ) => infer Screen extends Opens)
    ? Screen
    : BaseView
  : BaseView;

interface Opens {
  open(...args: never[]): void;
  outcome?: unknown;
}

/** The screen behind a view id; just any where the id is a plain number or its screen isn't there yet. */
type ScreenOf<Id> = 'view' extends keyof Id
  ? ViewName extends Id['view' & keyof Id]
    ? BaseView
    : ScreenNamed<NonNullable<Id['view' & keyof Id]>>
  : BaseView;

/** What a screen is opened with. */
export type OpenArguments<Id> = Parameters<ScreenOf<Id>['open']>;

/** What a popup answers. */
export type OutcomeOf<Id> = ScreenOf<Id>['outcome'];
