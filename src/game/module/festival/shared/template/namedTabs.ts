import type { ActivityTab } from '@/common/activity/ActivityRecord';

/** The tabs that a template names, each with the page that its place, from 1, stands for. */
export function namedTabs(
  buttons: readonly Pick<ActivityTab, 'name' | 'icon'>[],
  pages: Readonly<Record<number, Omit<ActivityTab, 'name'>>>,
): ActivityTab[] {
  return buttons.flatMap((button, place) => {
    const page = pages[place + 1];
    return page ? { id: place + 1, ...button, ...page } : [];
  });
}
