import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { toast } from '@/framework/toast';
import { findThing, type HeldThing } from './HeldThing';

const NOT_ENOUGH = 409;

/** The news of what an answer has changed comes right behind it: so many frames are enough for that. */
const NEWS_FRAMES = 2;

let last: Promise<void> = Promise.resolve();
/** The last request that moves all things, until the news behind its answer have come. */
let sorting = last;

/**
 * Makes a request that names the place of a thing. Whatever was asked for before may move things, so it waits for that
 * answer and then names the place where the thing lies by now. A thing that is gone is not asked for. Resolves once it
 * has been answered.
 */
export function sendInTurn(thing: HeldThing, request: (place: number) => unknown): Promise<void> {
  const bag = currentBag();
  const send = async () => {
    await sorting;
    if (currentBag() !== bag) return;
    const found = findThing(thing);
    if (!found) {
      toast(NOT_ENOUGH);
      return;
    }
    await request(found.place);
    await newsCome();
  };
  last = last.then(send).catch(console.error);
  return last;
}

/** The same for a card whose screen was opened from this grid of the bag, counted from 1. */
export function sendCardInTurn(
  itemId: number,
  grid: number,
  request: (grid: number) => unknown,
): Promise<void> {
  const card = { item: { i: itemId, c: 1 }, place: grid - 1, isWarehouse: false };
  return sendInTurn(card, (place) => request(place + 1));
}

/** Lets all whose turn is still to come wait for the answer to a request that moves all things, as sorting does. */
export function holdTurn(answer: Promise<unknown> | null): void {
  sorting = Promise.resolve(answer).then(newsCome);
}

function newsCome(): Promise<void> {
  return new Promise((resolve) => void App.TimerManager.doFrame(NEWS_FRAMES, 1, () => resolve()));
}

/** Another player has another one. */
function currentBag() {
  return App.ControllerManager.getControllerModel(ControllerConst.Pack);
}
