/*
 * Finds in the source of the client what its modules answer, writes that down as types for the
 * compiler, and turns the compiler's faults into advice. The result of `functionsIn` feeds the
 * rest: the generated tables, the search for calls to the wrong module and the translators of
 * compiler output. A translator turns line and column into an offset and looks for the call or
 * property around it. Lines that it can't place come back unchanged.
 */
import { writeFileSync } from 'node:fs';
import type { ESTree } from 'vite';
import { ROOT } from '../command';
import { type ModuleFunction, RequestReader } from './RequestReader';
import { nameOf, SourceFile } from './SourceFile';

/** What calls a function of a module by its id. */
const CALLS = /^(applyFunc|applyControllerFunc|send)$/;
/**
 * Shortens types for messages: `import('/a/b').Row` is shown as `Row`.
 */
const IMPORT = /import\('[^']*'\)\./g;
/**
 * `src/game/module/contest/arena/cells/A.ts` gives the path up to `arena`. Files right in an area
 * or in its `shared` have no match.
 */
const MODULE = /^src\/game\/module\/[^/]+\/(?!shared\/)[^/]+(?=\/)/;

/** What the modules of these files answer: the rows of their requests, and what they give to `registerFunc`. */
export function functionsIn(files: readonly SourceFile[]): ModuleFunction[] {
  // A look at the text spares a reader for files that can't hold a row or a registered function.
  return files
    .filter(({ text }) => /_REQ\b|registerFunc\(/.test(text))
    .flatMap((file) => new RequestReader(file).functions());
}

/** Writes the tables by which the compiler checks what is asked of modules. */
export function writeRequestTypes(functions: readonly ModuleFunction[]): void {
  const requests = functions.filter(({ isRequest }) => isRequest);
  const others = functions.filter(({ isRequest }) => !isRequest);
  const signature = ({ name, signature }: ModuleFunction) => `${name}${signature}`;
  // Keyed by message, so where two rows have the same one, the later body stands in the table.
  const bodies = new Map(requests.map(({ message, body }) => [message, `${message}: ${body}`]));
  const table = (name: string, lines: string[]) =>
    `  interface ${name} {\n${lines.map((line) => `    ${line};\n`).join('')}  }\n`;
  const tables = [
    table('ModuleRequests', requests.map(signature)),
    table('ModuleFunctions', others.map(signature)),
    table('RequestBodies', [...bodies.values()]),
  ];
  // `export {}` makes the file a module, and only in a module may `declare global` stand.
  writeFileSync(`${ROOT}/.generated/requests.ts`, `declare global {\n${tables.join('')}}\nexport {};\n`);
}

/** The calls that ask a module for what another one answers, a line each. */
export function strayRequests(files: readonly SourceFile[], functions: readonly ModuleFunction[]): string[] {
  // Where several functions have the same name, the file of the last one counts as the owner.
  const answered = new Map(functions.map((entry) => [entry.name, entry.file]));
  return files
    .filter(({ text }) => /\b(applyFunc|applyControllerFunc)\(/.test(text))
    .flatMap((file) =>
      callsIn(file).flatMap(({ call, name, controller }) => {
        const owner = answered.get(name);
        if (!owner) return [];
        // Without a controller, only a call on `this` is held to its own module; a bare
        // `applyFunc(...)` may ask any of them.
        const isOwn = !controller && thisCalls(call);
        const isStray = controller
          ? !namesOf(owner).includes(controller)
          : isOwn && !sharesModule(file, owner);
        return isStray
          ? `${file.placeOf(call.start)}: ${name} belongs to ${owner.path}; call the free applyFunc of '@/framework/module/applyFunc'`
          : [];
      }),
    );
}

/** Says what a request takes where the compiler only counts, and what to do where it knows none. */
export function tellOfRequests(
  output: string,
  files: readonly SourceFile[],
  functions: readonly ModuleFunction[],
): string {
  // TS2345 is an argument of the wrong type, TS2554 and TS2555 a wrong count of arguments. Other
  // faults are left alone here.
  const told = output.replace(
    /^(\S+?)\((\d+),(\d+)\): error TS(?:2345|2554|2555): (.*)$/gm,
    (line, path: string, row: string, column: string, message: string) => {
      const file = files.find((one) => one.path === path);
      if (!file) return line;
      const offset = file.offsetOf(Number(row), Number(column));
      // Calls may stand within one another. The last one found around the place is taken, which is
      // the inner one as long as the visit goes from the outside in.
      const call = callsIn(file).findLast((one) => one.call.start <= offset && offset <= one.call.end);
      if (!call) return line;
      const place = `${path}:${row}: ${call.name}`;
      // This comes before the lookup: a request that nobody answers isn't among the functions, and
      // its line would come back without advice.
      if (message.includes('Unanswered'))
        return `${place}: no module answers this; add a row to its controller`;
      // A registered function goes before a row of the same name. In the test's controller,
      // COMPETITIVE_LOAD_REQ thus takes `(page: number)`, not the empty list of its row.
      const known =
        functions.find(({ name, isRequest }) => name === call.name && !isRequest) ??
        functions.find(({ name }) => name === call.name);
      return known ? `${place} takes ${argumentsOf(known)}. ${message}` : line;
    },
  );
  // Faults in the generated file are told without their place there, since they are mended in the
  // source: the namespace "/home/src/game/Mail" becomes `src/game/Mail.ts`.
  return told
    .replace(
      /^\.generated\/requests\.ts\S+ error TS2694: Namespace '".*\/(src\/.*)"' has no exported member '(\w+)'.*$/gm,
      '$1.ts: export $2, which the type of a request names',
    )
    .replace(
      /^\.generated\/requests\.ts\S+ error TS2300: Duplicate identifier '(\w+)'.*$/gm,
      (_line, wanted: string) => {
        const places = functions.filter(({ name }) => name === wanted).map(({ file }) => file.path);
        return `${wanted} has a row in ${places.join(' and ')}; one module answers it, others call the free applyFunc`;
      },
    );
}

const OF_STAND_IN = /^(sandbox\/\S+?)\((\d+),(\d+)\): error TS\d+: (.*)$/gm;
const UNSENT_KEY = /^Property '(\w+)' does not exist on type 'Readonly</;

/** Says what a request sends where its stand-in takes something else. */
export function tellOfStandIns(
  output: string,
  functions: readonly ModuleFunction[],
  read = (path: string) => new SourceFile(path),
): string {
  return output.replace(OF_STAND_IN, (line, path: string, row: string, column: string, message: string) => {
    const file = read(path);
    const offset = file.offsetOf(Number(row), Number(column));
    let found: ModuleFunction | undefined;
    // Each request whose property surrounds the place overwrites `found`. Properties that are no
    // request, such as `replies` around them all, don't touch it.
    file.visit({
      Property({ key, start, end }) {
        const request = functions.find(({ message }) => message === nameOf(key));
        if (request?.isRequest && start <= offset && offset < end) found = request;
      },
    });
    if (!found) return line;
    // Matches only a key missing from what the request sends; for other faults, the compiler's
    // message follows the body.
    const [, unsent] = UNSENT_KEY.exec(message) ?? [];
    const sent = `${path}:${row}: ${found.message} sends ${found.body.replace(IMPORT, '')}`;
    return unsent
      ? `${sent}, no "${unsent}"; write a key that it sends, or add this one to its row in ${found.file.path}`
      : `${sent}. ${message}`;
  });
}

interface FunctionCall {
  call: ESTree.CallExpression;
  /** The name of the function id, and of the controller that is asked. */
  name: string;
  /**
   * Undefined where the call names none through `ControllerConst`.
   */
  controller: string | undefined;
}

function callsIn(file: SourceFile): FunctionCall[] {
  const found: FunctionCall[] = [];
  file.visit({
    CallExpression(call) {
      if (!CALLS.test(nameOf(call.callee) ?? '')) return;
      const [first, second] = call.arguments;
      // The first argument decides, not the name of the called function: after
      // `ControllerConst.Arena` the id is the second argument, otherwise it is the first.
      const controller = ownerOf(first) === 'ControllerConst' ? nameOf(first) : undefined;
      const name = nameOf(controller ? second : first);
      // An id without a readable name can't be matched to a module, so such a call is skipped.
      if (name) found.push({ call, name, controller });
    },
  });
  return found;
}

/**
 * `ControllerConst.Arena` gives "ControllerConst"; a plain variable gives undefined.
 */
function ownerOf(node: ESTree.Node | undefined): string | undefined {
  return node?.type === 'MemberExpression' ? nameOf(node.object) : undefined;
}

/**
 * True of `this.applyFunc(...)`, but not of `this.view.applyFunc(...)`, whose object is a member
 * of `this`.
 */
function thisCalls({ callee }: ESTree.CallExpression): boolean {
  return callee.type === 'MemberExpression' && callee.object.type === 'ThisExpression';
}

/** The names in `ControllerConst` of the modules that a file makes. */
function namesOf({ text }: SourceFile): string[] {
  // `super(ControllerConst.Arena` fills the first group, `name: 'Arena'` the second. A match has
  // one of the two, so `event` is there whenever `own` isn't.
  return [...text.matchAll(/super\(ControllerConst\.(\w+)|\bname: '(\w+)'/g)].map(
    ([, own, event]) => own ?? event!,
  );
}

function sharesModule(one: SourceFile, other: SourceFile): boolean {
  const [home] = MODULE.exec(one.path) ?? [];
  // A file that belongs to no module counts as sharing with any, so its calls on `this` are never
  // reported as stray.
  return !home || home === MODULE.exec(other.path)?.[0];
}

/** "(taid: string, isEgg: boolean, count?: number)" */
function argumentsOf({ signature }: ModuleFunction): string {
  // The split takes off the closing bracket with the type of the reply, so the bracket is added
  // again: `(id: number): Reply` gives `(id: number)`.
  const [taken = ''] = signature.split('): ');
  return `${taken.replace(IMPORT, '')})`;
}
