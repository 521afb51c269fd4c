/*
 * Fills a view with the figures of one beast. open keeps the beast and refresh draws it, together
 * with the model's entry for its talent kind; the attribute rows and the talent's percentage both
 * draw on that same entry.
 */
import { qualityName } from '@/common/item/qualityName';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BeastConfig } from '../BeastConfig';
import type { BeastModel } from '../BeastModel';
import type { BeastVo } from '../BeastVo';
import { detailRows, levelText, percentOf } from './beastTexts';

const SCORE = 1427;
const TALENT = 7058;

/** A beast's level, score, talent and attributes. */
export class BeastDetailView extends skinned(BaseView<BeastModel>, 'BeastDetailViewSkin') {
  #beast: BeastVo | undefined;

  override open(beast: BeastVo): void {
    super.open(beast);
    this.#beast = beast;
  }

  override refresh(): void {
    const beast = this.#beast;
    // Until open has stored a beast, a refresh leaves the labels as they are.
    if (!beast) return;
    const talent = this.model.getTFVo(beast.talent);
    const rows = detailRows(beast, talent);
    this.iconImg.source = beast.icon;
    this.talentImg.source = BeastConfig.getTFImg(beast.talent);
    this.nameLab.textFlow = qualityName(beast.quality, beast.name);
    this.lvLab.text = levelText(beast.level);
    this.scoreLab.textFlow = trRich(SCORE, beast.score);
    this.talentLab.textFlow = trRich(
      TALENT,
      percentOf(BeastConfig.getTFAdd(beast.talent, talent.level, talent.times)),
    );
    // Each row is a pair, and both labels are joined in the same order, so that the halves of a
    // pair keep the same place in their columns.
    this.baseLab.textFlow = joinRich(rows.map(([base]) => base));
    this.levelLab.textFlow = joinRich(rows.map(([, level]) => level));
  }
}
