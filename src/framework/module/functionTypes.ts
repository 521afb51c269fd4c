import type { MessageName, ProtoType } from '../ids/ProtoType';
import type { Answer, ReplyBody } from './rows';

type AnyFunction = (...args: never[]) => unknown;

declare global {
  /** What modules ask the server, by the name of the request; `npm run check` writes the table from their rows. */
  interface ModuleRequests {}
  /** What else can be called of modules, or what takes the place of a request: all that they give to `registerFunc`. */
  interface ModuleFunctions {}
  /** The body that each request sends, by the name of its message, for who answers it. */
  interface RequestBodies {}
}

/** A number that tells the compiler which function it stands for: by its name, or by what it takes. */
export type FunctionId<Meaning extends string | AnyFunction> = number & { readonly calls?: Meaning };

type MessageNames = { readonly [Name in MessageName as (typeof ProtoType)[Name]]: Name };

type MeaningOf<Id> = Id extends { readonly calls?: infer Meaning extends string | AnyFunction }
  ? Meaning
  : Id extends keyof MessageNames
    ? MessageNames[Id]
    : never;

type Request<Name> = Name extends keyof ModuleRequests ? ModuleRequests[Name] : never;
type Call<Meaning> = Meaning extends AnyFunction
  ? Meaning
  : Meaning extends keyof ModuleFunctions
    ? ModuleFunctions[Meaning]
    : Request<Meaning>;

type CallOf<Id> = Call<MeaningOf<Id>>;
type RequestOf<Id> =
  MeaningOf<Id> extends infer Meaning ? (Meaning extends AnyFunction ? Meaning : Request<Meaning>) : never;
type Result<Function> = Function extends (...args: never[]) => infer Value ? Value : never;
type Parameters<Function> = Function extends (...args: infer Args) => unknown ? Args : never;
/** Where an id may be one of several, what all of them take. */
type Arguments<Function> = (Function extends unknown ? (args: Parameters<Function>) => void : never) extends (
  args: infer Args extends readonly unknown[],
) => void
  ? Args
  : never;

/** No module answers this id: its controller lacks a row. */
interface Unanswered {
  readonly answeredBy: never;
}

/** The id of a function that some module answers, with what it takes and gives. */
export type Callable<Id extends number> = Id extends unknown
  ? [CallOf<Id>] extends [never]
    ? Id & Unanswered
    : Id
  : never;
export type ArgumentsOf<Id extends number> = Arguments<CallOf<Id>>;
export type ResultOf<Id extends number> = Result<CallOf<Id>>;

/** The same for the request of a row, whatever function a module has put in its place. */
export type Sendable<Id extends number> = Id extends unknown
  ? [RequestOf<Id>] extends [never]
    ? Id & Unanswered
    : Id
  : never;
export type SentWith<Id extends number> = Arguments<RequestOf<Id>>;
export type SentFor<Id extends number> = Result<RequestOf<Id>>;

/** The ids of all requests that can be sent with these arguments: for options that name one. */
export type RequestTaking<Args extends readonly unknown[]> = FunctionId<
  (...args: Args) => Promise<Answer<ReplyBody>>
> &
  {
    [Name in keyof ModuleRequests & MessageName]: Args extends Parameters<Call<Name>>
      ? (typeof ProtoType)[Name]
      : never;
  }[keyof ModuleRequests & MessageName];
