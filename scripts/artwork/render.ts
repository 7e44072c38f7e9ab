/**
 * Renders the drawings in `assets/drawings` to the files that ship:
 *
 *   npx tsx scripts/artwork/render.ts [part of a file name …]
 *
 * Needs Chromium and the `webp` package of the system (cwebp, img2webp). The rendered files are
 * committed, so neither the app nor its tests need either.
 */
import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { type Clip, clips } from '@/assets/drawings/clips';
import { toSvg } from '@/assets/drawings/solid';
import { findChromium } from '../chromium.mjs';
import { pictures } from './pictures';
import { vectors } from './vectors';

const FRAMES_PER_SECOND = 24;
const ASSETS = join(__dirname, '../../assets');
const wanted = process.argv.slice(2);
/**
 * The arguments are parts of file names, and one match is enough: `icons/app` renders
 * `icons/app-icon.png`. Without arguments everything is rendered.
 */
const isWanted = (file: string) =>
  wanted.length === 0 || wanted.some((part) => file.includes(part));

async function main() {
  const browser = await chromium.launch({
    executablePath: findChromium(),
    args: ['--no-sandbox'],
  });
  // The context is made explicitly because `animate` opens a second page in it, which Playwright
  // refuses for the context behind `browser.newPage()`.
  const page = await (await browser.newContext()).newPage();
  // One folder serves all pictures, and its file names are used again. That works because each
  // picture is encoded before the next one begins.
  const scratch = mkdtempSync(join(tmpdir(), 'artwork-'));
  try {
    // Later defaults build on `width`. An entry of 1024 with `shown` 96 is drawn in a box of 1024
    // by 1024 and photographed at 96 by 96; one of 640 by 579 keeps its size.
    for (const { file, drawing, width, height = width, shown = width } of pictures) {
      if (!isWanted(file)) continue;
      const png = await rasterise(
        page,
        toSvg(drawing, width, height),
        shown,
        (shown * height) / width,
      );
      save(file, file.endsWith('.webp') ? toWebp(png, scratch) : png);
    }
    for (const [name, clip] of Object.entries(clips)) {
      // Arguments are compared with this short form, without the `mascots` folder or the ending.
      if (isWanted(`motion/${name}-still`)) {
        // One still serves all sizes of a clip, so it is made from the first frame at the largest
        // of them.
        const size = Math.max(...clip.sizes);
        const still = await rasterise(page, toSvg(clip.frame(0), 600), size, size);
        save(`mascots/motion/${name}-still.webp`, toWebp(still, scratch));
      }
      for (const size of clip.sizes) {
        if (isWanted(`motion/${name}-${size}`)) {
          save(`mascots/motion/${name}-${size}.webp`, await animate(page, clip, size, scratch));
        }
      }
    }
    for (const [file, write] of Object.entries(vectors)) {
      if (isWanted(file)) save(file, Buffer.from(await write(page)));
    }
  } finally {
    // Runs after a failure as well, so neither the folder nor a browser process is left behind.
    rmSync(scratch, { recursive: true });
    await browser.close();
  }
}

async function rasterise(page: Page, svg: string, width: number, height: number): Promise<Buffer> {
  await page.setViewportSize({ width, height });
  // Only the first match is replaced, which is the size that `toSvg` gave the whole drawing. A
  // clip drawn at 600 thus comes out at the size asked for, sharp, because the browser scales
  // shapes and not pixels.
  const scaled = svg.replace(/width="\d+" height="\d+"/, `width="${width}" height="${height}"`);
  await page.setContent(`<style>body{margin:0}svg{display:block}</style>${scaled}`);
  // The screenshot covers the viewport, which was set to the picture's size. Without
  // `omitBackground` transparent parts would turn white.
  return page.screenshot({ omitBackground: true });
}

function toWebp(png: Buffer, scratch: string): Buffer {
  const source = join(scratch, 'still.png');
  writeFileSync(source, png);
  // The picture comes back on standard output, hence a buffer of 64 MiB in place of Node's 1 MiB.
  return execFileSync('cwebp', ['-quiet', '-q', '86', '-m', '6', '-sharp_yuv', source, '-o', '-'], {
    maxBuffer: 2 ** 26,
  });
}

async function animate(page: Page, clip: Clip, size: number, scratch: string): Promise<Buffer> {
  const count = clip.seconds * FRAMES_PER_SECOND;
  // Durations are whole milliseconds, but a frame lasts 41.67. Taking differences of rounded
  // starts (0, 42, 83, 125) gives 42, 41, 42, so the error never adds up over the clip.
  const startOf = (frame: number) => Math.round((frame * 1000) / FRAMES_PER_SECOND);
  const args = ['-loop', '0', '-kmin', '0', '-kmax', '0'];
  // `steady` remembers its pixels in this page. A new page for each clip keeps the end of one clip
  // out of the start of the next.
  const steadier = await page.context().newPage();
  let file = '';
  let drawn = '';
  for (let frame = 0; frame < count; frame += 1) {
    const svg = toSvg(clip.frame(frame / FRAMES_PER_SECOND), 600);
    // A frame equal to the one before is not rendered again: its arguments name the same file once
    // more, with a duration of their own.
    if (svg !== drawn) {
      drawn = svg;
      file = join(scratch, `${frame}.png`);
      writeFileSync(file, await steady(steadier, await rasterise(page, svg, size, size)));
    }
    args.push(
      '-d',
      `${startOf(frame + 1) - startOf(frame)}`,
      '-lossy',
      '-q',
      `${clip.quality}`,
      '-m',
      '4',
      file,
    );
  }
  await steadier.close();
  const output = join(scratch, 'clip.webp');
  execFileSync('img2webp', [...args, '-o', output], { stdio: 'ignore' });
  return readFileSync(output);
}

/**
 * Keeps the pixels of the frame before wherever the new ones hardly differ. The browser's dithering
 * would otherwise make every frame a whole new picture.
 */
async function steady(page: Page, png: Buffer): Promise<Buffer> {
  // The function runs in the browser and sees nothing of this module, so the picture and the
  // tolerance go in as arguments and the result returns as a data URL.
  const url = await page.evaluate(
    async ({ source, tolerance }) => {
      const image = new Image();
      image.src = source;
      await image.decode();
      const canvas = document.createElement('canvas');
      canvas.width = image.width;
      canvas.height = image.height;
      const context = canvas.getContext('2d');
      if (!context) throw new Error('This browser has no canvas.');
      context.drawImage(image, 0, 0);
      const frame = context.getImageData(0, 0, image.width, image.height);
      const memory = globalThis as { kept?: Uint8ClampedArray };
      // The first frame is compared with transparent black, so its faintest pixels, with no
      // channel above 7, stay empty.
      const kept = memory.kept ?? new Uint8ClampedArray(frame.data.length);
      for (let pixel = 0; pixel < kept.length; pixel += 4) {
        let change = 0;
        for (let channel = pixel; channel < pixel + 4; channel += 1) {
          change = Math.max(change, Math.abs((frame.data[channel] ?? 0) - (kept[channel] ?? 0)));
        }
        // The comparison is with the kept value, not with the last frame. A channel going 100,
        // 104, 108 stays at 100 and then jumps to 108, so a slow fade is never more than 7 behind.
        // All four channels change together, which keeps a colour from mixing two frames.
        if (change > tolerance) {
          kept.set(frame.data.subarray(pixel, pixel + 4), pixel);
        }
      }
      memory.kept = kept;
      frame.data.set(kept);
      context.putImageData(frame, 0, 0);
      return canvas.toDataURL('image/png');
    },
    { source: `data:image/png;base64,${png.toString('base64')}`, tolerance: 7 },
  );
  return Buffer.from(url.slice(url.indexOf(',') + 1), 'base64');
}

function save(file: string, content: Buffer) {
  const path = join(ASSETS, file);
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, content);
  // Dividing by 102.4 gives tenths of a KB to round: 1,536 bytes become 15 and print as 1.5.
  console.log(`${file}  ${Math.round(content.length / 102.4) / 10} KB`);
}

main();
