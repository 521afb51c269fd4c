import { BaseView } from '@/framework/view/BaseView';
import type { ClanModel } from '../ClanModel';
import type { AnyDisciple, DiscipleVo } from '../DiscipleVo';

/** A page or popup about one disciple. It shows him as he is now, or as he was last while the clan doesn't hold him. */
export class DiscipleScreen extends BaseView<ClanModel> {
  #disciple: AnyDisciple = {};

  get disciple(): DiscipleVo {
    const disciple = this.model.discipleOf(this.#disciple);
    this.#disciple = disciple;
    return disciple;
  }

  override open(disciple: AnyDisciple): void {
    super.open(disciple);
    this.#disciple = disciple;
  }
}
