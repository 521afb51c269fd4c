import type { Container, EventMode } from 'pixi.js';
import type { MixinArguments } from './Box';
import { Group } from './Group';
import { SkinInstance } from './SkinInstance';
import { findSkin } from './theme';

/** The parts of every skin, by skin name; the skin compiler fills it in. */
// biome-ignore lint/suspicious/noEmptyInterface: augmented by the compiled skins
export interface SkinParts {}

type SkinName = keyof SkinParts extends never ? string : keyof SkinParts & string;
type PartsOf<Name> = Name extends keyof SkinParts ? SkinParts[Name] : object;

type ComponentConstructor = new (...args: MixinArguments) => Component;

/** Look, states and properties come from a skin. Extend it through `skinned`. */
export class Component extends Group {
  /** The skin that a new object wears; `skinned` sets it. */
  static readonly skin: string = '';

  #skin: SkinInstance | undefined;
  #skinName = '';
  #currentState = '';
  #enabled = true;
  #created = false;
  readonly #properties = new Map<string, unknown>();

  constructor() {
    super();
    const { skin } = this.constructor as typeof Component;
    if (skin) this.skinName = skin;
    this.on('added', this.create, this);
  }

  /** The skin worn. Another name changes it at once, also while the component is shown. */
  get skinName(): string {
    return this.#skinName;
  }
  set skinName(name: string) {
    if (name === this.#skinName) return;
    this.#skinName = name;
    this.#takeOff();
    const data = findSkin(name);
    if (data) this.#putOn(data, name);
    if (this.#created) this.skinChanged();
  }

  /** The state whose look is shown; empty for the plain look. */
  get currentState(): string {
    return this.#currentState;
  }
  set currentState(state: string) {
    if (state === this.#currentState) return;
    this.#currentState = state;
    this.#skin?.apply(state);
  }

  /** A disabled component takes no touches and shows the skin's "disabled" state where there is one. */
  get enabled(): boolean {
    return this.#enabled;
  }
  set enabled(value: boolean) {
    if (value === this.#enabled) return;
    this.#enabled = value;
    this.updateState();
  }

  /** What is set while the component is disabled holds once it is enabled again. */
  override get eventMode(): EventMode | undefined {
    return this.#enabled ? super.eventMode : 'none';
  }
  override set eventMode(mode: EventMode | undefined) {
    super.eventMode = mode;
  }

  /** Whether something may still come that fills what is empty here. Emits `answered` once it has. */
  get awaitsReplies(): boolean {
    return false;
  }

  hasState(state: string): boolean {
    return this.#skin?.data.states?.includes(state) ?? false;
  }

  /** A part by a name made in code, such as `item${i}`; undefined when this skin lacks it. */
  part<Part extends Container = Container>(name: string): Part | undefined {
    return this.#skin?.parts.get(name) as Part | undefined;
  }

  /**
   * Runs `childrenCreated` when it has not run yet. It happens by itself when the component gets a parent or
   * data, or is opened.
   */
  create(): void {
    if (this.#created) return;
    this.#created = true;
    this.childrenCreated();
  }

  /** Once, after construction: the place to fill parts and to listen to them. */
  protected childrenCreated(): void {}

  /** The skin was changed after creation: parts are new objects. */
  protected skinChanged(): void {}

  /** Chooses the state to show; components with states override it. */
  protected updateState(): void {
    this.currentState = !this.#enabled && this.hasState('disabled') ? 'disabled' : '';
  }

  /** A property given to `skinned` changed. */
  protected propertyChanged(_key: string): void {}

  /** For properties that skins bind to; see `skinned`. */
  readProperty(key: string, start: unknown): unknown {
    return this.#properties.has(key) ? this.#properties.get(key) : start;
  }

  writeProperty(key: string, value: unknown): void {
    this.#properties.set(key, value);
    this.#skin?.update(key, this.#currentState);
    this.propertyChanged(key);
  }

  #putOn(data: NonNullable<ReturnType<typeof findSkin>>, name: string): void {
    this.#skin = new SkinInstance(this, data, name);
    for (const [id, part] of this.#skin.parts) (this as unknown as Record<string, unknown>)[id] = part;
    if (this.#currentState) this.#skin.apply(this.#currentState);
  }

  #takeOff(): void {
    if (!this.#skin) return;
    for (const id of this.#skin.parts.keys()) delete (this as unknown as Record<string, unknown>)[id];
    this.#skin.remove();
    this.#skin = undefined;
  }
}

/** What `skinned` returns: the base class whose objects also have the skin's parts and the given properties. */
type Skinned<Base extends ComponentConstructor, Parts, Properties> = Base &
  (new (
    ...args: MixinArguments
  ) => Parts & Properties);

/**
 * A base class that wears a skin: `class ArenaView extends skinned(BaseView, 'ArenaViewSkin')`. The skin's parts
 * are typed members that exist when `super()` returns. Properties given with their start values are open to
 * skins: one that uses the component sets them, its own skin binds to them as "{bgStr}" and follows changes.
 */
export function skinned<
  Base extends ComponentConstructor,
  Name extends SkinName,
  Properties extends object = Record<never, never>,
>(Base: Base, skin: Name, properties?: Properties): Skinned<Base, PartsOf<Name>, Properties> {
  const Class = class extends (Base as ComponentConstructor) {
    static readonly skin = skin;
  };
  for (const [key, start] of Object.entries(properties ?? {})) {
    Object.defineProperty(Class.prototype, key, {
      configurable: true,
      get(this: Component) {
        return this.readProperty(key, start);
      },
      set(this: Component, value: unknown) {
        this.writeProperty(key, value);
      },
    });
  }
  return Class as unknown as Skinned<Base, PartsOf<Name>, Properties>;
}
