/*
 * Lets the player choose a birth and a name for a role whose gender and face are handed over on
 * opening, then asks the server to make it. Opening also draws a random name and chooses birth 1,
 * and a tap on the list runs the same choice with another id. The start button sends the name in
 * the input with the stored gender, birth and face.
 */
import { PRIMARY_ATTRIBUTES } from '@/common/config/AttrId';
import { AvatarConfig, type BirthRow } from '@/common/config/AvatarConfig';
import { AvaGender } from '@/common/config/FaceType';
import type { Face } from '@/common/figure/randomFace';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { Label } from '@/engine/ui/Label';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import { SoundConst } from '@/framework/sound/SoundConst';
import { SoundManager } from '@/framework/sound/SoundManager';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { faceText } from './faces';

const PLAIN = 3002;
const BIRTH_NAME = 3003;
const PROMPT = 3034;

/** Birth and name of a new role, after its face. */
export class LifeChooseView extends skinned(BaseView, 'LifeChooseSkin') {
  #gender: number = AvaGender.MALE;
  #face: Face = {};
  #birth = 1;

  override open(gender: number, face: Face): void {
    super.open(gender, face);
    this.#gender = gender;
    this.#face = face;
    this.nameInput.text = randomName(gender);
    this.#choose(1);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_lifeChoose');
    this.nameInput.prompt = tr(PROMPT);
    this.nameInput.maxChars = AvatarConfig.getInitNumber('nameMax');
    this.birthList.items = AvatarConfig.birth.rows;
    this.listen(this.birthList, 'itemtap', ({ item }: ItemTap<BirthRow>) => {
      SoundManager.getInstance().playEffect(SoundConst.button);
      this.#choose(item.id);
    });
    this.tap(this.diceImg, () => {
      this.nameInput.text = randomName(this.#gender);
    });
    this.tap(this.startBtn, () => void this.#start());
    this.tap(this.backBtn, () => this.closeSelf());
  }

  #choose(id: number): void {
    const row = AvatarConfig.getBirthDataById(id);
    // An id without a row leaves both the screen and the birth to be sent as they were.
    if (!row) return;
    this.#birth = id;
    this.birthList.selectedIndex = AvatarConfig.birth.rows.indexOf(row);
    this.nameLb.textFlow = trRich(BIRTH_NAME, row.name);
    this.descLb.textFlow = trRich(PLAIN, new Rich(row.des));
    this.birthImg.source = row.birthimg ?? '';
    // The columns and labels count from 1 in the order of PRIMARY_ATTRIBUTES: index 0 reads
    // initattr1 and fills the label attr1.
    PRIMARY_ATTRIBUTES.forEach((attribute, index) => {
      const value = row[`initattr${index + 1}` as keyof BirthRow];
      const label = this.part<Label>(`attr${index + 1}`)!;
      label.textFlow = trRich(PLAIN, `${AvatarConfig.getAttrNameById(attribute)}${value}`);
    });
  }

  /** The server decides on the name; a refusal leaves all as it is for another try. */
  async #start(): Promise<void> {
    const gender = this.#gender;
    // Disabled before the wait, so that a second tap can't ask for another role meanwhile.
    this.startBtn.enabled = false;
    const answer = await this.applyFunc(
      ProtoType.AVATAR_CREATEROLE_REQ,
      this.nameInput.text,
      gender,
      this.#birth,
      faceText(gender, this.#face),
    );
    // No answer at all is treated like a refusal. After a success the button stays disabled.
    if (!answer?.ok) this.startBtn.enabled = true;
  }
}

/** A family name and a given name, drawn apart. */
function randomName(gender: number): string {
  const { rows } = AvatarConfig.avaName;
  // With 4 rows a random 0.6 gives index 2. An empty table gives no row, and the name becomes an
  // empty text.
  const draw = () => rows[Math.floor(Math.random() * rows.length)];
  return `${draw()?.first ?? ''}${draw()?.[gender === AvaGender.FEMALE ? 'woman' : 'man'] ?? ''}`;
}
