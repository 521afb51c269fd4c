/*
 * Shows a match through one `Sight`, the chosen round and bout, which `#look` replaces as a whole.
 * The step buttons only send a request; the sight moves when `hear` gets the answer. `refresh`
 * draws the texts, the cards and the list, while `#showFight` draws the arena. `tick` keeps the
 * time, sets the arena going once late clips have come, and paces the blows.
 */
import { setShown } from '@/common/display/setShown';
import { setList } from '@/common/list/setList';
import { clipData } from '@/engine/motion/MovieClip';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { formatTextFlow } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { LegionDuelConfig } from '../LegionDuelConfig';
import { LegionDuelMatchStateType, LegionDuelMatchType } from '../LegionDuelConst';
import { DuelPage } from '../main/DuelPage';
import { runningPhase } from '../main/phaseLines';
import type { LegionDuelFightVo } from '../records';
import { peakTitle, roundTitle } from '../wordings';
import { FIGURE_CLIPS } from './figureNames';
import type { LegionDuelFigure } from './LegionDuelFigure';
import { Sight } from './Sight';
import { SIDES, stageArena } from './staging';

const WINS = 14316;
const UNIT_STAGE = 14317;
const LEADER_STAGE = 14318;
const BOUT = 14319;
const GAME = 14320;
const FIGHT_LEFT = 14321;
const REST_LEFT = 14322;
const OVER = 14323;
const BYE = 14342;

const WON = 'xmdj_fonts_sl_png';
const LOST = 'xmdj_fonts_sb_png';

const STEPS = ['roundLast', 'roundNext', 'boutLast', 'boutNext'] as const;

/** A match of the player's guild: the live one on the arena, and the fights of any round and bout in a list. */
export class LegionDuelFightPage extends skinned(DuelPage, 'LegionDuelFightPageSkin') {
  #sight!: Sight;
  #clips: readonly { settled: boolean }[] = [];
  /** The arena was last drawn before its clips had come. */
  #waitsForClips = false;

  /** Loads the clips of all figures, and returns what lets them go. */
  loadFigures(): () => void {
    // The returned function releases the very clips taken by this call, so a later load that
    // replaces `#clips` doesn't disturb it.
    const clips = FIGURE_CLIPS.map((name) => clipData.take(name));
    this.#clips = clips;
    return () => {
      for (const clip of clips) clipData.release(clip);
    };
  }

  override enter(): void {
    // `#sight` has no initial value, and both `refresh` and `tick` read it, so it is made before
    // anything else. Without arguments it is the live bout.
    this.#look();
    super.enter();
    this.#showFight(this.#sight.isLive);
  }

  override leave(): void {
    super.leave();
    // Called without an argument, `show` stops a figure's clip, hides it and forgets whom it
    // showed.
    for (const figure of this.#figures) figure.show();
  }

  override hear(messageId?: number, type?: number, round?: number, bout?: number): void {
    // Taken before `#look` can replace the sight, to tell afterwards whether the view has crossed
    // between the live match and another.
    const wasSame = this.#sight.isSame;
    const isNews = messageId === ProtoType.LEGIONDUEL_PUSH_ACTIVITY;
    // An answer moves the sight to the bout it names. News moves it to the live bout, but only if
    // the live match was in view, so a player who reads an earlier round stays there.
    if (messageId === ProtoType.LEGIONDUEL_DETAIL_RES) this.#look(type, round, bout);
    else if (isNews && wasSame) this.#look();
    this.refresh();
    if (isNews || wasSame !== this.#sight.isSame) this.#showFight(isNews || this.#sight.isLive);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const name of STEPS) {
      this.tap(this[`${name}Btn`], () => {
        // Looked up at the tap, so the request starts from the sight of that moment; where there
        // is no such step nothing is sent.
        const detail = this.#sight[name];
        if (detail) applyFunc(ProtoType.LEGIONDUEL_DETAIL_REQ, ...detail);
      });
    }
  }

  protected override refresh(): void {
    const sight = this.#sight;
    const { match, isOfLeaders, fights } = sight;
    const isBye = Boolean(match.isb);
    this.#showGuilds(match);
    this.roundLb.textFlow =
      sight.type === LegionDuelMatchType.peak ? peakTitle(match, isBye) : roundTitle(match.type, match.r);
    this.boutLb.textFlow = isBye
      ? trRich(BYE)
      : isOfLeaders
        ? trRich(LEADER_STAGE)
        : numbered(UNIT_STAGE, BOUT, sight.bout);
    // This line tells of the live match, while `boutLb` names the bout in view. With the leaders'
    // live games in view, the number is that of the records so far: three in `rvo` make game 3.
    if (!this.#runs) this.nowLb.textFlow = trRich(OVER);
    else if (sight.isNow && isOfLeaders)
      this.nowLb.textFlow = numbered(LEADER_STAGE, GAME, this.model.rvo.length);
    else this.nowLb.textFlow = numbered(UNIT_STAGE, BOUT, match.bout ?? 0);
    this.#showTime();
    setList(this.list, fights);
    for (const name of STEPS) this[`${name}Btn`].visible = sight[name] !== undefined;
  }

  protected override tick(): void {
    this.#showTime();
    // Clips that come late are noticed here, on the first tick after all of them have settled.
    if (this.#waitsForClips && this.#hasClips) this.#showFight(this.#sight.isLive);
    const left = this.model.getDuelTime();
    // Blows fall in the last second before each whole multiple of `attackTime`. If that is 4000,
    // 24,600 left gives a remainder of 600 and they strike; 27,500 gives 3,500 and they don't.
    if (this.#waitsForClips || !left || left % LegionDuelConfig.attackTime >= 1000) return;
    for (const figure of this.#figures) figure.attack();
  }

  /** Whether the player looks at a match that is still being fought. */
  get #runs(): boolean {
    const { isSame, match } = this.#sight;
    return isSame && !match.isb && match.st !== LegionDuelMatchStateType.end;
  }

  get #hasClips(): boolean {
    // Before any clips are taken the list is empty, and `every` is then true.
    return this.#clips.every(({ settled }) => settled);
  }

  /** Both sides of each place, the leaders first. */
  get #figures(): LegionDuelFigure[] {
    // The order must match the flattened result of `stageArena`, which `#showFight` assigns by
    // index: entry 5 is the right side of the third place and goes to `right2`.
    return [
      this.left0,
      this.right0,
      this.left1,
      this.right1,
      this.left2,
      this.right2,
      this.left3,
      this.right3,
    ];
  }

  #look(type?: number, round?: number, bout?: number): void {
    this.#sight = new Sight(this.model, type, round, bout);
    this.listScr.scrollY = 0;
  }

  /** With equal wins the right guild shows as the winner. */
  #showGuilds(match: LegionDuelFightVo): void {
    const [leftWins = 0, rightWins = 0] = SIDES.map((side) => match[side]?.num);
    const ahead = leftWins > rightWins ? 'left' : 'right';
    this.vsImg.visible = !match.isb;
    for (const side of SIDES) {
      const { flagId, legName: name, num = 0 } = match[side] ?? {};
      // At 0 to 0 neither side is marked; a single win on either side is enough to mark both.
      const mark = leftWins || rightWins ? (side === ahead ? WON : LOST) : '';
      this[`${side}Card`].visible = !match.isb;
      this[`${side}Card`].show({ flagId, name, lines: [trRich(WINS, num)], mark });
    }
  }

  #showTime(): void {
    // The time of the fight stands first, so it is shown if both have time left.
    const phases = [
      [FIGHT_LEFT, this.model.getDuelTime()],
      [REST_LEFT, this.model.getDuelRestTime()],
    ] as const;
    setShown(this.timeLb, this.#runs);
    this.timeLb.textFlow = (this.#runs && runningPhase(phases)) || trRich(OVER);
  }

  /** When the first loser has flown off, the arena is drawn again without any. */
  #showFight(isAnimated: boolean): void {
    const staged = stageArena(this.#sight, isAnimated).flatMap(({ left, right }) => [left, right]);
    // The callback draws without animation and so passes no callback on, which ends the chain
    // after one redraw.
    const onFlown = isAnimated ? () => this.#showFight(false) : undefined;
    this.#waitsForClips = !this.#hasClips;
    if (this.#waitsForClips) console.log('动画未加载完成');
    for (const [index, figure] of this.#figures.entries()) {
      figure.show(staged[index]);
      // Until the clips have come the figures are shown but don't act; `tick` then draws the arena
      // again.
      if (!this.#waitsForClips) figure.act(onFlown);
    }
  }
}

/** A stage's name, and after it a bout or game by its number. */
function numbered(stageId: number, countId: number, count: number): Rich {
  return formatTextFlow('{0}{1}', trRich(stageId), trRich(countId, NumberToChinese(count)));
}
