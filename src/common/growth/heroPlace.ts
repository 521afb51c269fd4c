import { Component } from '@/engine/ui/Component';
import type { Group } from '@/engine/ui/Group';
import type { BaseView } from '@/framework/view/BaseView';

/**
 * The middle of what a host shows above its pages, where effects of a page play. On taller phones it is farther from
 * the page. A host without one leaves them to the page's own corner.
 */
export function heroPlace(page: BaseView): Group {
  const host = page.myParent.parent;
  return (host instanceof Component && host.part<Group>('heroGp')) || page;
}
