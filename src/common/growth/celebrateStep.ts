import type { Container } from 'pixi.js';
import type { Cell } from '@/engine/ui/Cell';
import { strayTaps } from '@/engine/ui/StrayTaps';
import type { Answer } from '@/framework/module/rows';
import type { BaseView } from '@/framework/view/BaseView';
import { flourish } from '../display/motions';
import type { UpgradePanel } from './UpgradePanel';

/** Lets the panel of a screen celebrate a step once it is taken, if the screen still shows what was raised. */
export async function celebrateStep(
  screen: BaseView & { readonly panel: UpgradePanel },
  step: Promise<Answer> | null,
): Promise<void> {
  if (await screen.answerTo(step)) screen.panel.celebrate();
}

/** Lets what was raised in a row of a list flourish, unless the player has turned to another row since. */
export async function celebrateRow(
  row: Cell,
  raised: Container,
  step: Promise<Answer> | null,
): Promise<void> {
  const answer = await step;
  if (answer?.ok && !answer.repeated && row.onStage && strayTaps.hasTapped(row)) flourish(raised);
}
