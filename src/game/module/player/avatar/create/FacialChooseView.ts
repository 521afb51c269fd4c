/*
 * Lets the player put together a face from parts and keeps one face for each gender while the view
 * lives. Choosing a gender rebuilds the tabs and shows that gender's face; a tab fills the list
 * with its parts, and a tapped part, a preset or a random face all go through `#show`, which
 * stores the face and redraws it. Saving either passes gender and face on to the next screen of
 * role creation or, once `setResetRole` has been called, sends them with a reset card.
 */
import { sendCardInTurn } from '@/common/bag/sendInTurn';
import { AvatarConfig, type FaceRow } from '@/common/config/AvatarConfig';
import { AvaGender, FaceType } from '@/common/config/FaceType';
import { ItemIds } from '@/common/config/ItemIds';
import { type Face, randomFace } from '@/common/figure/randomFace';
import type { BottomBar, HeadBar } from '@/common/frame/homeBars';
import { CommTabList } from '@/common/tab/CommTabList';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { SoundConst } from '@/framework/sound/SoundConst';
import { SoundManager } from '@/framework/sound/SoundManager';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { faceText, presetFace } from './faces';

const RESET = 3029;

/** The tabs, with the texts that name them. */
const TABS: readonly [type: number, textId: number][] = [
  [FaceType.HAIR, 3021],
  [FaceType.FACE, 3022],
  [FaceType.EYEBROW, 3023],
  [FaceType.EYES, 3024],
  [FaceType.NOSE, 3025],
  [FaceType.MOUTH, 3026],
  [FaceType.ORNAMENT, 3027],
  [FaceType.BEARD, 3028],
];

/**
 * An empty state is the skin's plain look, which the female version uses.
 */
const LOOKS = {
  [AvaGender.MALE]: { state: 'male', button: 'cj_btn_xbxzn_png', body: 'cj_m_qg_png' },
  [AvaGender.FEMALE]: { state: '', button: 'cj_btn_xbxzv_png', body: 'cj_f_qg_png' },
} as const;

/** Gender and face of a new role, or of one that a reset card changes. */
export class FacialChooseView extends skinned(BaseView, 'FacialChooseSkin') {
  readonly #tabs = new CommTabList();
  /** The face last seen of each gender. */
  readonly #faces = new Map<number, Face>();
  #gender = 0;
  #type: number = FaceType.HAIR;
  /**
   * The next preset to take. It starts at 1 because a gender without a stored face already opens
   * with preset 0.
   */
  #preset = 1;
  /** The bag's cell with the reset card; nothing while a role is created. */
  #cardCell: number | undefined;

  override open(gender: number = AvaGender.MALE): void {
    super.open(gender);
    this.#chooseGender(gender);
  }

  override close(): void {
    super.close();
    this.#tabs.release();
  }

  /** Changes the role that there is, with the reset card in this cell of the bag. */
  setResetRole(cardCell: number): void {
    this.#cardCell = cardCell;
    this.backBtn.visible = true;
    this.saveBtn.label = tr(RESET);
    this.#enterBars();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_faceChoose');
    this.tap(this.maleGp, () => this.#tapGender(AvaGender.MALE));
    this.tap(this.femaleGp, () => this.#tapGender(AvaGender.FEMALE));
    this.tap(this.presetBtn, () => this.#takePreset());
    this.tap(this.randomBtn, () => this.#show(randomFace(this.#parts)));
    this.tap(this.saveBtn, () => this.#save());
    this.tap(this.backBtn, () => this.closeSelf());
    this.listen(this.tabList, 'itemtap', playTap);
    this.listen(this.faceList, 'itemtap', ({ item }: ItemTap<FaceRow>) => {
      playTap();
      // A copy with one part exchanged is shown, so the former face object stays unchanged.
      this.#show({ ...this.#face, [item.type]: item.id });
    });
  }

  get #face(): Face {
    // Holds once `#show` has run for the current gender; before that there is no entry to return.
    return this.#faces.get(this.#gender)!;
  }

  /** What this gender's faces are made of. */
  get #parts() {
    return AvatarConfig.getFaceDataByGender(this.#gender);
  }

  #tapGender(gender: number): void {
    playTap();
    this.#chooseGender(gender);
  }

  #chooseGender(gender: number): void {
    // Tapping the gender already chosen leaves face, tab and scroll position alone.
    if (gender === this.#gender) return;
    this.#gender = gender;
    const { state, button, body } = LOOKS[gender as keyof typeof LOOKS];
    this.currentState = state;
    this.genderImg.source = button;
    this.bodyImg.source = body;
    this.#buildTabs();
    // A face put together earlier comes back when the player returns to its gender. Otherwise the
    // first preset is taken, or an empty face if there is none.
    this.#show(this.#faces.get(gender) ?? presetFace(gender, 0) ?? {});
    this.faceScr.scrollY = 0;
  }

  #buildTabs(): void {
    // A type for which this gender has no parts gets no tab. If the tab that was open disappears
    // this way, the hair tab takes over.
    const tabs = TABS.filter(([type]) => this.#parts[type]);
    if (!tabs.some(([type]) => type === this.#type)) {
      this.#type = FaceType.HAIR;
      this.tabScr.scrollX = 0;
    }
    // The former tabs are released before the same object is set up again for the new gender.
    this.#tabs.release();
    this.#tabs.initData({
      list: this.tabList,
      names: tabs.map(([, textId]) => tr(textId)),
      views: tabs.map(([type]) => type),
      onSelect: (type) => this.#selectTab(type),
      itemW: 76,
      itemH: 52,
    });
    this.#tabs.setBtnSelected(this.#type);
  }

  #selectTab(type: number): void {
    this.#type = type;
    this.#tabs.setBtnSelected(type);
    this.#fillList();
    this.faceScr.scrollY = 0;
  }

  #takePreset(): void {
    // Past the last preset the count starts over: with presets 0 to 2, taps show 1, 2, 0 and 1
    // again. Both genders share the count, so it may also be out of range after a change of
    // gender.
    if (!presetFace(this.#gender, this.#preset)) this.#preset = 0;
    this.#show(presetFace(this.#gender, this.#preset++) ?? {});
  }

  #show(face: Face): void {
    // Stored first, because `#fillList` below reads the face back to mark the chosen part.
    this.#faces.set(this.#gender, face);
    for (const type of Object.values(FaceType)) {
      // Every type is gone through, not just those in the face, so that a layer without a part is
      // emptied and keeps nothing of the face before.
      const row = AvatarConfig.getFaceDataById(face[type] ?? 0);
      this.part<Image>(`layer${type}`)!.source = row?.makeup ?? '';
      // Hair has a second picture, on an image of its own besides its layer.
      if (type === FaceType.HAIR) this.backHairImg.source = row?.hair ?? '';
    }
    this.#fillList();
  }

  #fillList(): void {
    const rows = this.#parts[this.#type] ?? [];
    this.faceList.items = rows;
    // The index is -1 when the face has no part from this list.
    this.faceList.selectedIndex = rows.findIndex(({ id }) => id === this.#face[this.#type]);
  }

  #save(): void {
    const [gender, face] = [this.#gender, this.#face];
    // Compared with undefined, so that a cell numbered 0 still counts as a card.
    if (this.#cardCell === undefined) {
      App.ViewManager.open(ViewConst.LifeChoose, gender, face);
      return;
    }
    // The request names the cell that the callback receives, which need not be the one passed in
    // here.
    sendCardInTurn(ItemIds.RESETFACE, this.#cardCell, (cell) =>
      this.applyFunc(ProtoType.AVATAR_RESETROLE_REQ, gender, faceText(gender, face), cell),
    );
    this.closeSelf();
  }

  /** At home this is a full screen like others: it needs no amounts above and no menu below. */
  #enterBars(): void {
    const head = App.ViewManager.getOpenView(ViewConst.HomeHead) as unknown as HeadBar | undefined;
    const bottom = App.ViewManager.getOpenView(ViewConst.HomeBottom) as unknown as BottomBar | undefined;
    const amounts: number[] = [];
    // The same array must go to both calls, as it is what the later removal names. A bar that
    // isn't open is skipped.
    head?.addHomeHeadIds(amounts);
    bottom?.addHomeBottomIds(ViewConst.FacialChoose);
    this.own(() => {
      head?.removeHomeHeadIds(amounts);
      bottom?.removeHomeBottomIds(ViewConst.FacialChoose);
    });
  }
}

function playTap(): void {
  SoundManager.getInstance().playEffect(SoundConst.button);
}
