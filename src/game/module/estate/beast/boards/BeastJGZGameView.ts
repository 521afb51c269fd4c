/*
 * Draws one tactics board and raises the position that is selected on it. Opening stores the board
 * and selects its first place; a tap on a position moves the selection and refreshes. A refresh
 * derives the cells, the attribute texts and the cost from the board, the position and the model's
 * level. The refresh and the raise take the shortage from the same helper, so the grey button and
 * the toast follow one rule.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { heldCount } from '@/common/growth/costText';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { attributeRows, attrStrToMap } from '@/framework/helpers/attributes';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BeastConfig, BOARD_POSITIONS } from '../BeastConfig';
import type { BeastModel } from '../BeastModel';
import { BeastVo } from '../BeastVo';
import { levelText } from '../parts/beastTexts';
import type { BeastJGZGameItem } from './BeastJGZGameItem';

const TOO_FEW = 3186;
const ATTRIBUTES = 7069;
const COST = 7070;
const OWNED = 7071;
const HELP = 7072;
const LAST_BEAST = 7073;

/** Where the attributes of now stand beside those of the next level. */
const ASIDE = -150;

/** A tactics board: raises one position at a time, for spare copies of the beast that stands there. */
export class BeastJGZGameView extends skinned(BaseView<BeastModel>, 'BeastJGZGameViewSkin') {
  #boardId = 0;
  #pos = 0;

  override open(boardId: number): void {
    super.open(boardId);
    this.#boardId = boardId;
    this.#pos = BeastConfig.getBoardPlaces(boardId)[0]?.pos ?? 0;
    this.commDlg.title = BeastConfig.tactic.get(boardId)?.name ?? '';
  }

  override refresh(): void {
    for (const pos of BOARD_POSITIONS) this.#cellAt(pos)?.show(this.#beastAt(pos), pos === this.#pos);
    const { level, beast, next, owned, isShort } = this.#selection();
    const now = attrStrToMap(BeastConfig.getTacConf(this.#boardId, level)?.attr);
    // The next level's attributes decide the rows of both columns, so one that only the next level
    // brings reads 0 in the column of now. At the top level the present attributes serve as rows.
    const shown = next ? attrStrToMap(next.attr) : now;
    const linesOf = (values: Record<number, number>) =>
      trRich(
        ATTRIBUTES,
        ...attributeRows(shown).flatMap(({ k }) => [AvatarConfig.getAttrInfoById(k)?.name, values[k] ?? 0]),
      );
    this.lvLab.text = levelText(level);
    this.nowLab.textFlow = linesOf(now);
    this.nowLab.horizontalCenter = next ? ASIDE : 0;
    this.fullLab.visible = !next;
    for (const part of [this.nextLab, this.arrowImg, this.costGp, this.btn]) part.visible = Boolean(next);
    // At the top level there is no cost to show, and the parts that would show it have just been
    // hidden.
    if (!next) return;
    this.nextLab.textFlow = linesOf(shown);
    this.costIcon.data = { beastVo: beast };
    this.costLab.textFlow = trRich(COST, next.item);
    this.hasLab.textFlow = trRich(OWNED, heldCount({ held: owned, v: toNumber(next.item) }));
    // With one beast or none the button is grey however many copies there are, the same limit at
    // which the raise opens a tip instead.
    this.btn.setGrey(isShort || this.model.getBeastNum() <= 1);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.helpBtn, () => openHelp(HELP));
    this.tap(this.btn, () => void this.#raise());
    for (const pos of BOARD_POSITIONS) {
      const cell = this.#cellAt(pos);
      if (!cell) continue;
      this.tap(cell, () => {
        this.#pos = pos;
        this.refresh();
      });
    }
  }

  #cellAt(pos: number): BeastJGZGameItem | undefined {
    return this.part(`itemView${pos}`);
  }

  #beastAt(pos: number): BeastVo | undefined {
    const place = BeastConfig.getBoardPlaces(this.#boardId).find((one) => one.pos === pos);
    return place && new BeastVo(place.tid).updateData({ lv: 0 });
  }

  /**
   * An empty position counts as having no copies. With a cost of 3, two spare copies give
   * `isShort` true and three give false.
   */
  #selection() {
    const level = this.model.getTacLv(this.#boardId, this.#pos);
    const beast = this.#beastAt(this.#pos);
    const next = BeastConfig.getTacConf(this.#boardId, level + 1);
    const owned = beast ? this.model.getSpareNum(beast.tid) : 0;
    return { level, beast, next, owned, isShort: owned < toNumber(next?.item) };
  }

  async #raise(): Promise<void> {
    // Kept before the wait, since a tap may select another position meanwhile and the effect
    // belongs to the one that was raised.
    const pos = this.#pos;
    const { isShort } = this.#selection();
    if (isShort) toast(TOO_FEW);
    else if (this.model.getBeastNum() <= 1) {
      App.ViewManager.open(ViewConst.CommonTipView, { contStr: trRich(LAST_BEAST), isLeftBtnShow: false });
    } else if (await this.answerTo(this.applyFunc(ProtoType.MACHINE_UPGRADE_TACTIC_REQ, this.#boardId, pos)))
      this.#cellAt(pos)?.playLvupEff();
  }
}
