import { ColorMatrixFilter, type Container, Filter, GlProgram, type Renderer } from 'pixi.js';
import { Palette } from '@/engine/Palette';

// Else what is filtered has one pixel a point and is blurred on every phone.
Filter.defaultOptions.resolution = 'inherit';

/**
 * Texts lie on whole pixels, which PixiJS counts by the whole texture that it draws into. A filter uses only a part of
 * one, so that texts under it fell between the pixels and blurred.
 */
export function countPixelsDrawn({
  globalUniforms,
  renderTarget,
}: Pick<Renderer, 'globalUniforms' | 'renderTarget'>): void {
  const bind = globalUniforms.bind.bind(globalUniforms);
  globalUniforms.bind = (options) => {
    const { width, height } = renderTarget.viewport;
    bind({ size: [width, height], ...options });
  };
}

/**
 * Canvas renderers draw filters that can say themselves in CSS. PixiJS's own colour matrix can't, so a greyed
 * button would keep its colours there.
 */
interface CanvasFilter {
  getCanvasFilterString(): string | null;
}

/** Takes the colour out. */
export class GrayFilter extends ColorMatrixFilter implements CanvasFilter {
  constructor() {
    super();
    this.desaturate();
  }

  getCanvasFilterString(): string {
    return 'grayscale(1)';
  }
}

/** Lightens or darkens: 1 leaves the picture as it is. */
export class BrightnessFilter extends ColorMatrixFilter implements CanvasFilter {
  constructor(readonly amount: number) {
    super();
    this.brightness(amount, false);
  }

  getCanvasFilterString(): string {
    return `brightness(${this.amount})`;
  }
}

const VERTEX = `
in vec2 aPosition;
out vec2 vTextureCoord;
uniform vec4 uInputSize;
uniform vec4 uOutputFrame;
uniform vec4 uOutputTexture;
void main(void) {
  vec2 position = aPosition * uOutputFrame.zw + uOutputFrame.xy;
  position.x = position.x * (2.0 / uOutputTexture.x) - 1.0;
  position.y = position.y * (2.0 * uOutputTexture.z / uOutputTexture.y) - uOutputTexture.z;
  gl_Position = vec4(position, 0.0, 1.0);
  vTextureCoord = aPosition * (uOutputFrame.zw * uInputSize.zw);
}`;

/** Looks around each point in rings and lays the colour where the picture is near but not there. */
const FRAGMENT = `
in vec2 vTextureCoord;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform highp vec4 uInputSize;
uniform vec4 uInputClamp;
uniform vec3 uGlowColor;
uniform float uGlowReach;
uniform float uGlowStrength;
void main(void) {
  vec4 here = texture(uTexture, vTextureCoord);
  float near = 0.0;
  for (int ring = 1; ring <= 3; ring++) {
    float reach = uGlowReach * float(ring) / 3.0;
    for (int step = 0; step < 12; step++) {
      float angle = float(step) * 0.5235988;
      vec2 at = vTextureCoord + vec2(cos(angle), sin(angle)) * reach * uInputSize.zw;
      near += texture(uTexture, clamp(at, uInputClamp.xy, uInputClamp.zw)).a;
    }
  }
  float glow = min(1.0, near / 36.0 * uGlowStrength) * (1.0 - here.a);
  finalColor = here + vec4(uGlowColor * glow, glow);
}`;

/** A soft rim of colour around the drawn shape. */
export class GlowFilter extends Filter implements CanvasFilter {
  readonly #color: number;
  readonly #reach: number;

  constructor(color = Palette.title, reach = 10, strength = 2) {
    const rgb = new Float32Array([(color >> 16) / 255, ((color >> 8) & 255) / 255, (color & 255) / 255]);
    super({
      glProgram: GlProgram.from({ vertex: VERTEX, fragment: FRAGMENT, name: 'glow' }),
      resources: {
        glow: {
          uGlowColor: { value: rgb, type: 'vec3<f32>' },
          uGlowReach: { value: reach, type: 'f32' },
          uGlowStrength: { value: strength, type: 'f32' },
        },
      },
      padding: reach,
    });
    this.#color = color;
    this.#reach = reach;
  }

  getCanvasFilterString(): string {
    const color = `#${this.#color.toString(16).padStart(6, '0')}`;
    return `drop-shadow(0 0 ${this.#reach / 2}px ${color})`;
  }
}

let gray: GrayFilter | undefined;

/** Shows the object without colour, or with its colours again. Other filters on it stay. */
export function setGray(target: Container, on: boolean): void {
  // One filter serves all objects: it has no state, and making one compiles nothing new.
  gray ??= new GrayFilter();
  const others = [target.filters ?? []].flat().filter((filter) => filter !== gray);
  target.filters = on ? [...others, gray] : others;
}
