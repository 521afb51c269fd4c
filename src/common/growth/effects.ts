import type { Container } from 'pixi.js';
import { removeTweens, tween } from '@/engine/motion/tween';
import type { TextLine } from '@/engine/text/layoutText';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import type { Label } from '@/engine/ui/Label';
import type { Scope } from '@/framework/view/Scope';
import { richOf, type Wording } from './wording';

const STAMP = 'stampBurst';
const LETTER_TIME = 50;

/** Where labels stood before their first pop. */
const rests = new WeakMap<Label, number>();
/** What stops the typing on a label. */
const typing = new WeakMap<Label, () => void>();

/** A word is stamped on the middle of a container's top edge, flashes and rises: "at war", "activated". */
export function stampBurst(container: Container, picture: string): void {
  container.getChildByLabel(STAMP)?.removeFromParent();
  const burst = Object.assign(new Group(), { label: STAMP, includeInLayout: false, x: container.width / 2 });
  burst.eventMode = 'none';
  const add = (source: string, alpha: number, scale: number) => {
    const image = burst.addChild(Object.assign(new Image(source), { includeInLayout: false, alpha }));
    image.anchor.set(0.5);
    image.scale.set(scale);
    return image;
  };
  const [glow, stamp, shadow] = [add(picture, 0, 1.05), add(picture, 1, 0.39), add(picture, 0, 0.39)];
  container.addChild(burst);
  burst.once('removedFromStage', () => {
    for (const image of [glow, stamp, shadow]) removeTweens(image);
    burst.visible = false;
  });
  tween(glow).to({ alpha: 0.5 }, 10).to({ scale: 1.1, alpha: 0 }, 420);
  tween(shadow).to({ alpha: 1, scale: 1.2 }, 160).to({ alpha: 0.5, scale: 1 }, 130).to({ alpha: 0 }, 750);
  tween(stamp)
    .to({ scale: 1.2 }, 160)
    .to({ scale: 1 }, 130)
    .wait(750)
    .to({ y: -21 }, 210)
    .to({ y: -68, alpha: 0 }, 460)
    .call(() => burst.removeFromParent());
}

/** A gain such as "+120" swells, rests, and rises as it fades. The label stands at its `y`, and is hidden otherwise. */
export function gainPop(scope: Scope, label: Label, text: Wording): void {
  const y = rests.get(label) ?? label.y;
  rests.set(label, y);
  removeTweens(label);
  Object.assign(label, { textFlow: richOf(text), visible: true, alpha: 1, y });
  label.scale.set(1);
  scope
    .tween(label)
    .to({ scale: 1.3 }, 170)
    .to({ scale: 1 }, 80)
    .wait(580)
    .to({ alpha: 0, y: y - 15 }, 630)
    .set({ visible: false });
}

const readLine = ({ pieces }: TextLine) => pieces.map(({ text }) => text).join('');

/** Writes a text out letter by letter, without its markup. The function that it returns shows the rest at once. */
export function typeOut(scope: Scope, label: Label, text: Wording): () => void {
  typing.get(label)?.();
  label.textFlow = richOf(text);
  const whole = label.text;
  let shown = 0;
  const show = (count: number) => {
    shown = count;
    label.text = whole;
    // Each letter comes on the line on which it stays.
    const letters = [...label.lines.map(readLine).join('\n')];
    if (count < letters.length) {
      label.text = letters.slice(0, count).join('');
      return;
    }
    stop();
    typing.delete(label);
  };
  const stop = scope.every(LETTER_TIME, () => show(shown + 1));
  typing.set(label, stop);
  show(1);
  return () => {
    if (typing.get(label) === stop) show(Infinity);
  };
}
