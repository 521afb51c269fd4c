import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import type { OpenArguments } from '@/framework/view/screenTypes';
import { CultivationConfig } from './config/CultivationConfig';
import { playerSources } from './playerSources';

const NOT_OPEN = 3336;

/**
 * What a feature asks of the player before it opens, in the order in which it asks. What is missing or 0 it doesn't
 * ask.
 */
export interface Gate {
  /** The lowest realm level. */
  level?: Numeric;
  /** The day of the server's life from which it is open. */
  day?: Numeric;
  /** 1: only for who has ascended. */
  ascension?: Numeric;
  /** What the player reads in place of the usual texts; filled with the realm or the day. */
  texts?: { readonly [Name in Demand]?: number };
  /** Names everything that is missing instead of the first thing. */
  tellsAll?: boolean;
  /** Whether it is open for this player already, whatever it asks. */
  isOpened?(): unknown;
  /** What else stands in the way once all demands are met, as the text that says so, or its id. */
  obstacle?(): number | Rich | undefined;
}

type Demand = keyof typeof DEMANDS;

const DEMANDS = {
  level: {
    text: 744,
    isMet: (need: number) => (ownRole().l ?? 0) >= need,
    fill: (need: number) => CultivationConfig.getBoundaryName(need),
  },
  day: { text: 10410, isMet: (need: number) => (ownRole().sod ?? 0) >= need, fill: String },
  ascension: { text: 9143, isMet: () => playerSources.hasAscended(), fill: String },
};

/**
 * The gates of features, by the screen behind each. A module files its own with the numbers of its table:
 * `gates.set(ViewConst.PetStore, { level: PetStoreConfig.getInitValue('openLv') })`.
 */
export const gates = new Map<number, Gate>();

/** Screens that stand behind the gate of another. */
const SHARED_GATES: Readonly<Record<number, number>> = {
  [ViewConst.ShenHunView]: ViewConst.MeridianMainView,
};

/** The gate that a screen stands behind: its own, or the one that it shares. */
export function findGate(viewId: number): Gate | undefined {
  return gates.get(SHARED_GATES[viewId] ?? viewId);
}

/** Whether the way to a screen is open; on request a toast says why not. Nobody gets to a screen that isn't there. */
export function isOpen(viewId: number, tells = false): boolean {
  const gate = findGate(viewId);
  if (gate) return passes(gate, tells);
  const exists = App.ViewManager.isRegistered(viewId);
  if (!exists && tells) toast(NOT_OPEN);
  return exists;
}

/** Opens a screen if the way to it is open; a toast says why not. */
export function enter<Id extends number>(viewId: Id, ...args: OpenArguments<Id>): void {
  if (isOpen(viewId, true)) App.ViewManager.open(viewId, ...args);
}

/** Whether the player meets what a gate asks; on request toasts say what is missing. */
export function passes(gate: Gate, tells = false): boolean {
  if (gate.isOpened?.()) return true;
  const missing = (Object.keys(gate) as Demand[]).filter((demand) => {
    const need = demand in DEMANDS && toNumber(gate[demand]);
    return need && !DEMANDS[demand].isMet(need);
  });
  const obstacle = missing.length ? undefined : gate.obstacle?.();
  if (tells) {
    for (const demand of gate.tellsAll ? missing : missing.slice(0, 1)) {
      const { text, fill } = DEMANDS[demand];
      toast(gate.texts?.[demand] ?? text, fill(toNumber(gate[demand])));
    }
    if (typeof obstacle === 'object') services.toast(obstacle);
    else if (obstacle) toast(obstacle);
  }
  return !missing.length && !obstacle;
}

/** The record of the player's role; empty before it is loaded. */
export function ownRole() {
  // Before the modules are registered there is no model either.
  return App.ControllerManager.getControllerModel(ControllerConst.Avatar)?.avatarInfo ?? {};
}
