import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import type { HeldThing } from './HeldThing';
import { sendInTurn } from './sendInTurn';

/** Brings so many of a thing to the warehouse, or back. */
export function moveThing(thing: HeldThing, count: number): void {
  const { item, isWarehouse } = thing;
  sendInTurn(thing, (place) => {
    if (isWarehouse) return applyFunc(ProtoType.STORAGE_WITHDRAW_REQ, place, item.i, count);
    // The bag counts its grids from 1.
    return applyFunc(ProtoType.STORAGE_DEPOSIT_REQ, place + 1, item.i, count);
  });
}
