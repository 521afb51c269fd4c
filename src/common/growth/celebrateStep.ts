import type { Answer } from '@/framework/module/rows';
import type { BaseView } from '@/framework/view/BaseView';
import type { UpgradePanel } from './UpgradePanel';

/** Lets the panel of a screen celebrate a step once it is taken, if the screen still shows what was raised. */
export async function celebrateStep(
  screen: BaseView & { readonly panel: UpgradePanel },
  step: Promise<Answer> | null,
): Promise<void> {
  if (await screen.answerTo(step)) screen.panel.celebrate();
}
