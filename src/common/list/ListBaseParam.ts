import type { CellClass } from '@/engine/ui/List';
import type { ListDirection } from './ListDirection';

/** Red markers beside the side arrows: they show while a record out of view has its `red` set. */
interface ListRedData {
  itemWidth: number;
  itemGap: number;
  /** The number of cells seen at once. */
  itmeNum: number;
}

/** How a `CommonListBase` is built. */
export interface ListBaseParam<Item = unknown> {
  render: CellClass;
  renderSkin?: string;
  /** The size of the list, unless its group has one: then it fills that. */
  width?: number;
  height?: number;
  /** The size of what scrolls, where it is smaller than the list. */
  innerWidth?: number;
  innerHeight?: number;
  /** Vertical unless given. */
  direction?: ListDirection;
  /** Space between the cells of one row or column; 6 unless given. */
  gap?: number;
  /** Cells in a grid, and its spaces. */
  tileLayout?: boolean;
  horizontalGap?: number;
  verticalGap?: number;
  /** Whether the grid is filled by rows or by columns; by rows unless given. */
  orientation?: 'rows' | 'columns';
  /** Where the columns of the grid stand; "justify" spreads them over the width. */
  columnAlign?: 'start' | 'center' | 'end' | 'justify';
  onSelect?: (item: Item, index: number) => void;
  /** The cells scroll too. */
  isNest?: boolean;
  /** Scale of the arrows above and below. */
  arrowScale?: number;
  redData?: ListRedData;
}
