import type { CellClass, List } from '@/engine/ui/List';

/** Gives a list a copy of the records to show, and the class of its cells when there is one. */
export function setList(list: List, items: readonly unknown[], render?: CellClass): void {
  if (render) list.setCell(render);
  list.items.replaceAll(items);
}
