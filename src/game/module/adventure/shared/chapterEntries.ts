/** A chapter in the list of an expedition. */
export interface ChapterEntry {
  id: number;
  name: string;
  isPass: boolean;
  /** The highest one that is cleared. */
  isRec: boolean;
  isChoose?: boolean;
  /** The stars that were earned, where there are some to earn. */
  star?: number;
  starMax?: number;
}

/** The cleared chapters from the highest down, then those that are offered above them. */
export function chapterEntries(
  passed: readonly number[],
  offered: readonly number[],
  nameOf: (id: number) => string | undefined,
): ChapterEntry[] {
  const highest = Math.max(0, ...passed);
  const ahead = offered.filter((id) => id > highest).sort((one, other) => one - other);
  return [...passed.toSorted((one, other) => other - one), ...ahead].map((id) => ({
    id,
    name: nameOf(id) ?? '',
    isPass: id <= highest,
    isRec: id === highest,
  }));
}
