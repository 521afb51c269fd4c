/*
 * Shows the four talents as icons and the chosen one in a panel, with its values now and after the
 * next step. #kind holds the choice; a tap on an icon sets it and calls refresh, which lights that
 * icon and puts out the others. The panel's button sends the request, and a good answer makes the
 * icon flash.
 */
import { step } from '@/common/growth/step';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { BeastConfig } from '../BeastConfig';
import { BeastTF, TALENT_KINDS, TALENT_STEPS } from '../BeastConst';
import type { BeastModel } from '../BeastModel';
import { BREAK_ATTRIBUTE, levelText, percentOf } from '../parts/beastTexts';
import type { BeastTGFTFIcon } from './BeastTGFTFIcon';

const RAISE = 14;

/** Raises the four talents, each of which all beasts of its kind share. */
export class BeastTGFTFView extends skinned(BaseView<BeastModel>, 'BeastTGFTFViewSkin') {
  #kind: number = BeastTF.D;

  override refresh(): void {
    for (const kind of TALENT_KINDS) {
      const icon = this.#iconOf(kind);
      icon?.show(kind, this.model.getTFVo(kind).level);
      if (kind === this.#kind) icon?.playLight();
      else icon?.stopLight();
    }
    const kind = this.#kind;
    const { level, times } = this.model.getTFVo(kind);
    // Steps fill up to TALENT_STEPS and then turn into a level. If that were 10, times 9 at level
    // 3 would lead to level 4 with 0 steps, while times 8 would lead to level 3 with 9 steps.
    const isLastStep = times + 1 >= TALENT_STEPS;
    const nextLevel = isLastStep ? level + 1 : level;
    const lines = (lv: number, steps: number) => [
      { name: '属性加成', value: `${percentOf(BeastConfig.getTFAdd(kind, lv, steps))}%` },
      {
        name: BeastConfig.attribute.get(BREAK_ATTRIBUTE)?.name ?? '',
        value: String(BeastConfig.getBreakValue(kind, lv)),
      },
    ];
    // The top is reached when the config has no row for the next level; the bar then shows no
    // count.
    const isTop = !BeastConfig.getTFConf(kind, level + 1);
    this.panel.show({
      step: step({ top: isTop }),
      heading: new Rich(`${BeastConfig.getTFName(kind)}系天赋 ${levelText(level)}`),
      titles: ['当前', isLastStep ? '突破后' : '下一重'],
      now: lines(level, times),
      next: lines(nextLevel, isLastStep ? 0 : times + 1),
      bar: { value: times, maximum: TALENT_STEPS, text: isTop ? undefined : `${times}/${TALENT_STEPS}` },
      button: {
        label: RAISE,
        // The kind is the one this refresh drew, so the request fits what the panel shows.
        run: () => void this.#raise(kind),
      },
      top: { text: '天赋已臻圆满' },
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const kind of TALENT_KINDS) {
      const icon = this.#iconOf(kind);
      if (!icon) continue;
      this.tap(icon, () => {
        this.#kind = kind;
        // Both the lit icon and the panel depend on #kind, so they are redrawn together.
        this.refresh();
      });
    }
  }

  async #raise(kind: number): Promise<void> {
    // The kind is kept through the wait, so the flash lands on the talent that was raised even if
    // another icon has been tapped since.
    if (await this.answerTo(this.applyFunc(ProtoType.MACHINE_UPGRADE_TALENT_REQ, kind)))
      this.#iconOf(kind)?.playEff();
  }

  /**
   * Finds the skin part by name, so kind 2 gives icon2. The result may be undefined, which is why
   * the callers check it.
   */
  #iconOf(kind: number): BeastTGFTFIcon | undefined {
    return this.part(`icon${kind}`);
  }
}
