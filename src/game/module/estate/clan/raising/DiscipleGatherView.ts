/*
 * Spends items to gather aura for a disciple, with one request for a tap or a chain that goes on
 * by itself. Each request first keeps a copy of him, and the reply is measured against that copy
 * to show the gain and to celebrate a new level. In a chain, a reply or a push plans the next
 * request after a pause. That request passes the same checks as a tap, so the chain ends at the
 * top or when the cost can't be paid.
 */
import { setShown } from '@/common/display/setShown';
import { heroPlace } from '@/common/growth/heroPlace';
import { ItemUtils } from '@/common/ItemUtils';
import { setList } from '@/common/list/setList';
import { openHelp } from '@/common/popup/help/openHelp';
import { canPay, helps } from '@/common/shortage';
import { removeTweens } from '@/engine/motion/tween';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import type { AttributeMap } from '@/framework/helpers/attributes';
import { type ItemPair, toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { ClanConfig } from '../ClanConfig';
import { GATHER_KINDS } from '../ClanConst';
import { SHORT_OF } from '../clanScreens';
import type { AnyDisciple, DiscipleVo } from '../DiscipleVo';
import { DiscipleScreen } from '../disciples/DiscipleScreen';
import { showBar } from '../showBar';
import { showGlow } from '../showGlow';
import { auraGained, auraRate } from './aura';
import type { GatherKind } from './GatherKindItem';

const HELP = [12237, 12238] as const;
const PROGRESS = 12236;
const FULL = 1619;
const RATE = 12242;
const ATTRIBUTE = 12240;
const AT_TOP = 12246;
const GAIN = 12407;
const AUTO = 12409;
const STOP = 12410;

/** Gathers aura for a disciple, once or again and again. */
export class DiscipleGatherView extends skinned(DiscipleScreen, 'DiscipleGatherViewSkin') {
  #kind = 1;
  #isAuto = false;
  #cancelStep: (() => void) | undefined;
  /** The disciple as he was at the last request. */
  #before: DiscipleVo | undefined;

  override open(disciple: AnyDisciple): void {
    super.open(disciple);
    // What is still on its way for another one is no gain of his.
    this.#before = undefined;
    heroPlace(this).addChild(this.overHeroGp);
    // The group now hangs under the hero place, so its removal from there is registered too.
    this.own(() => this.overHeroGp.removeFromParent());
    this.clip(this.effectGp, 'zmgb_mc_juling', { blendMode: 'add' });
    // The first kind that can be paid for, in the order of GATHER_KINDS, is chosen; kind 1 when
    // none can.
    this.#kind =
      GATHER_KINDS.find((kind) => ItemUtils.isItemEnough(ClanConfig.getGatherKind(kind).cost)) ?? 1;
    this.#isAuto = false;
  }

  override refresh(): void {
    const { disciple } = this;
    const { score, jllv, lq, auraRow } = disciple;
    const limit = toNumber(auraRow?.limit);
    // A limit below 1 marks the last level. The bar then gets 1 of 1 and stands full, and the
    // rate, the arrow and the next values are left out.
    const isTop = limit < 1;
    const lines = (values: AttributeMap) =>
      joinRich(
        ClanConfig.attrList.map((id) => trRich(ATTRIBUTE, ClanConfig.getDiscpleAttrName(id), values[id])),
      );
    this.scoreLb.text = score;
    this.lvImg.source = `zm_fonts_${jllv}j_png`;
    showBar(this.bar, isTop ? 1 : lq, isTop ? 1 : limit, trRich(isTop ? FULL : PROGRESS, lq, limit));
    this.rateLb.textFlow = isTop ? '' : trRich(RATE, auraRate(auraRow?.aurasection, lq));
    this.nowLb.textFlow = lines(disciple.getGatherAttr());
    this.nextLb.textFlow = lines(disciple.getGatherAttr(true));
    for (const part of [this.arrowLb, this.nextLb]) setShown(part, !isTop);
    setList(
      this.kindList,
      GATHER_KINDS.map(
        (kind): GatherKind => ({
          kind,
          isChosen: kind === this.#kind,
          choose: () => this.#unlessAuto(() => this.#choose(kind)),
        }),
      ),
    );
    this.autoBtn.textId = this.#isAuto ? STOP : AUTO;
    for (const button of [this.gatherBtn, this.autoBtn]) {
      button.setUsable(!isTop);
      showGlow(this, button, fatxan_mc_txtx, this.model.isGather(disciple, this.#cost));
    }
  }

  override updateByModel(_model: BaseModel, messageId: unknown): void {
    this.refreshSoon();
    if (messageId === ProtoType.CLAN_JULING_RES) this.#showGain();
    if (messageId === ProtoType.CLAN_JULING_RES || messageId === ProtoType.CLAN_PUSH) this.#planStep();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.helpBtn, () => this.#unlessAuto(() => openHelp(...HELP)));
    this.tap(this.gatherBtn, () => this.#unlessAuto(() => this.#gather(false)));
    this.tap(this.autoBtn, () => this.#unlessAuto(() => this.#gather(true)));
  }

  get #cost(): ItemPair {
    return ClanConfig.getGatherKind(this.#kind).cost;
  }

  /** While it gathers by itself, any tap only stops that. */
  #unlessAuto(act: () => void): void {
    if (this.#isAuto) this.#setAuto(false);
    else act();
  }

  #setAuto(isAuto: boolean): void {
    this.#isAuto = isAuto;
    // Drops a step that is still waiting, so a stop during the pause sends nothing more.
    this.#cancelStep?.();
    this.autoBtn.textId = isAuto ? STOP : AUTO;
  }

  #choose(kind: number): void {
    this.#kind = kind;
    this.refresh();
  }

  #gather(goesOn: boolean): void {
    const { disciple } = this;
    // The chain is switched off before the checks, and #send alone switches it on again. At the
    // top, or without the means to pay, it therefore stays off and the button offers to start it
    // once more.
    this.#setAuto(false);
    if (!this.model.isGather(disciple)) toast(AT_TOP);
    else if (canPay(this.#cost, helps(SHORT_OF))) this.#send(disciple, goesOn);
  }

  #send(disciple: DiscipleVo, goesOn: boolean): void {
    this.#setAuto(goesOn);
    // Taken before the request leaves, so that level and aura from before the reply are there to
    // compare with.
    this.#before = disciple.copy();
    void this.applyFunc(ProtoType.CLAN_JULING_REQ, disciple.uid, this.#kind);
  }

  #planStep(): void {
    // A reply and a push may both arrive for one request. Each plans anew and drops the former
    // plan, so one step waits at a time and requests don't double.
    this.#cancelStep?.();
    // The step calls #gather directly. Through #unlessAuto it would count as a tap and stop the
    // chain.
    if (this.#isAuto)
      this.#cancelStep = this.after(ClanConfig.getInitNumber('gantherTime'), () => this.#gather(true));
  }

  #showGain(): void {
    const { disciple, gainLb } = this;
    // Nothing was asked for since the screen was opened for him, so there is nothing to compare
    // with.
    if (!this.#before) return;
    const gain = auraGained(this.#before, disciple);
    // The reply was about the disciple whom the player has left.
    if (!gain) return;
    gainLb.textFlow = trRich(GAIN, gain);
    // Without this, the tween of an earlier gain could run to its end and hide the new text too
    // soon.
    removeTweens(gainLb);
    this.tween(gainLb)
      .set({ visible: true, y: 415, alpha: 1 })
      .to({ y: 365, alpha: 0 }, 1000)
      .set({ visible: false });
    // This has to come before the copy is replaced below, or the levels would be equal each time.
    if (disciple.jllv !== this.#before.jllv) this.#celebrate();
    // Another kind may have been asked for meanwhile; what it gives is counted from here.
    this.#before = disciple.copy();
  }

  #celebrate(): void {
    const { wordGp, echoGp } = this;
    const start = { visible: true, scale: 0.57, y: 0 };
    removeTweens(wordGp, echoGp);
    this.tween(wordGp)
      .set({ ...start, alpha: 1 })
      .to({ scale: 1.2 }, 130)
      .to({ scale: 1 }, 80)
      .to({ y: -28 }, 540)
      .to({ y: -50, alpha: 0 }, 420)
      .call(() => {
        // The word takes 1170 in all (130 + 80 + 540 + 420) and the echo 750, so both have
        // finished when they are hidden here.
        wordGp.visible = echoGp.visible = false;
      });
    this.tween(echoGp)
      .set({ ...start, alpha: 0 })
      .to({ scale: 1.2, alpha: 1 }, 130)
      .to({ scale: 1, alpha: 0.87 }, 80)
      .to({ y: -28, alpha: 0 }, 540);
    // Takes away the effect of an earlier level before the next one plays, once.
    App.DBUtils.removeEffect(this.effectGp2, 'yi_db_sxcg001');
    this.skeleton(this.effectGp2, 'yi_db_sxcg001', { playNum: 1 });
  }
}
