import type { CellClass } from '@/engine/ui/List';
import { DiscipleTabListBtn } from './DiscipleTabListBtn';
import { TabBtnType } from './TabBtnType';

type Size = readonly [width: number, height: number, gap: number];

/** How tabs of one kind look. */
export interface TabLook {
  skin: string;
  /** Sizes by the number of tabs; other numbers have none. */
  sizes?: Readonly<Record<number, Size>>;
  /** The size for any number of tabs. */
  size?: Size;
  /** Space between tabs that have the size of their skin. */
  gap?: number;
  isColumn?: boolean;
  /** The first tab looks like a left end, the others like a right one. */
  hasDir?: boolean;
  render?: CellClass;
}

const small = { 3: [168, 56, 20], 5: [116, 56, 8] } as const;

export const tabLooks: Readonly<Record<TabBtnType, TabLook>> = {
  [TabBtnType.TAB_BTN1]: {
    skin: 'TabListBtnSkin',
    sizes: { 2: [284, 56, 6], 3: [178, 56, 20], 4: [132, 56, 14] },
  },
  [TabBtnType.TAB_BTN2]: { skin: 'TabListBtn2Skin', sizes: small },
  [TabBtnType.TAB_BTN3]: { skin: 'SecTabListBtnSkin', sizes: { 5: [106, 48, 4] } },
  [TabBtnType.TAB_BTN5]: { skin: 'TabListBtn5Skin', sizes: { 2: [200, 53, 0] }, hasDir: true },
  [TabBtnType.TAB_BTN6]: { skin: 'TabListBtn6Skin', size: [77, 137, 10] },
  [TabBtnType.TAB_BTN8]: { skin: 'TabListBtn8Skin', size: [146, 56, 25] },
  [TabBtnType.TAB_BTN9]: { skin: 'TabListBtn9Skin', size: [64, 155, 0], isColumn: true },
  [TabBtnType.TAB_BTN_LEGION]: { skin: 'TabListBtnLegionSkin', sizes: { 4: [64, 155, 12] } },
  [TabBtnType.TAB_BTN_NEWYEAR]: { skin: 'NewYearTabListBtnSkin', size: [176, 63, 6] },
  [TabBtnType.TAB_BTN12]: { skin: 'TabListBtn11Skin', sizes: small },
  [TabBtnType.TAB_BTN13]: { skin: 'WorldBossTabListBtnSkin', size: [129, 32, 0] },
  [TabBtnType.TAB_BTN14]: { skin: 'TabListBtnPhSkin', size: [260, 56, 0] },
  [TabBtnType.TAB_BTN15]: { skin: 'TabListBtn15Skin' },
  [TabBtnType.TAB_BTN16]: { skin: 'TabListBtn16Skin' },
  [TabBtnType.TAB_BTN17]: { skin: 'DiscipleTabListBtnSkin', size: [104, 104, 0], render: DiscipleTabListBtn },
  [TabBtnType.TAB_BTN18]: { skin: 'ClanTreasureTabBtnSkin', gap: 10 },
  [TabBtnType.TAB_BTN19]: { skin: 'QQBlueTabBtnSkin', gap: 10 },
  [TabBtnType.TAB_BTN20]: { skin: 'WishSpringTaskTabBtnSKin', gap: 10 },
};
