import { seeded } from './random';

/** One tone: when it starts and how long it sounds in seconds, its pitch in steps of the scale. */
interface Note {
  at: number;
  step: number;
  length: number;
  loudness: number;
}

const rate = 16000;
/** Five tones an octave: whatever is played on them sounds well together. */
const scale = [0, 2, 4, 7, 9];
const lowest = 220;

const frequency = (step: number) => lowest * 2 ** (Math.floor(step / 5) + scale[((step % 5) + 5) % 5]! / 12);
const note = (at: number, step: number, length = 0.5, loudness = 0.3): Note => ({
  at,
  step,
  length,
  loudness,
});

interface Piece {
  seconds: number;
  notes: Note[];
}

const short: [RegExp, Piece][] = [
  [/button|click|btn/, { seconds: 0.16, notes: [note(0, 11, 0.12, 0.35), note(0.03, 15, 0.1, 0.18)] }],
  [
    /success|win|sheng/,
    { seconds: 1.5, notes: [5, 7, 8, 10, 12].map((step, index) => note(index * 0.11, step, 0.9)) },
  ],
  [
    /fail|lose|bai/,
    { seconds: 1.4, notes: [7, 5, 3, 0].map((step, index) => note(index * 0.18, step, 0.8, 0.26)) },
  ],
];

const music = /base|bg|fight|create|music|login/;

/** A slow tune that ends where it starts; a fight's is quicker. */
function tune(name: string): Piece {
  const random = seeded(name);
  const beat = /fight/.test(name) ? 0.3 : 0.6;
  const beats = 32;
  const notes: Note[] = [];
  let step = 7;
  for (let at = 0; at < beats; at++) {
    if (at % 4 === 0) notes.push(note(at * beat, [0, 2, 3, 1][(at / 4) % 4]!, beat * 4, 0.16));
    if (random() < 0.3) continue;
    step = Math.max(5, Math.min(14, step + Math.round((random() - 0.5) * 5)));
    notes.push(note(at * beat, at === beats - 1 ? 5 : step, beat * 2.4, 0.15 + random() * 0.06));
  }
  return { seconds: beats * beat, notes };
}

/** A plucked string: overtones fade sooner than the tone itself. What rings past the end goes on at the start. */
function pluck(samples: Float32Array, { at, step, length, loudness }: Note, looped: boolean): void {
  const pitch = frequency(step) * 2 * Math.PI;
  const count = Math.floor(length * 1.6 * rate);
  const start = Math.floor(at * rate);
  for (let index = 0; index < count; index++) {
    const place = start + index;
    if (!looped && place >= samples.length) return;
    const time = index / rate;
    const fade =
      Math.exp((-3.2 * time) / length) * Math.min(1, time * 250) * Math.min(1, (count - index) / 400);
    const tone =
      Math.sin(pitch * time) +
      0.4 * Math.exp(-6 * time) * Math.sin(pitch * 2 * time) +
      0.2 * Math.exp(-12 * time) * Math.sin(pitch * 3 * time);
    samples[place % samples.length]! += tone * fade * loudness;
  }
}

/** The stand-in for a sound, chosen by its name: a WAV file with one channel. */
export function soundOf(name: string): Buffer {
  const looped = music.test(name);
  const piece = looped ? tune(name) : (short.find(([words]) => words.test(name)) ?? short[0]!)[1];
  const samples = new Float32Array(Math.floor(piece.seconds * rate));
  for (const each of piece.notes) pluck(samples, each, looped);

  const file = Buffer.alloc(44 + samples.length * 2);
  file.write('RIFF', 0);
  file.writeUInt32LE(36 + samples.length * 2, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(rate, 24);
  file.writeUInt32LE(rate * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(samples.length * 2, 40);
  samples.forEach((sample, index) => {
    file.writeInt16LE(Math.round(Math.max(-1, Math.min(1, sample)) * 32000), 44 + index * 2);
  });
  return file;
}
