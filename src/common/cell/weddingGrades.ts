import type { CellClass } from '@/engine/ui/List';

/** What the event that makes weddings cheaper shows of them. */
export const weddingGrades = {
  /** The cell of a grade, which takes `{ id, isSeclect, type }`. @filledBy Marriage */
  cell: (): CellClass | undefined => undefined,
};
