import { MainiconIds } from '@/common/config/MainiconIds';
import { sideIcons } from '@/common/hubs/sideIcons';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { Answer } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { LayerManager } from '@/framework/view/layers';
import { isClaimable, type Mail } from './Mail';
import { MAIL_TYPE, MailConst } from './MailConst';
import { MailContentView } from './MailContentView';
import { MailItem } from './MailItem';
import { type MailBody, MailModel } from './MailModel';
import { MailTipView } from './MailTipView';
import { MailView } from './MailView';

registerComponents('mail', { MailItem });

const category = MAIL_TYPE.SYSTEM;
/** In the place of a mail's id. */
const ALL = '';

/** What the server sends the player, often with rewards. */
export class MailController extends BaseController<MailModel> {
  constructor() {
    super(ControllerConst.Mail, new MailModel());
    this.views(LayerManager.UI_Main, {
      Mail: MailView,
      MailContent: MailContentView,
      MailItemTps: MailTipView,
    });
    const ofMail = (mid: Numeric = ALL): { category: number; mid: Numeric } => ({ category, mid });
    this.requests<MailBody>({
      MAIL_LOAD_REQ: {
        load: '加载邮件信息完成',
        body: (count = 0): { category: number; count: number } => ({ category, count }),
        merge: (body, [count]) => this.model.mailLoad(body, Boolean(count)),
        silent: true,
      },
      MAIL_GETITEM_REQ: {
        body: (mid: Numeric = ALL): { category: number; mid?: Numeric } =>
          mid === ALL ? { category } : { category, mid },
        merge: ({ ids }) => this.model.receivedMail(ids),
        gains: 'ob',
      },
      // Each goes out at once: the server must know what is read before it deletes all that is, and a page that is asked
      // for after a deletion must not bring the mail back.
      MAIL_READ_REQ: { body: ofMail, merge: false, notify: false, silent: true, repeats: true },
      MAIL_DELETE_REQ: { body: ofMail, merge: false, notify: false, silent: true, repeats: true },
    });
    this.pushes<MailBody>(
      {
        MAIL_PUSH: {
          merge: ({ m }) => {
            for (const mail of m ?? []) this.model.refreshData(mail);
          },
        },
        MAIL_SYSTEMDEL_PUSH: {
          merge: ({ ids }) => this.model.deleteKeyModel(ids),
          notify: ({ ids }) => [ids],
          after: () => this.#refill(),
        },
      },
      { checked: true, silent: true },
    );
    this.registerFunc(ProtoType.MAIL_READ_REQ, this.#read);
    this.registerFunc(MailConst.CLAIM_MAIL, this.#claim);
    this.registerFunc(MailConst.RECEIVE_ALL, this.#claimAll);
    this.registerFunc(MailConst.DELETE_KEY_MODEL, this.#remove);
    this.registerFunc(MailConst.DELETE_MAIL, this.#delete);
    this.registerFunc(MailConst.DELETE_ALL_MODEL, this.#deleteAll);
    this.registerFunc(MailConst.EXPIRE_MAIL, this.#expire);
    sideIcons.set(MainiconIds.mail, { view: ViewConst.Mail });
  }

  async #read(id: Numeric): Promise<Answer> {
    if (!hasId({ id }) || !this.model.mailRead(id)) return unsent;
    this.model.notify(ProtoType.MAIL_READ_RES);
    return this.send(ProtoType.MAIL_READ_REQ, id);
  }

  async #claim(mail: Mail): Promise<Answer> {
    return hasId(mail) ? this.send(ProtoType.MAIL_GETITEM_REQ, mail.id) : unsent;
  }

  async #claimAll(): Promise<Answer> {
    return this.model.isReceivable() ? this.send(ProtoType.MAIL_GETITEM_REQ) : unsent;
  }

  #remove(id: Numeric): void {
    this.model.deleteKeyModel([id]);
    this.model.notify(MailConst.DELETE_KEY_MODEL);
    this.#refill();
  }

  /** A list without rows can't be scrolled to its end, so it asks by itself for what the server still holds. */
  #refill(): void {
    if (!this.model.listData.length && this.model.hasMore()) void this.send(ProtoType.MAIL_LOAD_REQ, 0);
  }

  #delete(mail: Mail): void {
    if (!hasId(mail)) return;
    void this.send(ProtoType.MAIL_DELETE_REQ, mail.id);
    this.#remove(mail.id);
  }

  #deleteAll(): void {
    if (!this.model.deleteAllModel()) return;
    void this.send(ProtoType.MAIL_DELETE_REQ);
    this.model.notify(MailConst.DELETE_ALL_MODEL);
    void this.send(ProtoType.MAIL_LOAD_REQ, this.model.listData.length);
  }

  /** An expired mail goes only once its rewards are in the bag, and never while it is read. */
  async #expire(mail: Mail): Promise<void> {
    if (mail.id === this.model.shownId) return;
    const grids = App.ControllerManager.getControllerModel(ControllerConst.Pack).getEmptyGrid() ?? 0;
    if (isClaimable(mail) && grids >= (mail.r?.length ?? 0)) await this.#claim(mail);
    const held = this.model.getMailById(mail.id);
    if (held && !isClaimable(held) && held.id !== this.model.shownId) this.#delete(held);
  }
}

/** A request without an id would mean all mails. */
function hasId({ id }: Partial<Mail>): boolean {
  return (id ?? ALL) !== ALL;
}
