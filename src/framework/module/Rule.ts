import { isData, type Values } from './merge';

export type Make = (value: unknown) => unknown;
export type Take = (held: unknown, value: unknown, make: Make) => unknown;

interface RuleSettings {
  take: Take;
  /** Adds to a list or map, which a load therefore starts afresh. */
  collects?: boolean;
  field?: string;
  accepts?: (value: unknown) => boolean;
  clears?: boolean;
  make?: Make;
}

/** Says how one key of a server body changes the state. Rules are values: each member gives a new one. */
export class Rule {
  constructor(private readonly settings: RuleSettings) {}

  /** Not taken when it is 0, false or empty. */
  get notZero(): Rule {
    return this.#with({ accepts: Boolean });
  }

  /** Also taken when it is null. */
  get orNull(): Rule {
    return this.#with({ accepts: (value) => value !== undefined });
  }

  /** The field is cleared by every body that lacks the key. */
  get orClear(): Rule {
    return this.#with({ clears: true });
  }

  /** The state's field has another name than the key. */
  into(field: string): Rule {
    return this.#with({ field });
  }

  /** Turns what the server sent (each entry, where it sent a list) into what the state holds. */
  as<Value>(make: (value: Value) => unknown): Rule {
    return this.#with({ make: make as Make });
  }

  /** Applies the rule; `merge` calls it. Fields that this load has started afresh are in `fresh`. */
  apply(state: Values, key: string, body: Values, fresh: Set<string> | undefined): void {
    const { take, collects, field = key, accepts = isGiven, clears, make = same } = this.settings;
    if (!isData(state, field)) return;
    const value = Object.hasOwn(body, key) ? body[key] : undefined;
    if (!accepts(value)) {
      if (clears && !isGiven(value)) state[field] = undefined;
      return;
    }
    const startsAfresh = collects && fresh && !fresh.has(field);
    if (startsAfresh) fresh.add(field);
    const held = startsAfresh ? emptied(state[field]) : state[field];
    state[field] = take(held, value, make);
  }

  #with(settings: Partial<RuleSettings>): Rule {
    return new Rule({ ...this.settings, ...settings });
  }
}

/** Leaves what the server sent as it is. */
export function same(value: unknown): unknown {
  return value;
}

export function isGiven(value: unknown): boolean {
  return value !== undefined && value !== null;
}

function emptied(held: unknown): unknown {
  return Array.isArray(held) ? [] : undefined;
}
