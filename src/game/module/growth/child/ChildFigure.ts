import { FigureClip } from '@/common/figure/FigureClip';
import { scriptDeck } from '@/common/growth/TalkBubble';
import { skinned } from '@/engine/ui/Component';
import { Action, MovieName } from '@/framework/effects/clipNames';
import { formatTextFlow } from '@/framework/helpers/format';
import { BasePart } from '@/framework/view/BasePart';
import { ChildConfig } from './ChildConfig';

/** From the child's feet to above its hair, before it is enlarged. */
const HEIGHT = 156;

/** The child in one of its skins, with the bubble in which it talks. Its feet stand on its own point. */
export class ChildFigure extends skinned(BasePart, 'ChildFigureSkin', { zoom: 1.6 }) {
  readonly #clip = this.figureGp.addChild(new FigureClip());
  #shown = '';

  /** An action that it shows already goes on. */
  show(skinId: number, action: string = Action.Stand2): void {
    const model = ChildConfig.base.get(skinId)?.model;
    if (this.#shown === `${model} ${action}`) return;
    this.#shown = `${model} ${action}`;
    if (model === undefined) this.#clip.clear();
    else if (action === Action.Attack1) this.#clip.show(model, action, 1, MovieName.ATTACK);
    else this.#clip.show(model, action);
  }

  /** Tells the scripts of a group of `JubenId`, in random order. */
  chat(group: number): void {
    const next = scriptDeck(() =>
      ChildConfig.getJubenNum(group).map((number) => ChildConfig.getJubenConf(group, number)),
    );
    this.talk(next, () => ChildConfig.getInitValue('callName'));
  }

  /** Says a line now and then, with a word filled in. */
  talk(next: () => string | undefined, word: () => string | undefined): void {
    this.bubble.y = -HEIGHT * this.zoom - this.bubble.height;
    this.bubble.talk({
      every: ChildConfig.getInitNumber('txtCD') * 1000,
      stays: ChildConfig.getInitNumber('txtTime') * 1000,
      line: () => {
        const line = next();
        return line && formatTextFlow(line, word() ?? '');
      },
    });
  }

  hush(): void {
    this.bubble.hush();
  }
}
