/*
 * Draws a window or a layer of leaves as SVG markup and renders it to raw pixel bytes. The two
 * drawing functions return only inner elements; `paintCover` wraps them in an `svg` of the wanted
 * size, then flattens, softens and dims the result. The seed reaches the leaves alone, so a window
 * depends on size and light only.
 */
import sharp from 'sharp'
import type { PictureSize } from '@/cloud/artists/picture-size'
import { type Random, randomFrom } from '@/cloud/artists/random'
import type { Cover } from '../words/edits'

/** A window or leaves that fill a part of a picture, in red, green and blue. `light` is that of the place, from 0 to 1. */
export async function paintCover(
  cover: Cover,
  { width, height }: PictureSize,
  light: number,
  seed: number,
): Promise<Buffer> {
  const drawing =
    cover === 'window' ? window(width, height) : leaves(width, height, randomFrom(`leaves ${seed}`))
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${drawing}</svg>`
  // Light 0 still leaves 40 percent of the brightness, and from 0.7 on the factor stays at 1.1.
  const dim = Math.min(1.1, 0.4 + light)
  // Flattening drops the alpha channel, so the raw buffer has three bytes per pixel instead of
  // four.
  return sharp(Buffer.from(svg)).flatten().blur(0.6).linear(dim, 0).toColourspace('srgb').raw().toBuffer()
}

function window(width: number, height: number): string {
  const frame = Math.min(width, height) * 0.07
  const [columns, rows] = [width > height * 1.6 ? 3 : 2, height > width * 1.3 ? 3 : 2]
  // One frame comes off first because each cell holds a pane and the frame after it. At 1000 by
  // 600 the frame is 42 and a cell 319.3 wide, so the third pane ends at 958, one frame from the
  // edge.
  const [wide, high] = [(width - frame) / columns, (height - frame) / rows]
  const panes = Array.from({ length: columns * rows }, (_, index) => {
    const [x, y] = [frame + (index % columns) * wide, frame + Math.floor(index / columns) * high]
    const size = `width="${wide - frame}" height="${high - frame}"`
    return `<rect x="${x - frame * 0.12}" y="${y - frame * 0.12}" ${size} fill="#4c4338"/><rect x="${x}" y="${y}" ${size} fill="url(#sky)"/><path d="M${x + wide * 0.15} ${y + high - frame}L${x + wide * 0.55} ${y}h${wide * 0.14}L${x + wide * 0.29} ${y + high - frame}Z" fill="#fff" opacity=".16"/>`
  })
  // `userSpaceOnUse` stretches the gradient over the whole picture, so the panes share one horizon
  // at about 70 percent; otherwise each pane would get its own.
  return `<linearGradient id="sky" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="${height}"><stop stop-color="#7fa6cf"/><stop offset=".7" stop-color="#d3dfe6"/><stop offset=".72" stop-color="#8a9a84"/><stop offset="1" stop-color="#66775c"/></linearGradient><rect width="100%" height="100%" fill="#e2dccf"/>${panes.join('')}`
}

function leaves(width: number, height: number, random: Random): string {
  const size = Math.min(width, height) * 0.09 + 6
  // About nine leaf squares cover each spot: 1000 by 600 gives size 60 and 1500 leaves. The cap
  // matters for long, narrow pictures.
  const count = Math.min(2600, Math.ceil(((width * height) / size ** 2) * 9))
  const drawn = Array.from({ length: count }, (_, index) => {
    // The upper leaves lie in the light.
    const depth = index / count
    const [hue, light] = [88 + random() * 34, 9 + depth * 26 + random() * 9]
    const long = size * (0.75 + random() * 0.5)
    const place = `translate(${random() * width} ${random() * height}) rotate(${random() * 360})`
    return `<path transform="${place}" d="M0 0Q${long * 0.45} ${-long * 0.34} ${long} 0Q${long * 0.45} ${long * 0.34} 0 0Z" fill="hsl(${hue},${34 + random() * 16}%,${light}%)"/>`
  })
  return `<rect width="100%" height="100%" fill="#142010"/>${drawn.join('')}`
}
