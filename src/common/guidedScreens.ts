import type { Container } from 'pixi.js';
import { App } from '@/framework/App';

/** What the tutorial knows of a screen. */
interface GuidedScreen<View = never> {
  /** By this number tables name the screen as the place of a step. */
  id?: number;
  /** Whether the tutorial means the screen as it was opened. */
  isMeant?(...args: unknown[]): boolean;
  /** Where its fingers point, by `GuideFingerIds`. */
  fingers?: Readonly<Record<number, (screen: View) => Container | undefined>>;
}

const screens = new Map<number, GuidedScreen>();

/**
 * Enters a screen into the tutorial, by its view id; its module does so when it starts. Others may add fingers for
 * what they put there.
 *
 *     guide<PackView>(ViewConst.PackView, {
 *       id: 30001,
 *       fingers: { [GuideFingerIds.pack_sort]: ({ grid }) => grid.sortButton.sortBtn },
 *     });
 */
export function guide<View>(viewId: number, screen: GuidedScreen<View>): void {
  const { fingers, ...known } = screens.get(viewId) ?? {};
  screens.set(viewId, { ...known, ...screen, fingers: { ...fingers, ...screen.fingers } } as GuidedScreen);
}

export function guidedScreen(viewId: number | undefined): GuidedScreen | undefined {
  return screens.get(viewId ?? 0);
}

/** The part that a finger points at, if its screen is open and the player can touch it there. */
export function fingerTarget(fingerId: number): Container | undefined {
  for (const [viewId, { fingers }] of screens) {
    const find = fingers?.[fingerId];
    const screen = find && App.ViewManager.getOpenView(viewId);
    const target = screen && find(screen as never);
    if (target && takesTouches(target)) return target;
  }
  return undefined;
}

function takesTouches(target: Container): boolean {
  for (let at: Container | null = target; at; at = at.parent) {
    if (!at.visible || at.eventMode === 'none') return false;
  }
  return true;
}
