/*
 * Shows one disciple in full and, if he is a candidate, lets the player take him in or turn him
 * away. `open` settles the figure and the buttons, `refresh` fills in the texts, and both
 * decisions send the same request, with true or false at its end.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { setShown } from '@/common/display/setShown';
import { FigureClip } from '@/common/figure/FigureClip';
import { say } from '@/common/growth/wording';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { toNumber, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { askAndClose } from '../clanScreens';
import type { AnyDisciple } from '../DiscipleVo';
import { DiscipleScreen } from './DiscipleScreen';
import { attributeLines, HERO_PLACE, talentLines } from './discipleLines';

const NO_TALENTS = 1419;
const FULL = 1431;
const TURN_AWAY = 1426;
const BETWEEN = ' '.repeat(16);

/** A candidate, to be taken in or turned away; or the preview of a template. */
export class DiscipleGetSureView extends skinned(DiscipleScreen, 'DiscipleGetSureViewSkin') {
  /**
   * Made once with the view; `open` only changes the model it shows.
   */
  readonly #figure = this.heroStage.figureGp.addChild(Object.assign(new FigureClip(), HERO_PLACE));

  override open(disciple: AnyDisciple, isPreview = false): void {
    super.open(disciple);
    const { template } = this.disciple;
    if (template) this.#figure.show(template.model);
    setShown(this.decideGp, !isPreview);
    setShown(this.closeBtn, isPreview);
  }

  override refresh(): void {
    const { disciple } = this;
    this.icon.data = { discipleVo: disciple, isShowType: true, isHideName: true };
    this.nameLb.text = disciple.getName();
    this.gradeImg.source = disciple.qualityRow?.icon ?? '';
    this.attrLb.textFlow = joinRich(attributeLines(disciple), BETWEEN);
    this.skillNameLb.text = disciple.getSkillName();
    this.skillLb.textFlow = disciple.getSkillDesc();
    this.attackLb.textFlow = formatTextFlow(disciple.template?.attackdesc);
    // Without talents `talentLines` gives undefined, and the id of a fixed text stands in.
    say(this.talentLb, talentLines(disciple) ?? NO_TALENTS);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // Both buttons send no request, so a candidate left this way still waits for a decision.
    for (const button of [this.thinkBtn, this.closeBtn]) this.tap(button, () => this.closeSelf());
    this.tap(this.skillBtn, () => App.ViewManager.open(ViewConst.DiscipleAwakeSkillView, this.disciple));
    this.tap(this.takeBtn, () => this.#take());
    this.tap(this.refuseBtn, () => this.#turnAway());
  }

  /** One whose template the clan has already takes no place. */
  #take(): void {
    const { disciple } = this;
    const { disciples, levelRow } = this.model.clan;
    const isNew = !disciples.some(({ tid }) => tid === disciple.tid);
    // With 20 disciples and a `pupilnum` of 20, a candidate with a new `tid` is refused with a
    // toast, while one whose `tid` is there already goes through.
    if (isNew && disciples.length >= toNumber(levelRow?.pupilnum)) toast(FULL);
    else askAndClose(this, ProtoType.CLAN_ISTAKE_REQ, disciple, true);
  }

  async #turnAway(): Promise<void> {
    // Held before the question is asked, so the answer goes to the disciple it was about.
    const { disciple } = this;
    const { k, v } = toPair(disciple.qualityRow?.firereward);
    if (await confirm({ contStr: trRich(TURN_AWAY, `${ItemConfig.getItemName(k)}*${v}`) }))
      askAndClose(this, ProtoType.CLAN_ISTAKE_REQ, disciple, false);
  }
}
