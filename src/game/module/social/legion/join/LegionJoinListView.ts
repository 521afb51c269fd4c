/*
 * Gathers the guilds page by page in a map and draws all of them at each refresh. Reading to the
 * end of the list calls `askForList`; the page it asks for arrives through `updateByModel`, which
 * adds it and refreshes. News of an application marks the guild in the same map, so its cell
 * changes without the page being loaded again.
 */
import { setList } from '@/common/list/setList';
import { onReadToEnd } from '@/common/popup/onReadToEnd';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { GuildScreen } from '../GuildScreen';
import { enterHall } from './enterHall';
import type { JoinData, ListedGuild } from './LegionJoinListRender';

const PAGE = 10;
const APPLIED = 901;

/** A page of guilds: its number, how many pages there are, and the guilds. */
interface GuildPage {
  cp?: number;
  ap?: number;
  ll?: readonly ListedGuild[];
}

/** The guilds that a player can join, page by page as he reads on. */
export class LegionJoinListView extends skinned(GuildScreen, 'LegionJoinListViewSkin') {
  /**
   * Keyed by guild id. A map keeps the order of insertion, so the guilds stay in the order in
   * which they came.
   */
  readonly #guilds = new Map<number, ListedGuild>();
  #page = 0;
  /**
   * Unknown until the first page has come, and until then `askForList` doesn't hold back.
   */
  #pages: number | undefined;
  #sharedId: number | undefined;

  /** A guild that was shared in the chat stands first. */
  override open(sharedId?: number): void {
    super.open(sharedId);
    this.#sharedId = sharedId;
    onReadToEnd(this, this.listScr, () => this.askForList());
  }

  override refresh(): void {
    const rows = [...this.#guilds.values()].map(
      (vo): JoinData => ({ vo, isSelected: vo.id === this.#sharedId, joinCB: () => this.#join(vo) }),
    );
    // The sort is stable, so it only lifts the shared guild to the top and leaves the others in
    // order. That guild is found only once the page that holds it has been loaded.
    setList(
      this.list,
      rows.sort((one, other) => Number(other.isSelected) - Number(one.isSelected)),
    );
  }

  override updateByModel(_model: BaseModel, messageId?: number, news?: GuildPage | number): void {
    if (messageId === ProtoType.LEGION_LOADLIST_RES && typeof news === 'object') this.#addPage(news);
    const hasApplied =
      messageId === ProtoType.LEGION_APPLYJOIN_RES || messageId === ProtoType.LEGION_QUICKJOIN_RES;
    // For these two messages `news` is used as the id of the guild. An id that isn't in the map
    // changes nothing.
    const guild = hasApplied && this.#guilds.get(Number(news));
    if (guild) guild.ay = 1;
    this.refreshSoon();
    enterHall(this);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('legionFlag');
    this.tap(this.quickBtn, () => this.applyFunc(ProtoType.LEGION_QUICKJOIN_REQ));
  }

  /** Asks for the next page, if there is one. */
  protected override askForList(): void {
    if (this.#pages !== undefined && this.#page >= this.#pages) return;
    void this.applyFunc(ProtoType.LEGION_LOADLIST_REQ, this.#page + 1, PAGE);
  }

  #addPage({ cp, ap, ll }: GuildPage): void {
    // Moves only when a page arrives, not when it is asked for. A missing or zero `cp` counts as
    // the page after the last one.
    this.#page = cp || this.#page + 1;
    this.#pages = ap;
    // A guild that turns up again on a later page keeps its first record, and with it an `ay` that
    // was set here.
    for (const guild of ll ?? []) if (!this.#guilds.has(guild.id)) this.#guilds.set(guild.id, guild);
  }

  #join({ id, na }: ListedGuild): void {
    void this.applyFunc(ProtoType.LEGION_APPLYJOIN_REQ, id);
    // The toast is only for guilds that approve their members, and it doesn't wait for the answer.
    if (na) toast(APPLIED);
  }
}
