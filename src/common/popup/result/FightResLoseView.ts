import { Palette } from '@/engine/Palette';
import { rich, type Words } from '@/engine/text/Rich';
import { Label } from '@/engine/ui/Label';
import { setShown } from '../../display/setShown';
import { say } from '../../growth/wording';
import { type FightResult, FightResultView } from './FightResultView';
import { resultLooks } from './looks';
import { resultSources } from './resultSources';

const CONFIRM = 312;

/** A line to tap, with its place from the middle of where the lines are. */
interface DefeatLine {
  str: Words;
  hor?: number;
  ver?: number;
  callBack?: () => void;
}

export interface FightDefeat extends FightResult {
  failStr?: Words;
  failBg?: string;
  /** What the player may do about it, in place of the usual advice. */
  failMore?: readonly DefeatLine[];
}

/** A lost fight, and what may help. `closeCB` comes whenever it closes. */
export class FightResLoseView extends FightResultView {
  #record: FightDefeat = {};

  override open(record: FightDefeat = {}): void {
    super.open(record);
    this.#record = record;
    const { failStr, failBg = 'jsjm_img_zdsb_png', failMore = [] } = record;
    this.showEnd(resultLooks.defeat, failBg);
    say(this.textLb, failStr);
    if (failMore.length) this.#showLines(failMore);
    else this.jumpGp.initData(() => this.closeSelf());
    this.countDown([this.okBtn, CONFIRM]);
  }

  override close(): void {
    super.close();
    this.#record.closeCB?.();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_result');
    this.tap(this.okBtn, () => this.leave());
  }

  protected override leave(): void {
    resultSources.comfort();
    super.leave();
  }

  #showLines(lines: readonly DefeatLine[]): void {
    for (const { str, hor = 0, ver = 0, callBack } of lines) {
      const label = Object.assign(new Label(), { size: 24, color: Palette.cream, textFlow: rich(str) });
      Object.assign(label, { horizontalCenter: hor, verticalCenter: ver });
      this.linesGp.addChild(label);
      this.tap(label, () => {
        callBack?.();
        this.closeSelf();
      });
    }
    setShown(this.linesGp, true);
  }
}
