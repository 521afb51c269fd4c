import { goWithScreen } from '@/common/popup/goWithScreen';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { Group } from '@/engine/ui/Group';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FourConfig } from './FourConfig';
import type { FourModel } from './FourModel';

const TRIES_LEFT = 13540;
const WRONG = 13547;

const POSITIONS = 8;
/** The angle of the first position, that of a turn, and its milliseconds. */
const FIRST = 315;
const TURN = 45;
const TURN_TIME = 500;

interface Ring {
  group: Group;
  /** What the names of its symbols begin with. */
  symbols: string;
  position: number;
  isTurning?: boolean;
}

/** The compass: two rings are turned to the answer of a question, within a few tries. */
export class BaGuaView extends skinned(BaseView<FourModel>, 'BaGuaViewSkin') {
  #xy = '';

  override open(xy: string): void {
    this.setResGp('release_four2');
    super.open(xy);
    void goWithScreen(this);
    this.#xy = xy;
    this.commDlg.setCloseBtnVisible(false);
    this.commDlg.setRectBgClick(false);
    const first: Ring = { group: this.gp0, symbols: 'img', position: 1 };
    const second: Ring = { group: this.gp1, symbols: 'imgw', position: 1 };
    this.#settle(first);
    this.#settle(second);
    this.subjectLb.textFlow = new Rich(this.#question?.desc ?? '');
    this.tap(this.btn0, () => this.#turn(first));
    this.tap(this.btn1, () => this.#turn(second));
    this.tap(this.yzbtn, () => void this.#check(`${first.position},${second.position}`));
  }

  override refresh(): void {
    if (this.#triesLeft > 0) this.countLb.textFlow = trRich(TRIES_LEFT, this.#triesLeft);
    else this.closeSelf();
  }

  get #question() {
    return FourConfig.divination.get(this.model.getMapPoint(this.#xy)?.cid);
  }

  get #triesLeft(): number {
    return FourConfig.getInitNumber('gossipChance') - (this.model.getMapPoint(this.#xy)?.cts ?? 0);
  }

  #turn(ring: Ring): void {
    if (ring.isTurning) return;
    ring.isTurning = true;
    // Who confirms before it has come to rest means where it is turning to.
    ring.position = (ring.position % POSITIONS) + 1;
    const onEnd = () => {
      ring.isTurning = false;
      this.#settle(ring);
    };
    this.tween(ring.group, { onEnd }).to({ angle: ring.group.angle + TURN }, TURN_TIME);
  }

  #settle({ group, symbols, position }: Ring): void {
    group.angle = (FIRST + TURN * (position - 1)) % 360;
    for (let each = 1; each <= POSITIONS; each++) {
      const symbol = this.part(symbols + each);
      if (symbol) symbol.visible = each === position;
    }
  }

  async #check(given: string): Promise<void> {
    const isRight = given === this.#question?.compose;
    const verdict = isRight || this.#triesLeft <= 1 ? isRight : undefined;
    const answer = await this.applyFunc(ProtoType.FOUR_COMPASS_CHECK_REQ, given, verdict);
    if (answer?.repeated) return;
    const { jgPass } = answer?.body ?? {};
    // The popup has no other way out, so a refusal ends it too.
    if (answer?.ok && (jgPass === undefined || jgPass === null)) toast(WRONG);
    else this.closeSelf();
  }
}
