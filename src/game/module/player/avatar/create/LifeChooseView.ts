import { PRIMARY_ATTRIBUTES } from '@/common/config/AttrId';
import { AvatarConfig, type BirthRow } from '@/common/config/AvatarConfig';
import { AvaGender } from '@/common/config/FaceType';
import type { Face } from '@/common/figure/randomFace';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import { SoundConst } from '@/framework/sound/SoundConst';
import { SoundManager } from '@/framework/sound/SoundManager';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { BirthAttribute } from './BirthAttributeItem';
import { draft } from './draft';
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
    const begun = draft.read();
    this.nameInput.text = begun?.name ?? randomName(gender);
    this.#choose(begun?.birth ?? 1);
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
    this.listen(this.nameInput, 'change', () => this.#keep());
    this.tap(this.diceImg, () => {
      this.nameInput.text = randomName(this.#gender);
      this.#keep();
    });
    this.tap(this.startBtn, () => void this.#start());
    this.tap(this.backBtn, () => {
      draft.save({ gender: this.#gender, face: this.#face });
      this.closeSelf();
    });
  }

  #choose(id: number): void {
    const row = AvatarConfig.getBirthDataById(id);
    if (!row) return;
    this.#birth = id;
    this.birthList.selectedIndex = AvatarConfig.birth.rows.indexOf(row);
    this.nameLb.textFlow = trRich(BIRTH_NAME, row.name);
    this.descLb.textFlow = trRich(PLAIN, new Rich(row.des));
    this.birthImg.source = row.birthimg ?? '';
    this.attributeList.items = attributesOf(row);
    this.#keep();
  }

  /** The server decides on the name; a refusal leaves all as it is for another try. */
  async #start(): Promise<void> {
    const gender = this.#gender;
    this.startBtn.enabled = false;
    const answer = await this.applyFunc(
      ProtoType.AVATAR_CREATEROLE_REQ,
      this.nameInput.text,
      gender,
      this.#birth,
      faceText(gender, this.#face),
    );
    if (!answer?.ok) this.startBtn.enabled = true;
  }

  #keep(): void {
    draft.save({ gender: this.#gender, face: this.#face, birth: this.#birth, name: this.nameInput.text });
  }
}

/** What a role of this birth begins with, beside the most that any other does. */
function attributesOf(birth: BirthRow): BirthAttribute[] {
  const valuesOf = (row: BirthRow) =>
    PRIMARY_ATTRIBUTES.map((_, index) => Number(row[`initattr${index + 1}` as keyof BirthRow]));
  const most = Math.max(...AvatarConfig.birth.rows.flatMap(valuesOf));
  const values = valuesOf(birth);
  return PRIMARY_ATTRIBUTES.map((id, index) => ({
    name: AvatarConfig.getAttrNameById(id),
    value: values[index]!,
    most,
    effect: AvatarConfig.attribute.find({ turn: id })?.name ?? '',
  }));
}

/** A family name and a given name, drawn apart. */
function randomName(gender: number): string {
  const { rows } = AvatarConfig.avaName;
  const draw = () => rows[Math.floor(Math.random() * rows.length)];
  return `${draw()?.first ?? ''}${draw()?.[gender === AvaGender.FEMALE ? 'woman' : 'man'] ?? ''}`;
}
