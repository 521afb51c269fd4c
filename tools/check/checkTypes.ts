import { type CommandResult, runPackage } from '../command';

/** Checks the types of everything, skins included. What hasn't changed since the last time isn't checked again. */
export async function checkTypes(): Promise<CommandResult> {
  const { passed, output } = await runPackage('tsc', [
    '--noEmit',
    '-p',
    'tsconfig.json',
    '--pretty',
    'false',
    '--incremental',
    '--tsBuildInfoFile',
    '.cache/types.tsbuildinfo',
  ]);
  return { passed, output: tellOfRows(tellOfSkins(output)) };
}

/** Only what is wrong with the skins: properties that a component lacks, values that it can't take. */
export async function checkSkinTypes(): Promise<string[]> {
  const { output } = await checkTypes();
  return output.split('\n').filter((line) => line.startsWith('resource/skins/'));
}

const OF_SKIN = /^\.generated\/skins\/([\w.-]+)\.ts\((\d+),\d+\): error TS\d+: (.*)$/gm;
const PROPERTY =
  /^Object literal may only specify known properties, (?:and|but) ('.*') does not exist in type 'Attributes<(\w+)>'/;

/** Skins are checked through files made of them, line by line; this names the skin in the place of its file. */
export function tellOfSkins(output: string): string {
  return output.replace(OF_SKIN, (_, skin: string, line: string, message: string) => {
    const text = message.replace(PROPERTY, 'unknown property $1 of <$2>');
    return `resource/skins/${skin.replaceAll('.', '/')}.xml:${line}: ${text}`;
  });
}

const OF_ROW = /^(src\/\S+?)\((\d+),\d+\): error TS\d+: (.*)$/gm;
const UNKNOWN_KEY =
  /known properties, (?:and|but) '(\w+)' does not exist in type '\w+Row(s?)<.*?>'\.(?: Did you mean to write '(\w+)')?/;
/** What a step or a screen reads of a reply that nobody has described. */
const UNKNOWN_REPLY_KEY = /^Property '(\w+)' does not exist on type 'ReplyBody'/;
const UNKNOWN_BODY_KEY = /^Type '("\w+")' is not assignable to type '.*\b(?:Key|Gains|GainsKey)<(\w+)>/;

/** Says what a row of a module's messages can hold, where it holds something else. */
export function tellOfRows(output: string): string {
  return output.replace(OF_ROW, (line, path: string, row: string, message: string) => {
    const [, key, isMessage, meant] = UNKNOWN_KEY.exec(message) ?? [];
    const [, bodyKey, body] = UNKNOWN_BODY_KEY.exec(message) ?? [];
    const [, replyKey] = UNKNOWN_REPLY_KEY.exec(message) ?? [];
    const place = `${path}:${row}:`;
    if (replyKey)
      return `${place} nothing says that the reply has "${replyKey}"; describe its body where the request's row stands: this.requests<Body>({ ... }), or { ... } satisfies RequestRow<Body>`;
    if (key && isMessage) return `${place} there is no message ${key}; write ${meant ?? 'it into ProtoType'}`;
    if (key)
      return `${place} a row has no "${key}"; ${meant ? `write "${meant}"` : 'see src/framework/module/rows.ts'}`;
    if (body === 'ServerBody' || body === 'ReplyBody')
      return `${place} nothing says that the body has ${bodyKey}; gains come as "ob", for other keys describe the body: this.requests<Body>({ ... })`;
    if (body) return `${place} ${body} has no ${bodyKey}; write a key that it has, or add this one to it`;
    return line;
  });
}
