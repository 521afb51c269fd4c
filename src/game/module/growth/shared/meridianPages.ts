import type { PageRow } from '@/common/growth/TabHost';

/** What other modules bring to the hub of the meridians. They are asked at every refresh. */
export const meridianPages = {
  soul: (): PageRow[] => [],
  paths: (): PageRow[] => [],
};
