import { MovieClip } from '../motion/MovieClip';
import { Skeleton } from '../motion/Skeleton';
import { BitmapLabel } from './BitmapLabel';
import { Cell } from './Cell';
import { Component } from './Component';
import { Group } from './Group';
import { Image } from './Image';
import { Label } from './Label';
import { List } from './List';
import { PlainButton } from './PlainButton';
import { ProgressBar } from './ProgressBar';
import { Rect } from './Rect';
import { registerComponents } from './registry';
import { Scroller } from './Scroller';
import { Shape } from './Shape';
import { Slider } from './Slider';
import { TextInput } from './TextInput';

/** The engine's components, which skins name without a prefix. */
registerComponents('', {
  BitmapLabel,
  Cell,
  Component,
  Group,
  Image,
  Label,
  List,
  MovieClip,
  PlainButton,
  ProgressBar,
  Rect,
  Scroller,
  Shape,
  Skeleton,
  Slider,
  TextInput,
});
