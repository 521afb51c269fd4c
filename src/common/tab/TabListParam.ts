import type { CellClass, List } from '@/engine/ui/List';
import type { BtnListDirection } from './BtnListDirection';
import type { TabItemData, TabKey } from './TabItemData';

/** Size, space and ends of the tabs of one look. */
export interface TabSize {
  itemW?: number | undefined;
  itemH?: number | undefined;
  gap: number;
  /** The first tab looks like a left end, the others like a right one. */
  hasDir: boolean;
}

interface Tabs<Key extends TabKey> extends Pick<TabItemData, 'itemW' | 'itemH' | 'hasDir' | 'labelSize'> {
  /** A label for each tab. */
  names: readonly string[];
  /** A key for each tab; they say how many there are. */
  views: readonly Key[];
  /** Called with the key of a tapped tab, unless it is the current one. A tab is only marked when the screen marks it. */
  onSelect: (key: Key) => void;
}

/** How a `TabList` is built; `getTabListParam` fills it for a look. */
export interface TabListParam<Key extends TabKey = TabKey> extends Tabs<Key>, TabSize {
  hasDir: boolean;
  direction: BtnListDirection;
  render: CellClass;
  skinName?: string | undefined;
}

/** How a `CommTabList` is built on a list that is there already. */
export interface CommTabListParam<Key extends TabKey = TabKey>
  extends Tabs<Key>,
    Pick<TabItemData, 'bgW' | 'bgH' | 'lbX' | 'lbY'> {
  list: List;
  /** The skin of the buttons; else that of the list. */
  skin?: string;
  render?: CellClass;
  /** Takes size, ends and gap from the table of looks, by the skin of the buttons. */
  isUseComm?: boolean;
}
