/*
 * Lets the player pick a disciple for one office, or take the office from its holder. open() keeps
 * the position and builds a fresh choice; each change in the grid runs refresh(), which fits the
 * button to the chosen disciple. The tap then compares that disciple's office with the position
 * again to pick the request.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { ClanModel } from '../ClanModel';
import { askAndClose } from '../clanScreens';
import type { DiscipleVo } from '../DiscipleVo';
import { DiscipleChoice } from '../picker/DiscipleChoice';

const HOLDS_ANOTHER = 1268;
const RESIGN = 1269;
const APPOINT = 1270;

/** Gives an office to a disciple, or takes it from its holder. */
export class ClanAppointSelectView extends skinned(BaseView<ClanModel>, 'ClanAppointSelectViewSkin') {
  #position = 0;
  #choice!: DiscipleChoice;

  override open(position: number): void {
    super.open(position);
    this.#position = position;
    this.#choice = new DiscipleChoice({
      offered: () => this.model.getDiscpleAppointList(position),
      needsOne: true,
    });
  }

  override refresh(): void {
    const { first } = this.#choice;
    const look = (disciple: DiscipleVo) => ({
      isMask: disciple.isHasPos() && disciple.p !== this.#position,
      maskStr: trRich(HOLDS_ANOTHER),
    });
    this.grid.offer(this.#choice, () => this.refresh(), look);
    // With nobody chosen there is nothing to confirm, so the button goes away.
    this.sureBtn.visible = !!first;
    this.sureBtn.textId = first?.p === this.#position ? RESIGN : APPOINT;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.sureBtn, () => {
      const { first } = this.#choice;
      // The same test that words the button. A resignation needs just the uid, an appointment the
      // position as well.
      if (first?.p === this.#position) askAndClose(this, ProtoType.CLAN_RESIGN_REQ, first.uid);
      else if (first) askAndClose(this, ProtoType.CLAN_NOMINATE_REQ, first.uid, this.#position);
    });
  }
}
