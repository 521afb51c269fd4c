/*
 * Shows a chapter as locked, open or greyed out, and starts a challenge or a sweep of it. Both go
 * through `askForEntry`, which picks a free or a paid entry, has the player confirm it and sends
 * the request. The item keeps no state of its own: it reads the crawl's model afresh on display
 * and on each tap. A crawl that is under way comes first, and both buttons then lead to
 * `resumeCrawl`.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { letsIn } from '@/common/hubs/letsIn';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import type { RequestTaking } from '@/framework/module/functionTypes';
import type { Answer } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { crawl, resumeCrawl } from './crawl';
import { type EmpyreanChapter, EmpyreanConfig } from './EmpyreanConfig';
import { EntryType } from './EmpyreanConst';

const NOT_CLEARED = 13993;
const CHALLENGE = 13994;
const SWEEP = 13995;
const ASK_FREE = 13996;
const ASK_PAID = 13997;
const NONE_LEFT = 13998;
const LOCKED = 13999;

/** A chapter, to be challenged or swept for one entry. */
export class EmpyreanListItem extends skinned(BaseCell<EmpyreanChapter>, 'EmpyreanListItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.gp, () => toast(LOCKED));
    this.tap(this.tzBtn, () => void this.#challenge());
    this.tap(this.sdBtn, () => this.#sweep());
  }

  protected override dataChanged(): void {
    this.img.source = `ctm_img_gq${this.itemIndex + 1}_png`;
    this.nameLb.text = this.data.name;
    // Chapters are compared by id, so ids have to rise in the order in which chapters open.
    this.gp.visible = this.#id > crawl().getNextId();
    this.tzBtn.visible = this.sdBtn.visible = !this.gp.visible;
    const { cid, b, freeLeft, paidLeft } = crawl();
    const hasEntry = freeLeft > 0 || paidLeft > 0;
    // During a crawl only its own chapter stays bright: with `cid` 3, chapter 3 does and chapter 2
    // turns grey. Otherwise an entry must be left.
    this.tzBtn.setGrey(cid > 0 ? cid !== this.#id : !hasEntry);
    this.sdBtn.setGrey(cid > 0 || this.#id > b || !hasEntry);
  }

  get #id(): number {
    return Number(this.data.id);
  }

  async #challenge(): Promise<void> {
    const { cid } = crawl();
    if (cid > 0) resumeCrawl(cid === this.#id);
    else if (await letsIn(askForEntry(ProtoType.EMPYREAN_ENTER_REQ, this.#id, CHALLENGE)))
      App.ViewManager.open(ViewConst.EmpyreanView);
  }

  #sweep(): void {
    if (crawl().cid > 0) resumeCrawl(false);
    else if (this.#id > crawl().b) toast(NOT_CLEARED);
    else void askForEntry(ProtoType.EMPYREAN_SWEEP_REQ, this.#id, SWEEP);
  }
}

/**
 * Resolves to null when no entry is left or the player declines, in which case nothing was sent.
 */
async function askForEntry(
  request: RequestTaking<[chapterId: number, entry: number]>,
  chapterId: number,
  textId: number,
): Promise<Answer | null> {
  const { freeLeft, paidLeft, ct } = crawl();
  // Free entries go first. `ct` counts the paid ones used and serves as index into the prices:
  // after two, the third price applies. If the table has no price there, the entry is refused like
  // one that isn't left.
  const cost = freeLeft <= 0 && paidLeft > 0 ? EmpyreanConfig.getExtraCost(ct) : undefined;
  if (freeLeft <= 0 && !cost) {
    toast(NONE_LEFT);
    return null;
  }
  const word = trRich(textId);
  const contStr = cost
    ? trRich(
        ASK_PAID,
        ItemConfig.getItemName(cost.i),
        new Rich(`${cost.c}${word}`),
        paidLeft,
        EmpyreanConfig.getInitValue('extraTimes'),
      )
    : trRich(ASK_FREE, word);
  if (!(await confirm({ contStr }))) return null;
  // The reply to an earlier entry may have come since, which raises the price: then he is asked anew.
  if (crawl().freeLeft !== freeLeft || crawl().ct !== ct) return askForEntry(request, chapterId, textId);
  return applyFunc(request, chapterId, cost ? EntryType.paid : EntryType.free);
}
