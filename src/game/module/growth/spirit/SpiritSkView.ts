/*
 * Describes the skill step of a tool: what the skill converts now and at the next level, the stars
 * that it needs, and its price. The step has two conditions, stars and items, and they are checked
 * in two places: the button looks at the items, and the tap then takes the full step.
 */
import { step } from '@/common/growth/step';
import { takeStep } from '@/common/growth/takeStep';
import type { Upgrade } from '@/common/growth/UpgradePanel';
import { say } from '@/common/growth/wording';
import { joinRich } from '@/engine/text/Rich';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { SHORT, SpiritPage, usedAndHeld } from './SpiritPage';
import type { SpiritVo } from './SpiritVo';

const TEXTS = { now: 7021, next: 7022, full: 7023, needs: 7024, raise: 7025 };

/** The skill of a tool, whose levels need stars. */
export class SpiritSkView extends SpiritPage {
  protected upgradeOf(tool: SpiritVo): Upgrade {
    const { skillStep, sk } = tool;
    // Shows at most two conversions of a level, one to a line.
    const describe = (level: number) =>
      joinRich(
        tool
          .conversions(level)
          .slice(0, 2)
          .map(({ line }) => line),
      );
    // At the top level there is no further star level to name, so the tip gets no text.
    say(this.tipLab, skillStep.top ? undefined : trRich(TEXTS.needs, tool.skNeedStLv));
    return {
      step: skillStep,
      costText: usedAndHeld,
      heading: tool.skName,
      titles: [TEXTS.now, TEXTS.next],
      now: describe(sk),
      next: describe(sk + 1),
      button: {
        label: TEXTS.raise,
        // Who lacks both stars and items is told of the items.
        needs: step({ cost: skillStep.cost }),
        short: SHORT,
        // The button's own needs leave the stars out, so the whole skillStep is passed here to
        // bring that condition back before the request.
        run: () => takeStep(skillStep, () => this.applyFunc(ProtoType.STOOLS_SKILL_REQ, tool.tid)),
      },
      top: { text: TEXTS.full, button: TEXTS.full },
    };
  }
}
