import { clock } from '@/engine/clock';
import { guard } from '@/engine/guard';
import { services } from '@/framework/services';
import type { Undo } from '@/framework/view/Lifetime';

/** What has the player's attention. */
const takers = new Set<object>();
const waiting: (() => void)[] = [];

/**
 * A result, a question or something new wants to be read alone: what the game tells by itself waits until it has closed.
 * Answers to taps don't. Without a screen it waits for the one that is about to open. Returns a function that frees the
 * player's attention earlier.
 */
export function takeAttention(screen?: { own(undo: Undo): Undo }): Undo {
  const taker = {};
  takers.add(taker);
  // The next screen may follow at once.
  const release = () =>
    clock.beforeRender(() => {
      takers.delete(taker);
      if (!takers.size) for (const tell of waiting.splice(0)) guard(tell);
    });
  if (screen) return screen.own(release);
  release();
  return release;
}

/** Tells something as soon as nothing has the player's attention. */
export function tellWhenFree(tell: () => void): void {
  // Something that has waited longer may take it again.
  if (takers.size) waiting.push(() => tellWhenFree(tell));
  else tell();
}

/** Tells news of the game when a fight that is being replayed, its result and other news have gone. */
export function tellNews(tell: () => void): void {
  services.tellAfterFight(() => {
    // The next fight or other news may follow at once.
    if (takers.size) waiting.push(() => tellNews(tell));
    else tell();
  });
}

/** What the game tells by itself, for as long as it shows, and what waits until nothing of that is left. */
const news = new Set<object>();
const waitingForNews: (() => void)[] = [];

/**
 * Notes that the game tells something by itself, until the function is called that it returns: the tutorial, which lies
 * above it, leaves it in the light.
 */
export function noteNews(): Undo {
  const what = {};
  news.add(what);
  return () => {
    news.delete(what);
    // The next gain may follow at once.
    clock.beforeRender(() => {
      if (!news.size) for (const tell of waitingForNews.splice(0)) guard(tell);
    });
  };
}

/** Tells news that cover others, as gains, when those have gone too. */
export function tellNewsAlone(tell: () => void): void {
  tellNews(() => {
    if (news.size) waitingForNews.push(() => tellNewsAlone(tell));
    else tell();
  });
}

/** Whether the game tells something by itself, or is about to. */
export const hasNews = () => news.size > 0 || waitingForNews.length > 0;
