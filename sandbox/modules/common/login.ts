import { defineSandbox } from '@sandbox/module';

/** The login screen's pictures. */
export default defineSandbox({
  pictures: {
    dl_bg_dld_jpg: { kind: 'valley' },
    // Along the top of tall screens on some channels.
    kp_bg_bjt_jpg: { kind: 'backdrop', size: [720, 90] },
    dl_btn_jryx_png: { kind: 'button', text: '进入游戏', size: [249, 77] },
    dl_btn_dlyx_png: { kind: 'button', text: '登录游戏', size: [249, 77] },
    dl_btn_gg_png: { kind: 'badge', icon: 'scroll-unfurled', text: '公告' },
    dl_btn_slts_png: { kind: 'badge', icon: 'shield', tone: 'jade', text: '适龄提示' },
    dl_btn_zxzh_png: { kind: 'badge', icon: 'exit-door', tone: 'rose', text: '注销账号' },
    dl_img_hb_png: { kind: 'plate', text: '火爆', tone: 'red', size: [64, 34] },
    dl_img_wh_png: { kind: 'plate', text: '维护', tone: 'gray', size: [64, 34] },
    dl_img_zx_png: { kind: 'plate', text: '新服', tone: 'jade', size: [64, 34] },
    dl_img_zj_png: { kind: 'plate', text: '最近', tone: 'gold', size: [64, 34] },
    dl_img_fwqlbd_png: { kind: 'row', size: [375, 84] },
    dl_btn_xz_png: { kind: 'plate', tone: 'gold', size: [186, 76] },
    dl_btn_ct_png: { kind: 'plate', tone: 'paper', size: [186, 76] },
    dl_img_jzzs_png: { kind: 'divider', size: [182, 4] },
    // Lamps that stay as they are, whatever the state of their server: they must not seem to tell it.
    dl_img_lv_png: { kind: 'thumb', tone: 'gold', size: [36, 36] },
    dl_img_hong_png: { kind: 'thumb', tone: 'gold', size: [36, 36] },
    dl_img_xfd_png: { kind: 'slot', size: [520, 68] },
    dl_btn_close_png: { kind: 'knob', size: [84, 72] },
  },
});
