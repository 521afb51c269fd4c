import { BtnListDirection } from './BtnListDirection';
import type { TabBtnType } from './TabBtnType';
import type { TabKey } from './TabItemData';
import { TabListBtn } from './TabListBtn';
import type { TabListParam, TabSize } from './TabListParam';
import { type TabLook, tabLooks } from './tabLooks';

/** What builds a `TabList` of this look. Screens may change single fields before they hand it over. */
export function getTabListParam<Key extends TabKey>(
  names: readonly string[],
  views: readonly Key[],
  onSelect: (key: Key) => void,
  type: TabBtnType,
): TabListParam<Key> {
  const look: TabLook | undefined = tabLooks[type];
  return {
    names,
    views,
    onSelect,
    ...sizeOf(look, names.length),
    direction: look?.isColumn ? BtnListDirection.vertical : BtnListDirection.horizontal,
    render: look?.render ?? TabListBtn,
    skinName: look?.skin,
  };
}

/** Size, space and ends of so many tabs with this skin. */
export function getCommTabBtnConf(count: number, skinName: string): TabSize {
  const look = Object.values(tabLooks).find(({ skin }) => skin === skinName);
  return sizeOf(look, count);
}

function sizeOf(look: TabLook | undefined, count: number): TabSize {
  const [itemW, itemH, gap = look?.gap ?? 0] = look?.sizes?.[count] ?? look?.size ?? [];
  return { itemW, itemH, gap, hasDir: look?.hasDir ?? false };
}
