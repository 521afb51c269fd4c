/*
 * Compares the ids that a file names with what the running client has registered, and turns each
 * gap into an `Entry`. Code is searched through its syntax tree and skins by a pattern, but both
 * give `Mention`s, so the same rules judge them. The registries are read at the moment of the
 * call: modules have to be started before, or what they bring counts as missing. Which module owes
 * a thing is inferred from names and nearness.
 */
import { gatedViews } from '@/common/AvatarUtil';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { gates } from '@/common/gates';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { SourceFile } from '../check/SourceFile';
import type { Entry } from './Entry';
import { type Mention, mentionsIn } from './mentions';

type Ids = Readonly<Record<string, number | undefined>>;

const TABLES: Readonly<Record<string, Ids>> = { ControllerConst, ProtoType, ViewConst, ViewMapingIndex };
/** So many characters away, a module that is named is taken for the one that a request goes to. */
const NEAR = 200;
const LONGEST_LINE = 110;

/**
 * Where one module's name begins with another's, the longer has to be tried first, or the shorter
 * would take its screens.
 */
const longestFirst = Object.keys(ControllerConst).sort((a, b) => b.length - a.length);

/**
 * What a file names and the running client lacks. `pages` are the screens that are there without being registered,
 * since they show inside others.
 */
export function expectedBy(file: SourceFile, pages: ReadonlySet<string>): Entry[] {
  const mentions = file.path.endsWith('.xml') ? buttonsIn(file) : mentionsIn(file, Object.keys(TABLES));
  return mentions.flatMap(({ table, name, start }) => {
    const id = TABLES[table]?.[name];
    if (id === undefined) return [];
    const entries: Entry[] = [];
    const add = (kind: Entry['kind'], module: string | undefined, what = name) =>
      entries.push({ module, kind, what, place: file.placeOf(start) });

    if (table === 'ViewConst') {
      if (!App.ViewManager.isRegistered(id) && !pages.has(name)) add('screen', moduleOf(name));
      // Gates count only where `AvatarUtil.ts` names the view; other files that mention it add no
      // second entry.
      const isGated = gatedViews.has(id) && file.path.endsWith('/AvatarUtil.ts');
      if (isGated && !gates.has(id)) add('gate', moduleOf(name));
    } else if (table === 'ViewMapingIndex') {
      if (!ViewMapUtils.jumps.has(id)) add('jump', moduleOf(name));
    } else if (table === 'ControllerConst') {
      // The whole line tells what is wanted of the module, so different lines stay apart in the
      // report.
      if (!App.ControllerManager.isExists(id)) add('module', name, lineAt(file, start));
    } else if (name.endsWith('_REQ') && !isHandled(id))
      add('request', moduleNear(start, mentions) ?? moduleOf(name));
    return entries;
  });
}

function buttonsIn(skin: SourceFile): Mention[] {
  const buttons = [...skin.text.matchAll(/\bopens="(\w+)"/g)];
  return buttons.map(({ 1: name = '', index }) => ({ table: 'ViewConst', name, start: index }));
}

function isHandled(functionId: number): boolean {
  return Object.values(ControllerConst).some((id) =>
    App.ControllerManager.getController(id)?.hasFunc(functionId),
  );
}

/** Screens and messages mostly begin with the name of their module. */
function moduleOf(name: string): string | undefined {
  return longestFirst.find((module) => name.toLowerCase().startsWith(module.toLowerCase()));
}

/**
 * Looks both ways from the request. In `apply(Pet, ProtoType.PET_ACTITEM_REQ)` the two mentions
 * start 5 characters apart, so Pet is taken; with none nearer than `NEAR` the caller falls back on
 * the request's own name.
 */
function moduleNear(start: number, mentions: readonly Mention[]): string | undefined {
  const distance = (mention: Mention) => Math.abs(mention.start - start);
  const near = mentions.filter((mention) => mention.table === 'ControllerConst' && distance(mention) < NEAR);
  return near.sort((a, b) => distance(a) - distance(b))[0]?.name;
}

function lineAt({ text }: SourceFile, offset: number): string {
  const line = text.slice(text.lastIndexOf('\n', offset) + 1, text.indexOf('\n', offset));
  return line.trim().replaceAll('ControllerConst.', '').slice(0, LONGEST_LINE);
}
