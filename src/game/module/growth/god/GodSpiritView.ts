/*
 * Runs three tabs over the pieces of the chosen deity: activation, levels and stars. Each refresh
 * settles the selected piece, marks the tabs, draws the diagram and fills the panel for the
 * current tab. Whether something can be done comes from the model's steps, and the panel's buttons
 * send the requests. The selected piece and the tab are the page's own state, and the piece is
 * dropped when the deity changes.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { setShown } from '@/common/display/setShown';
import { attrLines } from '@/common/growth/attrLines';
import { celebrateStep } from '@/common/growth/celebrateStep';
import type { PageTabData } from '@/common/growth/PageTab';
import type { SlotData } from '@/common/growth/SlotIcon';
import type { Step } from '@/common/growth/step';
import { step } from '@/common/growth/step';
import { helps } from '@/common/shortage';
import type { Rich } from '@/engine/text/Rich';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { addAttr, attributeRows } from '@/framework/helpers/attributes';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { GodConfig } from './GodConfig';
import { GodPage } from './GodPage';
import type { GodStarData } from './GodSpiritStarItem';

/**
 * The order here is the order of the tabs on screen, and the Tab type is derived from these
 * entries.
 */
const TABS = [
  { tab: 'active', caption: 14781 },
  { tab: 'level', caption: 14782 },
  { tab: 'star', caption: 14783 },
] as const;
type Tab = (typeof TABS)[number]['tab'];

const NO_PIECE_ITEM = 14796;
const NOT_ACTIVE = '此神格尚未激活';

/** The line of one tier of a deity's set. */
function getActiveStr(count: number, attributes: string, isReached: boolean): Rich {
  // Reached and unreached tiers differ both in the frame and in the wording of each attribute
  // line, so the two numbers have to be switched together.
  return trRich(
    isReached ? 14792 : 14794,
    count,
    joinRich(attrLines(isReached ? 14793 : 14795, attributes), ' '),
  );
}

/** The pieces of a deity: activates them, and raises their levels and stars. */
export class GodSpiritView extends skinned(GodPage, 'GodSpiritViewSkin') {
  /** The piece whose level or star is shown; 0 until one is needed. */
  selectPos = 0;
  #tab: Tab = 'active';

  override refresh(): void {
    super.refresh();
    const { model, chosen: gid } = this;
    const pieces = GodConfig.piecesOf(gid).map(({ pieceid }) => toNumber(pieceid));
    // Takes the tab first and the piece second, so the same check finds the piece to select and
    // marks every tab, not just the open one.
    const isReady = (tab: Tab) => (id: number) => this.#stepOf(tab, id).ready;
    const isActivating = this.#tab === 'active';
    // Selects a piece only while none is selected: the first that is ready, else the first of all.
    // If only piece 4 of 6 can be raised, 4 is chosen, and it stays chosen after it has been
    // raised.
    if (!isActivating) this.selectPos ||= pieces.find(isReady(this.#tab)) ?? pieces[0] ?? 0;
    this.tabList.items = TABS.map(
      (row): PageTabData => ({
        ...row,
        isSelected: row.tab === this.#tab,
        isLocked: false,
        isRed: pieces.some(isReady(row.tab)),
      }),
    );
    // The activation tab concerns the whole set, so no piece is shown as selected there.
    this.diagram.show((id) => this.#slot(id), isActivating ? undefined : this.selectPos);
    this.powerLb.text = `神格战力 ${model.getSpiritPower(gid)}`;
    // Without a piece id this is the lowest level of all pieces, which is what the mastery goes
    // by.
    this.masterLb.text = `${GodConfig.getMasterCfg(gid, model.getPieceLv(gid))?.masterlv ?? 0}级`;
    setShown(this.suitLb, isActivating);
    setShown(this.starList, this.#tab === 'star');
    if (isActivating) this.#showActivation(pieces);
    else if (this.#tab === 'level') this.#showLevel();
    else this.#showStar();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.masterBtn, () => App.ViewManager.open(ViewConst.GodLvView, this.chosen));
    this.listen(this.diagram, 'pick', (position: number) => this.#pick(position));
    this.listen(this.tabList, 'itemtap', ({ item }: ItemTap<{ tab: Tab }>) => {
      // The selected piece is kept, so going from levels to stars shows the same piece.
      this.#tab = item.tab;
      this.refresh();
    });
  }

  protected override thingChanged(): void {
    // A piece belongs to one deity, so the selection is cleared and the next refresh that needs
    // one picks it anew.
    this.selectPos = 0;
  }

  protected override get shown(): string {
    // Puts all that the page is showing into one string, such as "2,4,level", which differs as
    // soon as the deity, the piece or the tab does.
    return [this.chosen, this.selectPos, this.#tab].join();
  }

  protected override isRed(gid: number): boolean {
    // On this page the strip glows and ranks by what can be done with pieces, not with the deity
    // itself.
    return this.model.getSpiritRed(gid);
  }

  #pick(position: number): void {
    // On the activation tab a tap only offers the item of a missing piece, and does nothing for an
    // active one. On the others it selects the piece.
    if (this.#tab === 'active') {
      if (!this.model.isActive(this.chosen, position)) offer(GodConfig.pieceItem(this.chosen, position));
    } else {
      this.selectPos = position;
      this.refresh();
    }
  }

  #stepOf(tab: Tab, id: number): Step {
    const { model, chosen: gid } = this;
    if (tab === 'active') return model.pieceActiveStep(gid, id);
    return tab === 'level' ? model.pieceLevelStep(gid, id) : model.pieceStarStep(gid, id);
  }

  #slot(id: number): SlotData {
    const { model, chosen: gid } = this;
    const isActive = model.isActive(gid, id);
    // The corner level appears only for active pieces, because the model reports the first level
    // for missing ones too.
    return {
      item: GodConfig.pieceItem(gid, id),
      isGray: !isActive,
      glows: this.#stepOf(this.#tab, id).ready,
      corner: isActive && this.#tab === 'level' ? trRich(749, model.getPieceLv(gid, id)) : undefined,
      stars: this.#tab === 'star' ? model.getPieceStar(gid, id) : 0,
    };
  }

  #showActivation(pieces: readonly number[]): void {
    const { model, chosen: gid } = this;
    const active = model.getActiveNum(gid);
    const tiers = GodConfig.suitOf(gid).map(({ count, attr }) => getActiveStr(count, attr, count <= active));
    this.suitLb.textFlow = joinRich(tiers);
    // Blocked with a message number as long as no piece can be activated, and at the top once all
    // are active.
    this.panel.show({
      step: step({ top: active >= pieces.length, blocked: !model.getSpiritActiveRed(gid) && NO_PIECE_ITEM }),
      heading: `已激活 ${active}/${pieces.length}　套装战力 ${model.getSpiritActivePower(gid)}`,
      button: {
        label: 14784,
        glows: model.getSpiritActiveRed(gid),
        // The request names only the deity, not a piece.
        run: () => this.applyFunc(ProtoType.GOD_ACT_PIECE_REQ, gid),
      },
      top: { text: '神格齐聚' },
    });
  }

  #showLevel(): void {
    const { model, chosen: gid, selectPos: id } = this;
    const level = model.getPieceLv(gid, id);
    const next = model.pieceLevelStep(gid, id);
    const isGray = !model.isActive(gid, id);
    // The twin button concerns all pieces: it is affordable as soon as any piece of the deity can
    // be raised, yet it stays blocked while the selected one isn't active.
    const any = step({ affordable: model.getSpiritLvRed(gid), blocked: next.blocked });
    this.panel.show({
      step: next,
      heading: this.#heading(`${level}级　等级总战力 ${model.getSpiritLvPower(gid)}`),
      now: GodConfig.pieceLv.get(level)?.attr,
      next: GodConfig.pieceLv.get(level + 1)?.attr,
      button: {
        label: 14787,
        glows: next.ready,
        isGray,
        run: () => celebrateStep(this, this.applyFunc(ProtoType.GOD_PIECE_LV_UP_REQ, gid, id)),
      },
      twin: {
        label: 14788,
        isGray,
        needs: any,
        glows: any.ready,
        short: () => offer(GodConfig.pieceLvId),
        run: () => celebrateStep(this, this.applyFunc(ProtoType.GOD_PIECE_ONE_UP_REQ, gid)),
      },
      top: { text: 745 },
    });
  }

  #showStar(): void {
    const { model, chosen: gid, selectPos: id } = this;
    const star = model.getPieceStar(gid, id);
    const next = model.pieceStarStep(gid, id);
    const now = GodConfig.getPieceStarAttr(gid, id, star);
    // The next star's attributes less the current ones: 100 at the next star and 60 now leave 40
    // to be added.
    const added = addAttr(GodConfig.getPieceStarAttr(gid, id, star + 1), now, -1);
    // This maps each attribute to the star that first gives it. With firsts of 1, 2 and 4, a piece
    // at star 1 shows the first attribute's value and names stars 2 and 4 for the others.
    this.starList.items = attributeRows(GodConfig.getPieceStarAttrUnlock(gid, id))
      .sort((a, b) => a.v - b.v)
      .map(
        ({ k, v: first }): GodStarData => ({
          attrId: k,
          value: now[k] ?? 0,
          add: next.top ? undefined : added[k],
          star: first > star ? first : undefined,
        }),
      );
    this.panel.show({
      step: next,
      heading: this.#heading(`${star}星　星级总战力 ${model.getSpiritStarPower(gid)}`),
      button: {
        label: 14791,
        glows: next.ready,
        isGray: !model.isActive(gid, id),
        run: () => celebrateStep(this, this.applyFunc(ProtoType.GOD_PIECE_STAR_UP_REQ, gid, id)),
      },
      top: { text: 713 },
    });
  }

  /** The selected piece by its name, with how far it has come. */
  #heading(progress: string): string {
    const { model, chosen: gid, selectPos: id } = this;
    const name = ItemConfig.getItemName(GodConfig.pieceItem(gid, id));
    // A piece that isn't active shows a notice in place of its progress, which would otherwise
    // read as its first level.
    return `${name}　${model.isActive(gid, id) ? progress : NOT_ACTIVE}`;
  }
}

/** Names an item as missing, and shows where to get it. */
function offer(itemId: number): void {
  helps()({ k: itemId, v: 1 });
}
