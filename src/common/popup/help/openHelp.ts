import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';

/** Shows a help text, or that of a text id, under the usual title or one of its own. */
export function openHelp(text: number | string | Rich, titleId?: number): void {
  App.ViewManager.open(ViewConst.HelpDetailView, text, titleId ? tr(titleId) : undefined);
}
