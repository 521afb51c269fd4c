import type { Container } from 'pixi.js';
import { Component } from '@/engine/ui/Component';
import type { Group } from '@/engine/ui/Group';
import type { BaseView } from '@/framework/view/BaseView';
import type { HeroStage } from './HeroStage';

/**
 * The middle of what a host shows above its pages, where effects of a page play. On taller phones it is farther from
 * the page. A host without one leaves them to the page's own corner.
 */
export function heroPlace(page: BaseView): Group {
  const host = page.myParent.parent;
  return (host instanceof Component && host.part<Group>('heroGp')) || page;
}

/** What the nearest screen around a part shows large, in its `heroStage` or in a `figureGp` of its own. */
export function heroAbove({ parent }: Container): Container | undefined {
  if (!parent) return undefined;
  const screen = parent instanceof Component ? parent : undefined;
  return screen?.part<HeroStage>('heroStage')?.figureGp ?? screen?.part('figureGp') ?? heroAbove(parent);
}
