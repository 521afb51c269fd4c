/*
 * Shows one riddle with its lantern's picture, the price of a guess and the free guesses left, and
 * sends off what is typed. The riddle is handed over on opening and kept for later refreshes,
 * while the price comes from the row of its kind.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { getMatchData, type LanternEvent, type Riddle } from './LanternEvent';
import { YuanxiaoConfig } from './YuanxiaoConfig';

const TEXTS = {
  title: 13854,
  riddle: 13855,
  guess: 13858,
  free: 12547,
  enough: 11309,
  short: 11310,
  empty: 11130,
};

/** Asks for the answer to a riddle. It goes to the server as typed, which judges it and takes the cost. */
export class YuanxiaoCdmMidiView extends skinned(ActivityPage<LanternEvent>, 'YuanxiaoCdmMidiSkin') {
  #riddle: Riddle | undefined;

  override open(riddle?: Riddle): void {
    // Set before `super.open()`, so a refresh made while opening already finds the riddle.
    this.#riddle = riddle;
    super.open();
    this.dlg.title = tr(TEXTS.title);
  }

  override refresh(): void {
    if (!this.#riddle) return;
    const { id, pid, uid } = this.#riddle;
    const { cdmNum } = this.event.state;
    const kind = getMatchData(this.event, id);
    const { k, v } = toPair(kind?.cost);
    this.iconImg.source = kind?.icon ?? '';
    this.desc1Lb.textFlow = trRich(TEXTS.riddle, new Rich(YuanxiaoConfig.puzzle.get(pid)?.puzzle ?? ''));
    // The free text is given only while free guesses are left; otherwise it is undefined and the
    // item price remains.
    this.btmBtn.data = {
      btnLb: tr(TEXTS.guess),
      itemId: k,
      needNum: v,
      i18id1: TEXTS.enough,
      i18id2: TEXTS.short,
      freeStr: cdmNum > 0 ? trRich(TEXTS.free, cdmNum) : undefined,
      conWidth: 239,
      conHeight: 74,
      backcall: () => this.#guess(uid),
    };
  }

  /**
   * An empty input gives a toast and leaves the dialog open. Otherwise it closes before the
   * request goes out. Whether the guess is free is read from the state at the tap, not from the
   * last refresh.
   */
  #guess(uid: Riddle['uid']): void {
    const {
      event,
      input: { text },
    } = this;
    if (!text) {
      toast(TEXTS.empty);
      return;
    }
    this.closeSelf();
    void event.applyFunc(ProtoType.YUANXIAO_GUESS_REQ, event.state.cdmNum > 0, uid, text);
  }
}
