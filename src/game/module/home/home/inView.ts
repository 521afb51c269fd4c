import { LayerManager } from '@/framework/view/layers';

/** Whether no full screen lies over the home screen: what shows only once waits until then. */
export function isHomeInView(): boolean {
  return !LayerManager.UI_Main.children.length;
}
