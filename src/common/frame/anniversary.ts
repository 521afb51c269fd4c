import type { Image } from '@/engine/ui/Image';

/** A picture, or a button that names its own, with what it shows on ordinary days and during an anniversary. */
type AnniversaryPicture = readonly [
  part: Pick<Image, 'source'> | { bgStr: string },
  ordinary: string,
  festive: string,
];

/**
 * An anniversary event says here how to ask whether it is open: while one is, frames and bars wear the festive look.
 * @filledBy Anniversary, TwoYear, ThreeYear
 */
export const anniversaries = new Set<() => boolean>();
const wearers = new Set<() => void>();

export function isAnniversary(): boolean {
  return [...anniversaries].some((isOpen) => isOpen());
}

/**
 * Lets pictures follow the anniversary events until the function it returns is called. `changed` hears of every
 * change of the look, also of the one that it begins with.
 */
export function wearAnniversary(
  pictures: readonly AnniversaryPicture[],
  changed?: (isFestive: boolean) => void,
): () => void {
  let worn = false;
  const wear = (isFestive: boolean) => {
    worn = isFestive;
    for (const [part, ordinary, festive] of pictures) {
      const picture = isFestive ? festive : ordinary;
      if ('bgStr' in part) part.bgStr = picture;
      else part.source = picture;
    }
  };
  const follow = () => {
    const isFestive = isAnniversary();
    if (isFestive === worn) return;
    wear(isFestive);
    changed?.(isFestive);
  };
  wearers.add(follow);
  follow();
  return () => {
    wearers.delete(follow);
    // Whoever puts the look on again may find an ordinary day.
    if (worn) wear(false);
  };
}

/** An anniversary event may have opened or closed: all that is shown follows. */
export function updateAnniversary(): void {
  for (const follow of [...wearers]) follow();
}
