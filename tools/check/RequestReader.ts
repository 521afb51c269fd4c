import { posix } from 'node:path';
import type { ESTree } from 'vite';
import { ProtoType } from '@/framework/ids/ProtoType';
import { nameOf, type SourceFile } from './SourceFile';

/** A request or another function of a module, as the compiler is told of it. */
export interface ModuleFunction {
  name: string;
  isRequest: boolean;
  /** "(taid: number, isEgg: boolean): Promise<Answer>" */
  signature: string;
  /** The message that it sends, and the type of its body: "{ taid: number; isEgg: boolean }". */
  message: string;
  body: string;
  /** The type of the reply's body, where a module describes it. */
  reply?: string | undefined;
  file: SourceFile;
}

type Node = ESTree.Node;

/** An argument of a function. */
interface Argument {
  name: string;
  type: string;
  isOptional: boolean;
  /** It may be left out, and has a value all the same. */
  hasDefault: boolean;
  isRest: boolean;
}

const ROWS = `import('@/framework/module/rows')`;
const ANSWER = `Promise<${ROWS}.Answer>`;
const ANY_BODY = 'Record<string, unknown>';
/** Types that every file knows. */
const GLOBAL = /^(Array|Readonly|ReadonlyArray|Record|Partial|Pick|Omit|Promise|Map|Set)$/;

/**
 * Reads what one file says of its module's requests and functions. It follows names within the file only: a row whose
 * body comes from elsewhere is written out as `{ ...common, body: (id: number) => ({ id }) }`.
 */
export class RequestReader {
  /** The constants, functions and methods of the file, by name. */
  readonly #named = new Map<string, Node>();

  constructor(private readonly file: SourceFile) {}

  functions(): ModuleFunction[] {
    const { file } = this;
    const found: ModuleFunction[] = [];
    const bodies: { start: number; end: number; type?: string }[] = [];
    const rows: ESTree.ObjectProperty[] = [];
    const calls: ESTree.CallExpression[] = [];
    file.visit({
      VariableDeclarator: ({ id, init }) =>
        void (id.type === 'Identifier' && init && this.#named.set(id.name, init)),
      FunctionDeclaration: (node) => void (node.id && this.#named.set(node.id.name, node)),
      MethodDefinition: ({ key, value }) => void this.#named.set(`this.${this.#text(key)}`, value),
      CallExpression: (call) => {
        const name = nameOf(call.callee);
        if (name === 'registerFunc') calls.push(call);
        const body = call.typeArguments?.params[0];
        if (name === 'requests')
          bodies.push({ start: call.start, end: call.end, type: body && this.#type(body) });
      },
      Property: (row) => {
        if (row.value.type !== 'AssignmentPattern' && !row.shorthand) rows.push(row as ESTree.ObjectProperty);
      },
    });
    for (const { key, computed, value, start } of rows) {
      const name = nameOf(key);
      const call = bodies.find((call) => call.start < start && start < call.end);
      const isRow = name && (computed ? call : name.endsWith('_REQ') && name in ProtoType);
      const row = isRow && this.#object(value);
      if (!row) continue;
      const reply = this.#replyOf(value) ?? call?.type;
      const signature = `(${this.#taken(row)}): Promise<${ROWS}.Answer<${reply ?? `${ROWS}.ReplyBody`}>>`;
      const other = this.#follow(this.#property(row, 'message'));
      const message = other?.type === 'Literal' ? String(other.value) : name;
      found.push({ name, isRequest: true, signature, message, body: this.#sent(row), reply, file });
    }
    for (const {
      arguments: [id, handler],
    } of calls) {
      const name = nameOf(id);
      const method = this.#follow(handler);
      if (!name || id?.type === 'Identifier' || !isFunction(method)) continue;
      const result = method.returnType
        ? this.#type(method.returnType.typeAnnotation)
        : name in ProtoType || method.async
          ? ANSWER
          : 'void';
      const signature = `(${this.#parameters(method)}): ${result}`;
      found.push({ name, isRequest: false, signature, message: name, body: ANY_BODY, file });
    }
    return found;
  }

  /** What a row says of its own reply: `{ ... } satisfies RequestRow<FlopBody>`. */
  #replyOf(row: Node): string | undefined {
    if (row.type !== 'TSSatisfiesExpression' || row.typeAnnotation.type !== 'TSTypeReference')
      return undefined;
    const [body] = row.typeAnnotation.typeArguments?.params ?? [];
    return body && this.#type(body);
  }

  /** The arguments that a row takes. */
  #taken(row: ESTree.ObjectExpression): string {
    const body = this.#follow(this.#property(row, 'body'));
    return isFunction(body) ? this.#parameters(body) : '';
  }

  /** The types of what the server says to requests and by itself, as far as they have a name. */
  bodies(): string[] {
    const found = new Set<string>();
    this.file.visit({
      CallExpression: ({ callee, typeArguments }) => {
        const body = typeArguments?.params[0];
        if (body && /^(requests|pushes)$/.test(nameOf(callee) ?? '')) found.add(this.#type(body));
      },
    });
    return [...found];
  }

  /** The type of the body that a row sends. What is no argument and no plain value is unknown unless the row names it. */
  #sent(row: ESTree.ObjectExpression): string {
    const body = this.#follow(this.#property(row, 'body'));
    if (!body) return '{}';
    if (!isFunction(body)) return ANY_BODY;
    if (body.returnType) return this.#type(body.returnType.typeAnnotation);
    const made = body.body?.type === 'BlockStatement' ? undefined : this.#object(body.body);
    if (!made) return ANY_BODY;
    const taken = this.#arguments(body);
    const keys = made.properties.map((entry) => {
      if (entry.type !== 'Property' || entry.computed) return undefined;
      const { value } = entry;
      const known = value.type === 'Identifier' ? taken.find(({ name }) => name === value.name) : undefined;
      const type = known?.type ?? (value.type === 'Literal' ? typeof value.value : 'unknown');
      return `${this.#text(entry.key)}${known?.isOptional ? '?' : ''}: ${type}`;
    });
    return keys.every((key) => key !== undefined) ? recordOf(keys) : ANY_BODY;
  }

  /** A property of an object literal or of what is spread into it, the last one. */
  #property(object: ESTree.ObjectExpression, name: string): Node | undefined {
    for (const entry of [...object.properties].reverse()) {
      if (entry.type === 'Property' && nameOf(entry.key) === name) return entry.value;
      const spread = entry.type === 'SpreadElement' && this.#object(entry.argument);
      const value = spread && this.#property(spread, name);
      if (value) return value;
    }
    return undefined;
  }

  /** The object literal behind a value: itself, a constant, or what a function of the file returns. */
  #object(node: Node | null | undefined): ESTree.ObjectExpression | undefined {
    const value = this.#follow(node);
    if (value?.type === 'ObjectExpression') return value;
    if (value?.type !== 'CallExpression') return undefined;
    const method = this.#follow(value.callee);
    if (!isFunction(method) || !method.body) return undefined;
    if (method.body.type !== 'BlockStatement') return this.#object(method.body);
    const end = method.body.body.find((statement) => statement.type === 'ReturnStatement');
    return this.#object(end?.argument);
  }

  /** What a name of the file stands for. */
  #follow(node: Node | null | undefined): Node | undefined {
    if (node?.type === 'Identifier') return this.#follow(this.#named.get(node.name));
    if (node?.type === 'MemberExpression' && node.object.type === 'ThisExpression')
      return this.#named.get(this.#text(node));
    if (
      node?.type === 'TSAsExpression' ||
      node?.type === 'TSSatisfiesExpression' ||
      node?.type === 'ParenthesizedExpression'
    )
      return this.#follow(node.expression);
    return node ?? undefined;
  }

  #parameters(method: ESTree.Function | ESTree.ArrowFunctionExpression): string {
    return this.#arguments(method)
      .map(({ name, type, isOptional, hasDefault, isRest }) => {
        return `${isRest ? '...' : ''}${name}${isOptional || hasDefault ? '?' : ''}: ${type}`;
      })
      .join(', ');
  }

  #arguments(method: ESTree.Function | ESTree.ArrowFunctionExpression): Argument[] {
    return method.params.map((parameter, index) => {
      const hasDefault = parameter.type === 'AssignmentPattern';
      const isRest = parameter.type === 'RestElement';
      const target = hasDefault ? parameter.left : isRest ? parameter.argument : parameter;
      const ofDefault =
        hasDefault && parameter.right.type === 'Literal' ? typeof parameter.right.value : undefined;
      return {
        name: target.type === 'Identifier' ? target.name : `value${index}`,
        type:
          this.#annotation(isRest ? parameter : target) ?? ofDefault ?? (isRest ? 'unknown[]' : 'unknown'),
        isOptional: 'optional' in target && Boolean(target.optional),
        hasDefault,
        isRest,
      };
    });
  }

  #annotation(node: object): string | undefined {
    const { typeAnnotation } = node as { typeAnnotation?: ESTree.TSTypeAnnotation | null };
    return typeAnnotation ? this.#type(typeAnnotation.typeAnnotation) : undefined;
  }

  /** The text of a type, with its names as every other file can read them. */
  #type(node: Node): string {
    return this.#text(node).replace(/(?<![.\w'"])[A-Z]\w*/g, (name) => {
      if (GLOBAL.test(name)) return name;
      for (const { moduleRequest, entries } of this.file.parsed.module.staticImports) {
        const entry = entries.find(({ localName }) => localName.value === name);
        if (entry) return `import('${this.#path(moduleRequest.value)}').${entry.importName.name}`;
      }
      return `import('${this.#path(`./${posix.basename(this.file.path, '.ts')}`)}').${name}`;
    });
  }

  #path(target: string): string {
    return target.startsWith('.') ? posix.join('..', posix.dirname(this.file.path), target) : target;
  }

  #text({ start, end }: { start: number; end: number }): string {
    return this.file.text.slice(start, end);
  }
}

function recordOf(keys: readonly string[]): string {
  return keys.length ? `{ ${keys.join('; ')} }` : '{}';
}

function isFunction(node: Node | undefined): node is ESTree.Function | ESTree.ArrowFunctionExpression {
  return /Function/.test(node?.type ?? '');
}
