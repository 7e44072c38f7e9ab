import { hue } from './palette';
import {
  backpack,
  ball,
  bookStack,
  briefcase,
  brush,
  bulb,
  camera,
  cap,
  dots,
  dumbbell,
  flask,
  gear,
  globe,
  guitar,
  hardHat,
  laptop,
  microscope,
  note,
  openBook,
  paintPalette,
  pencil,
  plant,
  setSquare,
  speechBubble,
  wrench,
} from './props';
import { box } from './shapes';
import { type Drawing, flat, place } from './solid';

/** One clear thing or pair for each group of subjects, on 512 by 512, legible at 34 points. */
export const subjects: Record<string, Drawing> = {
  g1_10_languages: [
    place({ x: 256, y: 330, scale: 1.32 }, openBook(hue.cyan)),
    place(
      { x: 330, y: 132, scale: 1.12 },
      speechBubble(hue.yellow, 210, 150, dots('#ffffff', 50, 15)),
    ),
  ],
  g1_10_science_math: [
    place({ x: 330, y: 290, scale: 1.3 }, setSquare(hue.yellow)),
    place({ x: 190, y: 262, scale: 1.45 }, flask(hue.blue)),
  ],
  g1_10_mapeh_tle: [
    place({ x: 222, y: 268, scale: 1.08, turn: 24 }, guitar(hue.yellow)),
    place({ x: 368, y: 368, scale: 1.12 }, ball(hue.coral)),
  ],
  shs_core: [
    place({ x: 256, y: 424, scale: 1.42 }, bookStack([hue.cyan, hue.yellow, hue.coral])),
    place({ x: 256, y: 164, scale: 1.38 }, cap()),
  ],
  shs_academic: place({ x: 248, y: 268, scale: 1.42 }, microscope()),
  shs_tvl_sports_arts: [
    place({ x: 256, y: 256, scale: 1.52, turn: 42 }, brush(hue.coral, hue.cyan)),
    place({ x: 256, y: 266, scale: 1.6, turn: -42 }, wrench(hue.inkSoft)),
  ],
  ks23_academic: [
    place({ x: 256, y: 426, scale: 1.4 }, bookStack([hue.coral, hue.cyan])),
    place({ x: 256, y: 196, scale: 1.28 }, globe()),
  ],
  ks23_epp_tle_mapeh: [
    place({ x: 208, y: 272, scale: 1.45 }, plant(hue.coral)),
    place({ x: 386, y: 160, scale: 0.9 }, note(hue.cyanDeep)),
  ],
  ks4_core_electives: [place({ x: 256, y: 282, scale: 1.38 }, backpack(hue.cyan))],
  ks4_field_creative: place({ x: 256, y: 258, scale: 1.5 }, camera(hue.coral)),
  ks4_arts_sports_wellness: [
    place({ x: 234, y: 216, scale: 1.45 }, paintPalette()),
    place({ x: 316, y: 378, scale: 1.15, turn: -16 }, dumbbell(hue.cyan)),
  ],
  ks4_research_design: [
    place({ x: 212, y: 264, scale: 1.5 }, bulb()),
    place({ x: 394, y: 270, scale: 1.35, turn: 18 }, pencil(hue.blue)),
  ],
  ks4_techpro: [
    place(
      { x: 240, y: 230, scale: 1.2 },
      laptop(
        flat(
          [box(-96, -44, 90, 16, 8), box(-96, -12, 140, 16, 8), box(-96, 20, 64, 16, 8)],
          hue.cyanDeep,
        ),
      ),
    ),
    place({ x: 372, y: 366, scale: 1.12 }, gear(hue.yellow)),
  ],
  ks4_work_immersion: [
    place({ x: 256, y: 342, scale: 1.38 }, briefcase(hue.wood)),
    place({ x: 256, y: 158, scale: 1.2 }, hardHat(hue.yellow)),
  ],
};
