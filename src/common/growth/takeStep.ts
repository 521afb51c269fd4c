import { services } from '@/framework/services';
import { helps, type Shortage } from '../shortage';
import type { Step } from './step';
import { richOf } from './wording';

/** Takes a step if it can be taken, else tells why not. */
export function takeStep(shown: Step, take: () => void, shortage: Shortage = helps()): void {
  const step = shown.recount();
  if (step.top) return;
  if (step.blocked) {
    if (step.blocked !== true) services.toast(richOf(step.blocked));
  } else if (step.affordable) take();
  else shortage(step.short);
}
