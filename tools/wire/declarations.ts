import { dirname, join } from 'node:path';
import type { Content } from '@sandbox/content';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { SourceFile } from '../check/SourceFile';
import { IMPORT, type ModuleMessages } from './messages';

/**
 * What the code says of the keys of a module's messages and of its tables: types, the fields of its state, its numbers.
 */
export class Declarations {
  readonly #files = new Map(SourceFile.ofClient().map((file) => [file.path, file]));
  readonly #classes = new Map<string, SourceFile>();

  /** The constants that are records, such as the states that events begin with, and the types of records. */
  readonly #records: { keys: string[]; text: string; file: SourceFile; isType: boolean }[] = [];

  /** Tables of numbers by their names, for comments that say "one of". */
  readonly #numbers = new Map<string, string>();

  /** The settings that code asks for by name, by the class that reads them. */
  readonly #settings = new Map<string, Set<string>>();

  /** How many things of the client have a name; what was declared already, where that is one alone. */
  readonly #namesakes = new Map<string, number>();
  readonly #told = new Set<string>();

  constructor(private readonly tables: Content['tables'] = {}) {
    for (const file of this.#files.values()) {
      for (const [text, type] of file.text.matchAll(RECORD))
        this.#records.push({
          text: text.replace('export ', ''),
          file,
          keys: keysOf(text),
          isType: type !== undefined,
        });
      for (const [, name] of file.text.matchAll(/^export (?:abstract )?class (\w+)/gm))
        this.#classes.set(name!, file);
      for (const [text, name] of file.text.matchAll(NUMBERS)) this.#numbers.set(name!, text);
      for (const [, name] of file.text.matchAll(NAME))
        this.#namesakes.set(name!, (this.#namesakes.get(name!) ?? 0) + 1);
      const [, own] = /^export class (\w+Config) /m.exec(file.text) ?? [];
      for (const [, config, key] of file.text.matchAll(SETTING)) {
        const reader = config === 'this' ? own : config;
        if (reader)
          this.#settings.set(reader, (this.#settings.get(reader) ?? new Set()).add(key!.replace(PART, '…')));
      }
    }
  }

  /** A declaration each, with its comment; of what only one thing is called, the first time that it is named. */
  of({ name: module, controller, requests, configs }: ModuleMessages): string[] {
    const { found, add, declare, follow } = this.#gather();
    const own = [controller.constructor.name, ...lineage(controller.model)].flatMap(
      (name) => this.#classes.get(name) ?? [],
    );
    for (const file of own) {
      for (const [, name] of file.text.matchAll(/this\.(?:requests|pushes)<(\w+)>/g)) declare(name!, file);
    }
    for (const { sends, brings = '' } of requests) {
      for (const [type, path, name] of `${sends} ${brings}`.matchAll(IMPORT)) {
        const file = this.#files.get(`${path!.replace(/^(\.\.\/src|@)/, 'src')}.ts`);
        if (file) declare(name!, file, !sends.includes(type));
      }
    }
    for (const name of lineage(controller.model)) {
      const file = this.#classes.get(name);
      if (!file) continue;
      declare(name, file);
      // What it takes in by a way of its own, described by name or in place.
      const [, body = ''] = /^ {2}override updateData\(([^)]*)/m.exec(file.text) ?? [];
      const [, inPlace] = /: (\{[^)]*\})/.exec(body) ?? [];
      if (inPlace) add(`/** What messages bring besides. */\ntype FurtherKeys = ${inPlace};`, file);
      for (const [type] of body.matchAll(/\b[A-Z]\w+/g)) declare(type, file);
    }
    for (const name of configs) {
      const file = this.#classes.get(name);
      if (file) add(this.#tablesOf(name, file.text), file);
    }
    const state = (controller.model as { state?: object } | undefined)?.state;
    if (state) for (const [text, file] of this.#stateOf(state, module)) add(text, file ?? own[0]!);
    const folders = new Set(own.map(({ path }) => dirname(path)).filter((path) => path.includes('/module/')));
    for (const file of this.#files.values()) {
      if (!folders.has(dirname(file.path))) continue;
      for (const [text, name] of file.text.matchAll(NUMBERS)) if (/^[A-Z]/.test(name!)) add(text, file);
    }
    follow();
    return [...found];
  }

  /** The tables that belong to no single module: items, realms, monsters, skills and others. */
  shared(modules: readonly ModuleMessages[]): string[] {
    const { found, add, follow } = this.#gather();
    const told = new Set(modules.flatMap(({ configs }) => configs));
    for (const [name, file] of this.#classes) {
      if (/(?<!^Base)Config$/.test(name) && !told.has(name)) add(this.#tablesOf(name, file.text), file);
    }
    follow();
    return [...found];
  }

  /** Collects declarations; `follow` adds those of the types that they name, as far as none stands elsewhere. */
  #gather() {
    const found = new Set<string>();
    const named: [name: string, from: SourceFile][] = [];
    const add = (text: string, from: SourceFile, isOwn = true) => {
      if (!text || found.has(text) || (!isOwn && this.#told.has(text))) return;
      found.add(text);
      for (const [, name] of text.matchAll(NAME)) if (this.#namesakes.get(name!) === 1) this.#told.add(text);
      for (const name of new Set(text.replace(COMMENTS, '').match(/\b[A-Z]\w+/g))) named.push([name, from]);
      for (const [, name] of text.matchAll(/`(\w+)`/g)) add(this.#numbers.get(name!) ?? '', from, false);
    };
    const declare = (name: string, from: SourceFile, isOwn = true) => {
      const file = EXPLAINED.includes(name) ? undefined : this.#fileOf(name, from);
      if (file) add(declarationIn(file.text, name), file, isOwn);
    };
    const follow = () => {
      for (const [name, from] of named) declare(name, from, false);
    };
    return { found, add, declare, follow };
  }

  /** The tables that a class reads, with the type of their rows; settings with the values that the sandbox gives them. */
  #tablesOf(config: string, text: string): string {
    const tables = [...text.matchAll(TABLE)].map(([, kind, row, name]) => {
      if (kind === 'Table') return `  ${name}: ${row ?? 'object'};\n`;
      const values = Object.entries(this.tables[name!] ?? {});
      if (values.length && values.length <= MANY) {
        const settings = values.map(([key, { value }]) => `    ${key}: ${JSON.stringify(value)};\n`);
        return `  ${name}: {\n${settings.join('')}  };\n`;
      }
      // Code that reads several tables doesn't say here which of them has a key.
      const keys = text.split('new Settings').length === 2 ? [...(this.#settings.get(config) ?? [])] : [];
      return `  ${name}: { ${keys.join(', ')} };\n`;
    });
    return tables.length
      ? `/** Tables of the game configuration. */\ninterface ${config} {\n${tables.join('')}}`
      : '';
  }

  /** The tables that an event's state begins with, its own first, and the keys that stand in none. */
  #stateOf(state: object, module: string): [text: string, file?: SourceFile][] {
    const keys = new Set(Object.keys(state));
    const rest = new Set(keys);
    const folder = this.#folderOf(module);
    const fitting = this.#records.filter(({ keys: own }) => own.every((key) => keys.has(key)));
    const isOwn = ({ file }: { file: SourceFile }) => dirname(file.path) === folder;
    const found: [string, SourceFile?][] = [];
    for (const tables of [fitting.filter(isOwn), fitting.filter(({ isType }) => !isType)]) {
      const told = (table: { keys: string[] }) => table.keys.filter((key) => rest.has(key)).length;
      const [table] = tables.sort((a, b) => told(b) - told(a));
      if (!table || !told(table)) continue;
      found.push([table.text, table.file]);
      for (const key of table.keys) rest.delete(key);
    }
    const others = Object.entries(state).filter(([key]) => rest.has(key));
    const added = others.map(([key, value]) => `  ${key}: ${startOf(value)},\n`).join('');
    return added ? [...found, [`const state = {\n${added}}`]] : found;
  }

  /** Where an event is described that has no classes of its own. */
  #folderOf(module: string): string | undefined {
    const files = [...this.#files.values()].filter(({ path }) =>
      /\/module\/.*(?<!\/modules)\.ts$/.test(path),
    );
    const file =
      files.find(({ text }) => text.includes(`name: '${module}'`)) ??
      files.find(({ text }) => text.includes(`'${module}'`));
    return file && dirname(file.path);
  }

  /** Where a type that a file uses is declared. */
  #fileOf(name: string, from: SourceFile): SourceFile | undefined {
    if (declarationIn(from.text, name)) return from;
    for (const [, imported, path] of from.text.matchAll(/^import (?:type )?\{([^}]*)\} from '([^']+)'/gm)) {
      if (!new RegExp(`\\b${name}\\b`).test(imported!)) continue;
      const file = path!.startsWith('@/') ? path!.replace('@', 'src') : join(dirname(from.path), path!);
      return this.#files.get(`${file}.ts`);
    }
    return undefined;
  }
}

/** A table with more settings than this holds texts. */
const MANY = 100;

/** What a declaration is called. */
const NAME = /^(?:export |abstract )*(?:interface|type|const|class) (\w+)/gm;
const COMMENTS = /\/\*\*[\s\S]*?\*\//g;
const COMMENT = /(?:^ *\/\*\*(?:(?!\*\/)[\s\S])*\*\/\n)?/.source;
/** A table of numbers by name. */
const NUMBERS = new RegExp(
  `${COMMENT}^export const (\\w+) = \\{(?:[^{}()'.]|\\/\\*\\*[\\s\\S]*?\\*\\/)*\\} as const.*;`,
  'gm',
);

const TABLE = /new (Table|Settings)(?:<([^()]*)>)?\(\s*['`]([\w${}]+)/g;
const SETTING = /(\w+)\.getInit\w+(?:<[^>]*>)?\(\s*['`]([^'`]+)/g;
/** What a name is put together from. */
const PART = /\$\{[^}]*\}?/g;
const RECORD = new RegExp(
  `${COMMENT}^(?:export )?(?:const \\w+(?:: \\w+)? =|((?:interface|type) \\w+(?: =)?)) \\{(?:.* \\}|$[\\s\\S]*?^\\});?`,
  'gm',
);

/** The keys of a record, of one line or several; not those of records in it. */
function keysOf(text: string): string[] {
  const bare = text.replace(COMMENTS, '').replace(/;$/, '').trim();
  const line = bare.slice(bare.indexOf('{') + 1, -1).replace(/\{[^{}]*\}/g, '');
  const keys = bare.includes('\n')
    ? bare.matchAll(/^ {2}(\w+)(?=[:,])/gm)
    : line.matchAll(/(?:^|,) (\w+)(?=[:,]| $)/g);
  return [...keys].map(([, key]) => key!);
}

/** What `docs/wire` explains, and how the client merges. */
const EXPLAINED = ['ActivityRecord', 'ActivityBaseModel', 'Countdown', 'MergeOptions', 'ClanMerge'];

function startOf(value: unknown): string {
  return value instanceof Countdown ? 'new Countdown()' : JSON.stringify(value);
}

/** The names of a model's class and of those that it extends. */
function lineage(model: object | undefined): string[] {
  const names: string[] = [];
  for (let at = model && Object.getPrototypeOf(model); at && at !== BaseModel.prototype; ) {
    names.push(at.constructor.name);
    at = Object.getPrototypeOf(at);
  }
  return names;
}

/** A type with its comment, a list or number that types and rules name, or the fields of a class. */
function declarationIn(text: string, name: string): string {
  const long = new RegExp(`${COMMENT}^(?:export )?interface ${name}\\b[\\s\\S]*?(?:^\\}|\\{\\})$`, 'm');
  const short = new RegExp(`${COMMENT}^(?:export )?type ${name}\\b[\\s\\S]*?;$(?!\\n[ }])`, 'm');
  const constant = new RegExp(`${COMMENT}^(?:export )?const ${name}(?:: \\w+)? = [^;(]*;$`, 'm');
  const found =
    long.exec(text) ?? short.exec(text) ?? (/^[A-Z_\d]+$/.test(name) ? constant.exec(text) : null);
  return found?.[0].replace('export ', '') ?? fieldsOf(name, text);
}

/** The fields of a class that the server fills, and how it takes them in; nothing that is worked out. */
function fieldsOf(name: string, text: string): string {
  const [, body = ''] =
    new RegExp(`^export (?:abstract )?class ${name}\\b[^{]*\\{$([\\s\\S]*?)^\\}`, 'm').exec(text) ?? [];
  const found: string[] = [];
  let field: string[] = [];
  for (const line of body.split('\n')) {
    field.push(line);
    // Whatever ends here began with its comment.
    if (!/^ {2}(?:\S.*;|\}.*)$/.test(line)) {
      if (!line) field = [];
      continue;
    }
    const [first = ''] = field.filter((part) => !/^ *(?:\/\*\*|\*)/.test(part));
    const isRules = /^ {2}static (?:override )?readonly rules =/.test(first);
    const isField = /^ {2}(?:readonly )?\w+[?!]?(?: =|:)/.test(first) && !first.includes('=>');
    if (isRules || isField) found.push(...field);
    field = [];
  }
  return found.length ? `class ${name} {\n${found.join('\n')}\n}` : '';
}
