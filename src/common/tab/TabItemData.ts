import type { EffectName } from '@/framework/effects/EffectUtils';
import type { TabBtnType } from './TabBtnType';

/** What a screen knows its tab by: the id of a sub-screen, or a value of its own. */
export type TabKey = string | number;

/** A star on a tab: a skeleton, the animation that it plays, and where it stands. */
export interface StarEffect {
  dbName: string;
  subName?: string;
  x?: number;
  y?: number;
}

/** What the button of a tab shows. */
export interface TabFace {
  /** The label; for picture tabs the names of the plain and the selected picture, joined by "|". */
  name: string;
  isSelected: boolean;
  itemW?: number | undefined;
  itemH?: number | undefined;
  /** The first tab looks like a left end, the others like a right one. */
  hasDir?: boolean | undefined;
  labelSize?: number | undefined;
  /** Size of the background. */
  bgW?: number | undefined;
  bgH?: number | undefined;
  /** Place of the label. */
  lbX?: number | undefined;
  lbY?: number | undefined;
  isGray?: boolean;
  /** Shows the lock. */
  isLock?: boolean;
  /** Shows the discount tag. */
  isZk?: boolean;
  /** Switches the effects below on. */
  isEff?: boolean;
  effName?: string | undefined;
  mcUiData?: EffectName | undefined;
  irregularDB?: string;
  faBaoTab?: StarEffect;
  skinName?: string;
  /** The look, for `TabListBtn2`. */
  btnType?: TabBtnType;
}

/** One tab of a tab list. */
export interface TabItemData extends TabFace {
  view: TabKey;
}
