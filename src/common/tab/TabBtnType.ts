/** The looks of tabs. */
export const TabBtnType = {
  TAB_BTN1: 1,
  TAB_BTN2: 2,
  TAB_BTN3: 3,
  TAB_BTN5: 5,
  TAB_BTN6: 6,
  TAB_BTN8: 8,
  TAB_BTN9: 9,
  TAB_BTN_LEGION: 10,
  TAB_BTN_NEWYEAR: 11,
  TAB_BTN12: 12,
  TAB_BTN13: 13,
  TAB_BTN14: 14,
  TAB_BTN15: 15,
  TAB_BTN16: 16,
  TAB_BTN17: 17,
  TAB_BTN18: 18,
  TAB_BTN19: 19,
  TAB_BTN20: 20,
} as const;

/**
 * The union of the numbers above. `tabLooks` is a `Record` over it, so a new look without an entry
 * there fails to compile.
 */
export type TabBtnType = (typeof TabBtnType)[keyof typeof TabBtnType];
