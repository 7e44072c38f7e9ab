/*
 * Lists the pictures to be rendered: for each one the file, the drawing and its size. Whole
 * collections of drawings become entries through one helper, and single pictures are written out.
 * The list only describes; the renderer walks through it and picks the encoding by the file's
 * ending.
 */
import { centredMark, logo } from '@/assets/drawings/brand';
import { notebookGrade } from '@/assets/drawings/home';
import { icons } from '@/assets/drawings/icons';
import { hue } from '@/assets/drawings/palette';
import { poses } from '@/assets/drawings/poses';
import { screens } from '@/assets/drawings/screens';
import { type Drawing, fade } from '@/assets/drawings/solid';
import { subjects } from '@/assets/drawings/subjects';

type Picture = {
  file: string;
  drawing: Drawing;
  width: number;
  /**
   * Left out, it equals the width, so the picture is square.
   */
  height?: number;
  /** Width in pixels where it is not that of the drawing. */
  shown?: number;
};

/**
 * The key of a drawing becomes its file name: a key `star` in `icons` with the ending `png` gives
 * `icons/star.png`. Renaming a key therefore renames the asset.
 */
const set = (drawings: Record<string, Drawing>, folder: string, ending: string, width: number) =>
  Object.entries(drawings).map(
    ([name, drawing]): Picture => ({ file: `${folder}/${name}.${ending}`, drawing, width }),
  );

/**
 * Fills the square of 1024 that the app icons use. In a list of drawings it comes first, so that
 * the mark lies on top.
 */
const ground = fade('M0 0H1024V1024H0Z', '#2bd5de', '#12b4bd');

export const pictures: Picture[] = [
  ...set(subjects, 'illustrations/subjects', 'webp', 512),
  ...set(screens, 'illustrations/screen-art', 'webp', 672),
  {
    file: 'illustrations/home/notebook-grade.webp',
    drawing: notebookGrade,
    width: 640,
    height: 579,
  },
  ...set(poses, 'mascots', 'webp', 600).map((picture) =>
    picture.file.includes('landing') ? { ...picture, height: 480 } : picture,
  ),
  ...set(icons, 'icons', 'png', 240),
  { file: 'icons/elom-logo-light.png', drawing: logo, width: 800 },
  {
    file: 'icons/app-icon.png',
    drawing: [ground, centredMark(760, hue.ink, '#ffffff')],
    width: 1024,
  },
  {
    file: 'icons/adaptive-foreground.png',
    drawing: centredMark(640, hue.ink, '#ffffff'),
    width: 1024,
  },
  { file: 'icons/adaptive-background.png', drawing: ground, width: 1024 },
  {
    file: 'icons/adaptive-monochrome.png',
    drawing: centredMark(640, '#ffffff', '#ffffff'),
    width: 1024,
  },
  {
    file: 'icons/notification.png',
    drawing: centredMark(1180, '#ffffff', '#ffffff'),
    width: 1024,
    shown: 96,
  },
  {
    file: 'icons/splash-mark.png',
    drawing: centredMark(1000, hue.cyanDeep, hue.cyan),
    width: 1024,
  },
  {
    file: 'icons/favicon.png',
    drawing: [ground, centredMark(900, hue.ink, '#ffffff')],
    width: 1024,
    shown: 64,
  },
];
