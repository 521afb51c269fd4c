/*
 * Turns a list of questions into table rows and pays when the last of them is answered. `reach`
 * notes the latest question in the event state for both replies; quitting jumps to the last one
 * without a reward.
 */
import { eventState, runEvents } from '@sandbox/events';
import { giving } from '@sandbox/giving';
import { byId, changed, initTable } from '@sandbox/growth';
import { defineSandbox, onlyKept, type Player } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';

const ID = ActivityIds.WENJUAN;
const REWARD = '79000:100;1004:1';

const questions = [
  ['道友是从何处得知本作的？', '好友推荐', '应用商店', '视频或直播', ''],
  [
    '入道至今，修炼、秘境、论剑与经营洞府之中，哪一种玩法最合你的心意，又最值得你日日为它花上半个时辰？',
    '修炼与突破',
    '秘境探索',
    '与道友论剑，或随仙盟一同出征，在跨服战场上争个高下',
    '经营洞府',
  ],
  ['还有什么想对我们说的？', ''],
];

/**
 * The first entry of a question is its title and the others become its options: the second
 * question gets an `optionnum` of 4 and the fields `option1` to `option4`.
 */
const rows = questions.map(([title, ...options], index) => ({
  id: index + 1,
  paramver: 1,
  title,
  optionnum: options.length,
  ...Object.fromEntries(options.map((option, place) => [`option${place + 1}`, option])),
}));

function reach(player: Player, sid: unknown) {
  return changed(eventState(player, ID), { avo: { sid } });
}

/** A questionnaire of three questions, which pays with the last answer. */
export default defineSandbox({
  tables: {
    ...runEvents({ [ID]: { atmp: { name: '问卷调查', cost: '1', reward: REWARD }, state: { parVer: 1 } } }),
    wenjuan_init: initTable({ limit: 200 }),
    wenjuan_wenjuan1: byId(rows),
  },
  unsent: onlyKept('Wenjuan.state.wo'),
  replies: {
    // Ids run from 1, so the number of rows is also the last id: 3 pays, while 1 and 2 just note
    // the progress.
    ACT_WENJUAN_ANSWER_REQ: ({ sid }, _state, player) =>
      giving(player, sid === rows.length ? REWARD : '', reach(player, sid)),
    ACT_WENJUAN_QUIT_REQ: (_request, _state, player) => ({ body: reach(player, rows.length) }),
  },
  texts: { 9248: '请输入要说的话' },
  pictures: {
    wjdc_img_banner_jpg: { icon: 'writing-brush', tone: 'cyan', text: '问道于君' },
    wjdc_img_done_png: { kind: 'hero', icon: 'brush-scroll', tone: 'jade' },
  },
  visits: [{ open: ['WenjuanView', ID], within: ['ActivityMain', ID] }],
});
