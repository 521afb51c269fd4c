/*
 * Keeps the player's options, redeems gift codes and holds the text of the guide. Options live in
 * two places in the state: a list of ids that are switched by naming them, and a record of values
 * set by key. A code changes neither: its gift goes out as a mail through `mailTo`. The guide is a
 * numbered table of topics, each with an optional screen to go to.
 */
import { numbered } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { mailTo } from '@sandbox/modules/social/mail';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { toPairList } from '@/framework/helpers/rewards';

interface Settings {
  /**
   * Works as a set: an id is either in the list or not, and its place means nothing. Whoever adds
   * to it directly, as `veteran` does, must not add one that is there already.
   */
  s: unknown[];
  sm: Record<string, unknown>;
}

/**
 * Also the key of the tip in `tips_tips` below.
 */
const WRONG_CODE = 414;
/** What each code brings by mail. */
const codes: Record<string, { name: string; gift: string }> = {
  XIANYUAN: { name: '仙缘礼包', gift: '79000:50;79001:2000;1002:5' },
};

/** What the guide says of a matter, line by line, and the screen to which it leads. */
const topic = (name: string, link: number | undefined, lines: readonly string[]) => ({
  name,
  desc: lines.join('<br/><br/>'),
  link,
});

/** The player's options, kept while the sandbox runs. */
export default defineSandbox<Settings>({
  state: () => ({ s: ['playMusic', 'playSound'], sm: {} }),
  // He has long seen what lights up until the first visit.
  veteran: (settings) => void settings.s.push('deityTravel'),
  // The ladder of duels begins at his own rung.
  yesterday: (settings) => void settings.s.push('ArenaPlus'),
  replies: {
    SETTING_LOAD_REQ: (_request, settings) => ({ body: settings }),
    SETTING_SELECT_REQ: ({ opt }, settings) => {
      // Leaves out the named option. If the list got shorter, it was there and is now off;
      // otherwise it is appended. From `playMusic` and `playSound`, naming `playSound` leaves
      // `playMusic`, and naming it again brings it back.
      const others = settings.s.filter((id) => id !== opt);
      settings.s = others.length < settings.s.length ? others : [...others, opt];
      // Tells which option was switched, but not which way.
      return { body: { opt } };
    },
    SETTING_SET_REQ: ({ k, v }, settings) => {
      // Makes a new record rather than changing the old one. The reply holds all the values, not
      // just this one.
      settings.sm = { ...settings.sm, [String(k)]: v };
      return { body: { sm: settings.sm } };
    },
    SETTING_CDKEY_REQ: ({ cdkey }, _settings, player) => {
      // Codes may be typed in any case, so the keys of `codes` must be in capitals. An unknown one
      // falls back to an empty object, whose missing `name` is the sign for refusal.
      const { name, gift } = codes[String(cdkey).toUpperCase()] ?? {};
      if (!name) return { state: WRONG_CODE };
      const content = `道友所持礼包码已核验无误，${name}随信奉上。`;
      // `r` holds the gift as pairs, three for `XIANYUAN`. The `{0}` in `cn` isn't filled in here.
      const mail = { title: name, content, cn: '执事长老来信{0}', r: toPairList(gift) };
      return { body: { n: name }, pushes: mailTo(player, mail) };
    },
  },
  tables: {
    tips_tips: { [WRONG_CODE]: { value: '此礼包码无效' } },
    help_base: numbered([
      topic('变强', ViewMapingIndex.PackView, [
        '先看行囊：有丹便服，绿箭头的装备便换上，战力当场增长。',
        '行囊上方的强化与穴位未必亮红点：手中有材料时，记得进去看看。',
        '再看“养成”：亮着红点的，材料已够，即刻可升。久别归来，也照此看一遍。',
        '炼气一重，可拜门派、提升灵根与绝学；二重激活灵宠；五重闯降妖伏魔与秘境；六重登通天塔。',
        '炼气六重强化装备，七重打通经脉，九重冲穴位，十重激活法宝；筑基四重有神兵，六重有灵宝，八重有剑灵。',
        '所缺的材料，坊市多半有售：灵石不必久藏，花在强化与穴位上，战力立涨。',
      ]),
      topic('修炼', ViewMapingIndex.DailyTask, [
        '修炼可得修为，境界越高所得越多。修为足够时，便可突破至下一重境界。',
        '门派的掌门传功与闭关练功、知己双修、每日运势，一次便抵修炼许久。',
        '修为也可用来淬体，攻击与气血随之增长；急于突破时，不妨先留着。',
        '每日的日常莫要错过，所得亦助修行。',
      ]),
      topic('战力', ViewMapingIndex.AvatarAttribute, [
        '战力由各项属性折算而来。所得最多的依次是：突破境界，强化与进阶装备，培养灵宠，升阶神兵。',
        '斗法之前，先看对手境界：相差一大境界，往往破不了防。',
      ]),
      topic('灵根', ViewMapingIndex.SpiritRoot, [
        '灵根分金、木、水、火、土五行。',
        '点一下灵根，便以灵气令它升级。',
        '同系功法得灵根之助，五行相合，事半功倍。',
      ]),
      topic('渡劫', ViewMapingIndex.ArenaView, [
        '炼气十重起，突破须渡天劫；晋入下一大境界时才有凶险。',
        '服下破障丹，成算更大；若是失败，折损此番所需修为的一半。',
        '破障丹得自论剑台、降妖伏魔与野外妖首。',
      ]),
      topic('门派', ViewMapingIndex.Sect, [
        '青云门不问境界，初入仙途便可拜入。',
        '每日领俸禄、做任务、受掌门传功，可得灵石、声望与修为。',
        '贡献用于晋升，也可在藏宝阁兑换丹药与材料。',
      ]),
      topic('洞府', ViewMapingIndex.Cave, [
        '洞府是道友的立身之所。',
        '炼丹、炼器、读书皆在此处，闲时不妨回来看看。',
        '在仓库派仆役劳作，便有资粮；扩建之后所得更多。',
      ]),
      topic('历练', ViewMapingIndex.ExorcismView, [
        '降妖伏魔与通天塔都在历练的“轮回仙境”里，首次过关必有厚赏，败了也无损失。',
        '秘境在历练的凡界：每步消耗粮食，宝箱与灵草每日重生。',
        '过不了关，便回头提升战力，再来一战。',
      ]),
      topic('论剑', ViewMapingIndex.ArenaView, [
        '与境界相近的道友切磋，胜者积分上升。',
        '每日有数次机会，名次越高，奖励越厚。',
      ]),
      topic('仙盟', undefined, [
        '加入仙盟，可与盟友同修、共讨妖魔。',
        '捐献资粮、完成盟中任务，可得仙盟币。',
        '仙盟币可在仙盟的商店换取珍藏。',
      ]),
    ]),
  },
  texts: {
    3040: '已复制',
    3400: '设置',
    3401: '公告',
    3402: '切换账号',
    3403: '切换服务器',
    3404: '修行指引',
    3405: '请输入礼包码',
    3406: '兑换',
    3408: '{0}',
    3409: '服务器　{0}',
    3410: '编号　{0}',
    3411: '月卡特权',
    3412: '终身卡特权',
    3414: '复制编号',
    3416: '音乐',
    3417: '音效',
    3418: '开',
    3419: '关',
    3421: '尚未持有此卡，是否前往查看？',
    3422: '联系客服',
    3423: '礼包已领取，请到信箱查收',
    9092: '修行指引',
    9206: '复制绑定号',
    9207: '绑定号 {0} 已复制',
    10014: '隐藏主界面的指引按钮',
    10015: '隐藏之后，可在设置中打开修行指引。确定隐藏吗？',
    10785: '战斗测试',
  },
  pictures: {
    sz_badge_yk_png: { icon: 'moon', tone: 'gold' },
    sz_badge_zs_png: { icon: 'infinity', tone: 'cyan' },
  },
  visits: [['Setting'], ['Help']],
});
