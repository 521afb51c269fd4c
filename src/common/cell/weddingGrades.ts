import type { CellClass } from '@/engine/ui/List';

/** What the event that makes weddings cheaper shows of them; their module fills it in. */
export const weddingGrades = {
  /** The cell of a grade, which takes `{ id, isSeclect, type }`. */
  cell: (): CellClass | undefined => undefined,
};
