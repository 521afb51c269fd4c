import { Rule } from '@/framework/module/Rule';

/** Takes one entry out of a list for each id that the body names: a thing that was reported twice stays once. */
export const removeFirst = new Rule({
  take: (held, gone) => {
    const left = [...((held as Record<string, unknown>[] | undefined) ?? [])];
    for (const key of gone as readonly unknown[]) {
      const place = left.findIndex((entry) => entry.uuid === key);
      if (place >= 0) left.splice(place, 1);
    }
    return left;
  },
});
