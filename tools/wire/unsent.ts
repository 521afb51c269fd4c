import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, relative } from 'node:path';
import { API, type Checker, type Symbol as Member, SymbolFlags, type Type, TypeFlags } from 'typescript/sync';
import { eventKeys, keysOf } from '@sandbox/game/exchanges';
import { RequestReader } from '../check/RequestReader';
import { SourceFile } from '../check/SourceFile';
import { ROOT } from '../command';
import type { ModuleMessages } from './messages';

/** Names what modules declare of their messages, for the compiler to look it up. */
const FILE = `${ROOT}/.cache/declared.ts`;
const MODEL =
  'type Model<Name extends string> = Name extends keyof ControllerModels ? ControllerModels[Name] : never;\n';

/** What declares no keys of the server. */
const KERNEL = /^(?:src\/(?:framework|engine)|node_modules)\//;

/** The folder of a module; what several share is filled in any of their area. */
const MODULE = /^src\/game\/module\/[^/]+\/(?!shared)[^/]+|^src\/game\/module\/[^/]+/;

/** A type, or a key: "ArenaRecord", "ArenaRecord.suc". */
export interface Place {
  name: string;
  file: string;
}

/** Keys that came, each with those below it; `*` stands for the entries of lists and of maps by number. */
interface Came {
  [key: string]: Came;
}

/** The keys that the client declares of what the server says, and that no exchange of a test or tour ever brought. */
export function findUnsent(modules: readonly ModuleMessages[]): Place[] {
  const files = SourceFile.ofClient();
  const controllers = new Map(modules.map((module) => [module, fileOfController(module, files)]));
  writeDeclared(controllers);
  const api = new API({ cwd: ROOT });
  try {
    const { options } = api.parseConfigFile(`${ROOT}/tsconfig.json` as never);
    const roots = [FILE, `${ROOT}/.generated/requests.ts`, `${ROOT}/src/game/main.ts`];
    const { checker } = api.createProgram(roots as never, options).getProject();
    const [declared] = checker.getExportsOfModule(checker.getSymbolOfSourceFile(FILE as never)!);
    const table = checker.getDeclaredTypeOfSymbol(declared!);
    const comparison = new Comparison(checker, files);
    for (const [module, controller] of controllers) {
      const entry = checker.getTypeOfSymbol(table.getProperty(module.name)!);
      comparison.add(module.name, entry, cameIn(module), controller?.path ?? module.name);
    }
    return comparison.result();
  } finally {
    api.close();
  }
}

/** Events have none of their own. */
function fileOfController(
  { controller }: ModuleMessages,
  files: readonly SourceFile[],
): SourceFile | undefined {
  return files.find(({ text }) => text.includes(`export class ${controller.constructor.name} `));
}

function writeDeclared(controllers: ReadonlyMap<ModuleMessages, SourceFile | undefined>): void {
  const lines = [...controllers].map(([{ name }, file]) => {
    const bodies = file ? new RequestReader(file).bodies() : [];
    return `  ${name}: { model: Model<'${name}'>; bodies: [${bodies.join(', ')}] };\n`;
  });
  mkdirSync(dirname(FILE), { recursive: true });
  writeFileSync(FILE, `${MODEL}export interface Declared {\n${lines.join('')}}\n`);
}

function cameIn({ requests, pushes, controller }: ModuleMessages): Came {
  const came: Came = {};
  const { ids = [] } = (controller as { record?: { ids: readonly number[] } }).record ?? {};
  const replies = requests.flatMap(({ name }) => [name, name.replace(/_REQ$/, '_RES')]);
  for (const message of [...replies, ...pushes, ...ids.map(eventKeys)])
    for (const path of keysOf(message)) {
      let at = came;
      for (const key of path.split('.')) at = at[key] ??= {};
    }
  return came;
}

class Comparison {
  readonly #missing = new Map<string, Place>();
  readonly #sent = new Set<string>();
  /** Where types may have more than came. */
  readonly #excused = new Set<Came>();
  /** Pairs of a type and what came for it, so that types that name themselves come to an end. */
  readonly #seen = new Map<Came, Set<number>>();

  constructor(
    private readonly checker: Checker,
    private readonly files: readonly SourceFile[],
  ) {}

  add(name: string, entry: Type, came: Came, file: string): void {
    const typeOf = (type: Type, key: string) => this.checker.getTypeOfSymbol(type.getProperty(key)!);
    const model = typeOf(entry, 'model');
    const isEvent = model.getProperty('record') && model.getProperty('state');
    const bodies = this.checker.getTypeArguments(typeOf(entry, 'bodies') as never);
    for (const type of bodies) this.#compare(type, came, { name, file });
    const state = isEvent ? typeOf(model, 'state') : model;
    // Of what bodies describe, the state holds what the client has made of it.
    for (const { name: key } of bodies.flatMap((type) => type.getProperties()))
      if (came[key]) this.#excuse(came[key]);
    this.#compare(state, came, { name: isEvent ? `${name}.state` : name, file });
  }

  result(): Place[] {
    return [...this.#missing].flatMap(([id, place]) => (this.#sent.has(id) ? [] : place));
  }

  #excuse(came: Came): void {
    this.#excused.add(came);
    for (const below of Object.values(came)) this.#excuse(below);
  }

  #entriesOf(came: Came): Came {
    const whole = entriesOf(came);
    if (this.#excused.has(came)) this.#excuse(whole);
    return whole;
  }

  /** `place` stands for a type that has no name. */
  #compare(whole: Type, came: Came, place: Place): void {
    const type = whole.getNonNullableType();
    const seen = this.#seen.get(came) ?? new Set();
    this.#seen.set(came, seen);
    if (seen.has(type.id)) return;
    seen.add(type.id);
    if (type.isUnionType()) {
      for (const part of type.getTypes()) this.#compare(part, came, place);
      return;
    }
    if (!(type.flags & (TypeFlags.Object | TypeFlags.Intersection))) return;
    const symbol = type.getSymbol();
    const own = symbol && !symbol.name.startsWith('__') ? placeOf(symbol, place) : place;
    if (/^(Readonly)?(Array|Map)$/.test(own.name) || this.checker.isTupleType(type)) {
      const entry = this.checker.getTypeArguments(type as never).at(-1);
      if (entry) this.#compare(entry, this.#entriesOf(came), place);
      return;
    }
    if (KERNEL.test(own.file)) return;
    const entry = type.getStringIndexType() ?? type.getNumberIndexType();
    if (entry) this.#compare(entry, this.#entriesOf(came), place);
    for (const property of type.getProperties()) this.#compareKey(property, own, came);
  }

  #compareKey(property: Member, type: Place, came: Came): void {
    const { name: key, flags, declarations } = property;
    const owner = property.getParent();
    const { file } = placeOf(property, type);
    if (!(flags & SymbolFlags.Property) || key.startsWith('#') || KERNEL.test(file)) return;
    const hasOwner = owner && !owner.name.startsWith('__');
    const place = { name: `${hasOwner ? owner.name : type.name}.${key}`, file };
    // `Partial<Look>` and its like have the keys of `Look`.
    const id = declarations[0] ? `${file} ${declarations[0].index}` : place.name;
    const below = came[key];
    if (below) {
      this.#sent.add(id);
      this.#compare(this.checker.getTypeOfSymbol(property), below, place);
    } else if (
      !this.#excused.has(came) &&
      !this.#isSet(property, place) &&
      (hasOwner || !this.#missing.has(id))
    )
      this.#missing.set(id, place);
  }

  /** Whether a field of a class or of an event's state is filled by the client's own code. */
  #isSet(property: Member, place: Place): boolean {
    const isOfClass = (property.getParent()?.flags ?? 0) & SymbolFlags.Class;
    if (!isOfClass && !place.name.includes('.state.')) return false;
    const { name } = property;
    const { file } = place;
    const change = String.raw`\.${name}(?:\[[^\]]*\])?(?:\s*=[^=>]|\+\+|--|\s*[-+|?]{1,2}=|\.(?:set|add|push|delete)\()`;
    const other = String.raw`assign\([^;]*\b${name}\b|[-+]{2}\w+\.${name}\b|\binto\('${name}'\)|readonly ${name}\b|updateData\(\{[^}]*\b${name}\b`;
    const set = new RegExp(`${change}|${other}`);
    const [folder] = MODULE.exec(file) ?? [dirname(file)];
    return this.files.some(({ path, text }) => path.startsWith(folder) && set.test(text));
  }
}

/** What the entries of a list or map have; a single one may have come in its place. */
function entriesOf(came: Came): Came {
  const whole: Came = {};
  for (const part of [came, ...Object.values(came)]) addTo(whole, part);
  return whole;
}

function addTo(whole: Came, part: Came): void {
  for (const [key, below] of Object.entries(part)) addTo((whole[key] ??= {}), below);
}

/** Where a name is declared; what the compiler puts together lies where it was met. */
function placeOf({ name, declarations }: Member, { file }: Place): Place {
  const path = declarations[0] && relative(ROOT, String(declarations[0].path));
  return { name, file: path && path !== relative(ROOT, FILE) ? path : file };
}
