import { type CommandResult, runPackage } from '../command';

/** Checks the types of everything, skins included. */
export async function checkTypes(): Promise<CommandResult> {
  const { passed, output } = await runPackage('tsc', [
    '--noEmit',
    '-p',
    'tsconfig.json',
    '--pretty',
    'false',
  ]);
  return { passed, output: tellOfSkins(output) };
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
