/*
 * Draws the meridian page from the model and runs its one action, which lights the next point or
 * breaks through the stage. A press goes through #upgrade, which sends the request and, on a good
 * answer, plays the burst on the new point and perhaps the longer show. The flag #isBreaking greys
 * the button meanwhile; it is changed through #setBreaking, which also asks for a redraw. Whoever
 * ends the action, #upgrade or the end of the show, must reset the flag.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { step } from '@/common/growth/step';
import { ItemUtils } from '@/common/ItemUtils';
import { playKeyframes } from '@/engine/motion/playKeyframes';
import { Palette } from '@/engine/Palette';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { attributeRows } from '@/framework/helpers/attributes';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BREAK_SHOW, FLIP_AT } from './breakShow';
import { POINTS, QijingbamaiConfig } from './QijingbamaiConfig';
import type { QijingbamaiModel } from './QijingbamaiModel';
import type { QjbmTextData } from './QjbmTextItem';

const TEXTS = {
  raise: 14,
  held: 9093,
  breaks: 10105,
  top: 10125,
  total: 10138,
  cost: 10139,
  full: 10140,
  stage: 10141,
  next: 10142,
};
const HELD_COLOUR = 0x38322e;
const LINES = 4;
const LIT = 'fban_mc_ss1';
const DUE = 'qjbm_look';
const GATHER = 'qjbm_xishou';
const ON_FIGURE = { x: 123, y: -38, scale: 1.5 };
/** The show ends after so long also when its last clip can't be loaded. */
const LONGEST_FLIP = 3000;

/** The eight points of the current stage, what all meridians give, and the next step. */
export class QijingbamaiView extends skinned(BaseView<QijingbamaiModel>, 'QijingbamaiSkin') {
  /** From the request of a break-through until its show has ended. */
  #isBreaking = false;

  override refresh(): void {
    const { id = 0, pos, nextAtt, isBreakDue } = this.model;
    // Eight lit points count as complete only while a break-through is due or nothing follows;
    // otherwise the page moves on to the next stage.
    const isComplete = pos >= POINTS.length && (isBreakDue || !nextAtt);
    // With pos 3 the index is 3, the fourth point. With pos 8 it is 7 on a complete stage, but 8 %
    // 8 = 0 when the next stage is on show.
    const point = isComplete ? POINTS.length - 1 : pos % POINTS.length;
    // The model still holds the old stage here: with id 2, pos 8 and the way open, the page reads
    // 3.
    const stage = pos >= POINTS.length && !isComplete ? Number(id) + 1 : id;
    this.#drawPoints(point, isComplete);
    if (isBreakDue) this.clip(this.effGp, DUE, ON_FIGURE);
    else App.MCUtils.removeEffect(this.effGp, DUE);
    this.lvDesLb.text = `${QijingbamaiConfig.getInitList('posName')[point] ?? ''}•`;
    this.lvLb.textFlow = trRich(TEXTS.stage, stage);
    // Gains are matched to the totals by attribute id. An attribute that the next step leaves
    // alone gets 0, which its cell shows as blank.
    this.totalList.items = attributeRows(this.model.initAttribute()).map(
      ({ k, v }): QjbmTextData => ({
        text: trRich(TEXTS.total, AvatarConfig.getAttrNameById(k), v),
        addNum: nextAtt?.[k] ?? 0,
      }),
    );
    // Gains beyond the fourth are left out of the text.
    const gains = attributeRows(nextAtt)
      .slice(0, LINES)
      .map(({ k, v }) => `${AvatarConfig.getAttrNameById(k)}+${v}`);
    this.desLb.text = gains.join('    ');
    this.panel.show({
      step: this.model.step,
      heading: TEXTS.next,
      costText: ({ k, v, held }) =>
        joinRich(
          [trRich(TEXTS.cost, `${ItemConfig.getItemName(k)}*${v}`), trRich(TEXTS.held, HELD_COLOUR, held)],
          '　',
        ),
      button: {
        label: isBreakDue ? tr(TEXTS.breaks).slice(0, 2) : TEXTS.raise,
        isGray: this.#isBreaking,
        needs: step({}),
        run: () => void this.#upgrade(),
      },
      top: { text: TEXTS.full, button: TEXTS.top },
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_qijingbamai');
    // Each part named in BREAK_SHOW must exist on this view, since the keyframes are played on it
    // too.
    for (const [part] of BREAK_SHOW) growFromMiddle(this[part]);
  }

  /** The points before the chosen one are lit, and so are the lines that leave them. */
  #drawPoints(chosen: number, isComplete: boolean): void {
    const shape = this.pointsShape.clear();
    const colourOf = (isLit: boolean) => (isLit ? Palette.gold : Palette.inkLight);
    POINTS.forEach(({ x, y }, index) => {
      // A line is drawn before both circles that it joins, so they cover its ends.
      const next = POINTS[index + 1];
      if (next)
        shape.poly([x, y, next.x, next.y], false).stroke({ width: 6, color: colourOf(index < chosen) });
      // On a complete stage chosen is 7, and index < 7 alone would leave the last circle unlit.
      shape
        .circle(x, y, 16)
        .fill(colourOf(isComplete || index < chosen))
        .stroke({ width: 3, color: Palette.cream });
    });
    Object.assign(this.selectGp, POINTS[chosen]);
  }

  /** The server is asked also when too little is held. */
  async #upgrade(): Promise<void> {
    const { short } = this.model.step;
    if (short) ItemUtils.showTips(short.k);
    // Read before the request goes out, because the reply can end the state that isBreakDue
    // describes.
    this.#setBreaking(this.model.isBreakDue);
    if (await this.answerTo(this.applyFunc(ProtoType.MERIDIANS_UPGRADE_REQ))) this.#celebrate();
    // Else the show that the reply has begun gives the button back.
    if (!this.tupoEffGp.visible) this.#setBreaking(false);
  }

  #celebrate(): void {
    // pos counts lit points, so the newest has index pos - 1; at pos 0 there is none and no burst
    // is played.
    const point = POINTS[this.model.pos - 1];
    App.MCUtils.removeEffect(this.pointGp, LIT);
    if (point) this.clip(this.pointGp, LIT, { ...point, centred: true, scale: 0.5, playNum: 1 });
    // Tells a break-through from the lighting of the eighth point, after which the break is still
    // due.
    if (this.model.isAtBreak && !this.model.isBreakDue) void this.#showBreak();
  }

  async #showBreak(): Promise<void> {
    const end = () => {
      cancel();
      this.tupoEffGp.visible = false;
      this.#setBreaking(false);
    };
    // Whichever comes first ends the show, this timer at 2670 + 3000 = 5670 or the last clip; end
    // then cancels the timer.
    const cancel = this.after(FLIP_AT + LONGEST_FLIP, end);
    // Must happen before the first await: #upgrade looks at this flag as soon as #celebrate
    // returns, to learn whether a show has begun.
    this.tupoEffGp.visible = true;
    this.clip(this.tupoEffGp, GATHER, ON_FIGURE);
    this.scope.play(playKeyframes(this, BREAK_SHOW));
    await this.wait(FLIP_AT);
    App.MCUtils.removeEffect(this.tupoEffGp, GATHER);
    this.clip(this.tupoEffGp, 'qjbm_fanzhuan', { ...ON_FIGURE, playNum: 1, callBack: end });
    this.clip(this.baoEffGp, 'qjbm_bao', { x: -100, y: 0, scale: 2, playNum: 1 });
  }

  #setBreaking(isBreaking: boolean): void {
    this.#isBreaking = isBreaking;
    this.refreshSoon();
  }
}
