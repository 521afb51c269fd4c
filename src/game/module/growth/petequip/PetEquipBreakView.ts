/*
 * Shows a worn piece at its present break level beside the next one, and plays out an attempt to
 * raise it. Each time a piece is shown, the page is filled from the model and the tables, and the
 * button is given the attempt to run. An attempt waits for the answer, reads the outcome from the
 * suit's count of failures, and plays a flight that leads to either the failure or the success.
 * One scope holds what plays, so starting it anew also puts the parts back at rest.
 */
import { costText } from '@/common/growth/costText';
import { say } from '@/common/growth/wording';
import { says } from '@/common/shortage';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { accAdd, accMul } from '@/framework/helpers/decimals';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { Scope } from '@/framework/view/Scope';
import { PetEquipConfig } from './PetEquipConfig';
import type { Worn } from './PetEquipModel';
import { PiecePage } from './PiecePage';
import { AT_TOP, attrCells, FULL, POWER, pieceName, pieceSlot } from './pieceLooks';

const BREAK = 10834;
const CHANCE = 10835;
const BONUS = 10866;
const COPIES = 10867;
const NOW = 10868;
const NEXT = 10869;
const SHORT = 1636;

/**
 * The type parameter keeps the part's name as a literal type, and `as const` keeps the row a
 * tuple.
 */
const fadeOut = <Part extends string>(part: Part) => [part, { alpha: 1 }, 160, [250, { alpha: 0 }]] as const;
const fadeIn = <Part extends string>(part: Part) => [part, { alpha: 0 }, 160, [250, { alpha: 1 }]] as const;

/** The piece swells with its shine, the word rises, and the copy's place fills again. */
const SUCCESS = [
  ['imgEq', { scale: 1, alpha: 1 }, [160, { scale: 1.2 }], [500, { scale: 1 }]],
  [
    'imgEq1',
    { visible: true, alpha: 0, scale: 1 },
    [160, { alpha: 0.5, scale: 1.35 }],
    [500, { alpha: 0.3, scale: 1 }],
    [540, { alpha: 0 }],
    [0, { visible: false }],
  ],
  [
    'imgSuc',
    { visible: true, alpha: 1, y: 166, scale: 0.4 },
    [160, { scale: 1.2 }],
    [500, { scale: 1 }],
    [540, { y: 155 }],
    [540, { y: 130, alpha: 0 }],
    [0, { visible: false }],
  ],
  ['iconImg', { alpha: 0 }, 1900, [250, { alpha: 1 }]],
] as const satisfies KeyframeRow[];

const FLIGHT = 'peFlyAct';
const FAILURE = 'peLoseAct';
const SHINE = 'peSucAct';
const RESULT_PLACE = { x: -240, y: -300, playNum: 1 };

/** Tries to raise the break level of a red piece with copies of it. Each failure makes the next try likelier. */
export class PetEquipBreakView extends skinned(PiecePage, 'PetEquipBreakSkin') {
  /** What tells how an attempt ended, until the next one or another piece takes its place. */
  readonly #result = new Scope();

  protected override showPiece(worn: Worn): void {
    const { tid, brLv, pos } = worn;
    const { icon = '', icon2 = '' } = PetEquipConfig.getEquip(tid) ?? {};
    const attempt = this.model.breakStep(worn);
    // A row holds what reaching its level takes, so a piece at level 2 reads row 3. At the top
    // there is no next level, and its own row stands in.
    const { probability, failure } = PetEquipConfig.getBreak(attempt.top ? brLv : brLv + 1, pos) ?? {};
    const failures = this.model.suit(this.suit).cs[pos] ?? 0;
    const lines = (level: number) => attrCells(PetEquipConfig.getBreakAttrList(level, pos, tid), Math.ceil);
    // The table holds a fraction: 0.07 * 100 gives 7.000000000000001, which rounding turns into 7.
    const bonus = (level: number) =>
      trRich(BONUS, Math.round(toNumber(PetEquipConfig.getBreak(level, pos)?.percentage) * 100));
    this.imgEq.source = icon2;
    this.imgEq1.source = icon2;
    this.iconImg.source = icon;
    // The slot gives just the frame, as `iconImg` draws the picture and can fade on its own.
    this.equip1.data = { ...pieceSlot(tid), icon: '' };
    this.powLb.textFlow = trRich(POWER, this.model.getBreakEquipPower(worn));
    // With a chance of 20, 5 for each failure and 3 failures so far, this shows 35.
    this.sucLb.textFlow = trRich(CHANCE, accAdd(toNumber(probability), accMul(toNumber(failure), failures)));
    // Without a cost `copies` is undefined, and so is what both labels are given.
    const [copies] = attempt.cost;
    say(this.lbNum, copies && costText(copies));
    say(this.lbCost, copies && trRich(COPIES, copies.v));
    say(this.curJpLb, bonus(brLv));
    say(this.nextJpLb, attempt.top ? FULL : bonus(brLv + 1));
    this.nameLb.textFlow = new Rich(`${pieceName(tid)}${brLv ? `+${brLv}` : ''}`);
    this.columns.show({
      titles: [NOW, NEXT],
      now: lines(brLv),
      next: attempt.top ? trRich(FULL) : lines(brLv + 1),
    });
    this.doBtn.show(attempt, {
      label: attempt.top ? AT_TOP : BREAK,
      short: says(SHORT),
      // `failure` isn't sent; it goes along for the message that the controller shows after a
      // failed try.
      run: () => this.#attempt(failure),
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.equip1, () => {
      const worn = this.model.worn(this.suit, this.chosen);
      // Opened as neither shared nor worn, so the details hide their buttons and the suit of 1
      // goes unused.
      if (worn)
        App.ViewManager.open(
          ViewConst.PetEquipDetail,
          { ...worn, pw: this.model.getBreakEquipPower(worn) },
          false,
          1,
          false,
        );
    });
  }

  protected override thingChanged(): void {
    this.#result.begin();
  }

  async #attempt(failure: Numeric | undefined): Promise<void> {
    const request = this.applyFunc(ProtoType.PETEQUIP_UPBREAK_REQ, this.suit, this.chosen, failure);
    if (!(await this.answerTo(request))) return;
    // A count left at this position means the try failed, the same test that the controller makes.
    // It is taken before the flight, whose end comes later.
    const hasFailed = Boolean(this.model.suit(this.suit).cs[this.chosen]);
    this.#result.begin();
    this.#result.own(() => this.#clear());
    // Closing the view has to end the result too, or its clips and half-faded parts would outlast
    // it.
    this.own(() => this.#result.begin());
    this.#result.play(playKeyframes(this, [fadeOut('iconImg')]));
    this.clip(this.flyEff, FLIGHT, {
      x: -350,
      y: -190,
      playNum: 1,
      callBack: () => (hasFailed ? this.#fail() : this.#succeed()),
    });
  }

  /**
   * The copy's picture has already faded out in #attempt, so both pictures come back together once
   * the clip ends.
   */
  #fail(): void {
    this.#result.play(playKeyframes(this, [fadeOut('imgEq')]));
    const callBack = () => this.#result.play(playKeyframes(this, [fadeIn('imgEq'), fadeIn('iconImg')]));
    this.clip(this.resultEff, FAILURE, { ...RESULT_PLACE, callBack });
  }

  #succeed(): void {
    this.#result.play(playKeyframes(this, SUCCESS));
    this.clip(this.resultEff, SHINE, RESULT_PLACE);
  }

  /**
   * It can run at any point of either outcome, so it removes the clips of both. The places and
   * sizes of `imgEq1` and `imgSuc` can stay as they are, because SUCCESS sets them again at its
   * start.
   */
  #clear(): void {
    App.MCUtils.removeEffect(this.flyEff, FLIGHT);
    for (const clip of [FAILURE, SHINE]) App.MCUtils.removeEffect(this.resultEff, clip);
    Object.assign(this.imgEq, { alpha: 1, scale: 1 });
    this.iconImg.alpha = 1;
    this.imgEq1.visible = this.imgSuc.visible = false;
  }
}
