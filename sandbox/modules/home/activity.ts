/*
 * Supplies the sandbox with the entry rows of three hubs and with the answer to the request for
 * the list of events. The rows are fixed data keyed by hub id, while the list is worked out for
 * the player who asks. The rest is what the screens show: texts, titles, pictures and the views to
 * visit.
 */
import { entries } from '@sandbox/art/look';
import { eventIcon, eventRecords } from '@sandbox/events';
import { defineSandbox } from '@sandbox/module';
import { EntryId, HomeActEnterType } from '@/common/activity/ActEnterConfig';

/**
 * The jump repeats the id that the row is stored under, so key and first argument have to be
 * changed together. The index runs 1, 2, 3 in the order of the rows.
 */
const hub = (jump: number, img: string, index: number) => ({ type: HomeActEnterType.more, img, jump, index });

/** The hubs and the list of the timed events; the events themselves stand in their own files. */
export default defineSandbox({
  tables: {
    entries_enter: {
      [EntryId.WONDERFUL]: hub(EntryId.WONDERFUL, 'hd_btn_jchd_png', 1),
      [EntryId.OPENSERVICE]: hub(EntryId.OPENSERVICE, 'hd_btn_kfhd_png', 2),
      [EntryId.GIFT]: hub(EntryId.GIFT, 'hd_btn_czlb_png', 3),
    },
  },
  unsent: { 'TaskRecord.t': 'it comes in `task` of festivals, whose key the client takes apart' },
  replies: {
    // The list is built anew for each request, and this module keeps no state of its own.
    ACTIVITY_LOADOPERATE_REQ: (_request, _state, player) => ({ body: { list: eventRecords(player) } }),
  },
  texts: {
    1045: '剩余时间：{0}',
    3347: '实名绑定',
    9148: '每日任务',
    10221: '<font color="0xbf4949">{0}</font>{1}',
    10222: '<font color="0x4c773a">{0}</font>{1}',
    10231: '活动已结束',
    11357: '冲榜活动',
    13385: '找回奖励',
    13589: '一键扫荡',
  },
  titles: {
    jchd_fonts_jchd_png: '精彩活动',
    kfhd_fonts_kf_png: '开服活动',
    com_fonts_czlb_png: '超值礼包',
    hd_fonts_hdlb_png: '日常',
  },
  pictures: {
    hd_img_bg_jpg: { kind: 'backdrop', place: 'market' },
    ...entries({
      hd_btn_jchd_png: ['精彩活动', 'party-popper pink'],
      hd_btn_kfhd_png: ['开服活动', 'firework-rocket orange'],
      hd_btn_czlb_png: ['礼包', 'present red'],
      hd_btn_xxzl_png: ['活动', 'calendar gold'],
    }),

    'hd_btn_event*_png': eventIcon,
    hd_btn_lan_png: { tone: 'mint' },
    xsg_img_sz1_png: { kind: 'tassel' },
    xsg_img_sz2_png: { kind: 'tassel' },
  },
  visits: [
    {
      open: ['WonderfulAct'],
      idle: { firstBtn: 'the place of the player is in sight' },
      opensMore: true,
    },
    { open: ['OpenServiceAct'], opensMore: true },
    ['GiftMainView'],
    { open: ['ActivityMain'], opensMore: true },
  ],
});
