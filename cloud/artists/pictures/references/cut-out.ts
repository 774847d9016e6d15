/*
 * Turns a picture file into the pixels of its figure alone, with the cover in each fourth byte.
 * Pictures with enough transparency keep their own alpha; others get a mask from stored shapes or,
 * failing those, from the colours. That search runs on a small copy: the cost of the way from the
 * edge, a border between cheap and dear, a smoothing, one solid part, then back to full size.
 * Last, empty margins are cut off.
 */
import sharp from 'sharp'
import { readShapes } from './kept-shapes'

/** A figure without its background: red, green, blue and how much covers what lies behind. */
export interface CutOut {
  width: number
  height: number
  pixels: Buffer
  /** Part of the picture's height that it took there, when it went on below the lower edge. */
  cropped?: number
}

/** Longest side while the figure is looked for. */
const coarse = 300

/** Takes the figure out of a picture. One that is cut out already is only trimmed. */
export async function cutOut(path: string, mostSide: number): Promise<CutOut> {
  const { data, info } = await sharp(path)
    .autoOrient()
    .resize(mostSide, mostSide, { fit: 'inside', withoutEnlargement: true })
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true })
  const { width, height } = info
  if (!isCutOut(data)) {
    const mask =
      (await knownMask(path, width, height)) ??
      (await figureMask(
        await sharp(data, { raw: { width, height, channels: 4 } })
          .removeAlpha()
          .raw()
          .toBuffer(),
        width,
        height,
      ))
    // The mask has one byte for each pixel, row by row, and replaces whatever alpha was there.
    for (let index = 0; index < mask.length; index++) data[index * 4 + 3] = mask[index]!
  }
  return trimmed({ width, height, pixels: data })
}

/** Pictures that were drawn here tell what is their subject. */
export async function knownMask(path: string, width: number, height: number): Promise<Buffer | undefined> {
  const shapes = await readShapes(path)
  if (!shapes || shapes.subject.every((value) => value < 128)) return undefined
  // Values up to 79 become 0 and those from 186 on 255, as 2.4 × 79 − 190 is below 0 and 2.4 × 186
  // − 190 above 255. That leaves only a narrow soft rim after the resizing.
  return sharp(shapes.subject, { raw: { width: shapes.width, height: shapes.height, channels: 1 } })
    .resize(width, height, { fit: 'fill', kernel: 'cubic' })
    .linear(2.4, -190)
    .toColourspace('b-w')
    .raw()
    .toBuffer()
}

/** Whether much of a picture is transparent. */
export function isCutOut(pixels: Uint8Array): boolean {
  let clear = 0
  for (let place = 3; place < pixels.length; place += 4) if (pixels[place]! < 40) clear++
  // Four bytes make a pixel, so the limit is a twelfth of the pixels: of 1200, at least 101 have
  // to be clear.
  return clear > pixels.length / 4 / 12
}

/**
 * Finds the figure by the way to it: from the picture's edge, the background is reached over soft changes of colour, the
 * figure only over its outline.
 */
export async function figureMask(pixels: Buffer, width: number, height: number): Promise<Buffer> {
  const { data, info } = await sharp(pixels, { raw: { width, height, channels: 3 } })
    .resize(coarse, coarse, { fit: 'inside' })
    .blur(0.8)
    .raw()
    .toBuffer({ resolveWithObject: true })
  const [across, down] = [info.width, info.height]
  const far = waysFromEdge(data, across, down)
  const sorted = far.slice().sort()
  const [low, high] = [sorted[Math.floor(sorted.length * 0.1)]!, sorted[Math.floor(sorted.length * 0.97)]!]
  const border = betweenGroups(sorted)
  const figure = softened(
    far.map((value, index) => {
      // x runs from −1 at the left to almost 1 at the right. With a border of 10, a way of 10
      // counts as 11.2 in the middle and is figure, but as 8.2 at the left side and is not.
      const x = ((index % across) / across - 0.5) / 0.5
      const centred = 1.12 - 0.3 * x * x
      return 0.5 + ((value * centred - border) / Math.max(1e-6, high - low)) * 3
    }),
    across,
    down,
  )
  const whole = largestPart(figure, across, down)
  return sharp(Buffer.from(whole), { raw: { width: across, height: down, channels: 1 } })
    .blur(1.6)
    .resize(width, height, { fit: 'fill', kernel: 'cubic' })
    .linear(2.8, -290)
    .toColourspace('b-w')
    .raw()
    .toBuffer()
}

/** How much colour changes on the easiest way from the upper three edges. Figures often stand on the lower one. */
function waysFromEdge(colours: Buffer, width: number, height: number): Float32Array<ArrayBuffer> {
  const ways = new Float32Array(width * height).fill(Infinity)
  let open: number[] = []
  for (let x = 0; x < width; x++) open.push(x)
  for (let y = 1; y < height * 0.8; y++) open.push(y * width, y * width + width - 1)
  for (const index of open) ways[index] = 0
  // Each round goes on from the pixels whose way got shorter in the last one, so a pixel can come
  // back several times. It ends because each step costs at least 0.4.
  while (open.length > 0) {
    const next: number[] = []
    for (const index of open) {
      const x = index % width
      for (const other of [
        x > 0 ? index - 1 : -1,
        x < width - 1 ? index + 1 : -1,
        index - width,
        index + width,
      ]) {
        if (other < 0 || other >= ways.length) continue
        let change = 0
        for (let part = 0; part < 3; part++)
          change += (colours[index * 3 + part]! - colours[other * 3 + part]!) ** 2
        // One step of 16 in a single channel costs 256 ** 0.75 + 0.4 = 64.4, sixteen steps of 1
        // only 16 × 1.4 = 22.4. So a hard outline is dear and a slow gradient cheap.
        const way = ways[index]! + change ** 0.75 + 0.4
        if (way >= ways[other]! - 1e-3) continue
        ways[other] = way
        next.push(other)
      }
    }
    open = next
  }
  return ways
}

/** The value that parts sorted numbers best into two groups. */
function betweenGroups(sorted: Float32Array): number {
  const total = sorted.reduce((sum, value) => sum + value, 0)
  let [best, border, sum] = [0, 0, 0]
  for (let index = 1; index < sorted.length; index++) {
    sum += sorted[index - 1]!
    const rest = sorted.length - index
    // For 1, 1, 9, 9 this gives about 85, 256 and 85, so the border is 9, the first number of the
    // upper group. The numbers have to ascend.
    const apart = (sum / index - (total - sum) / rest) ** 2 * index * rest
    if (apart > best) [best, border] = [apart, sorted[index]!]
  }
  return border
}

function softened(values: Float32Array, width: number, height: number): Float32Array<ArrayBuffer> {
  return Float32Array.from(values, (_, index) => {
    const x = index % width
    const y = Math.floor(index / width)
    let sum = 0
    let count = 0
    for (let row = Math.max(0, y - 2); row <= Math.min(height - 1, y + 2); row++) {
      for (let column = Math.max(0, x - 2); column <= Math.min(width - 1, x + 2); column++) {
        sum += values[row * width + column]!
        count++
      }
    }
    return sum / count
  })
}

/** Only the largest connected part, without holes. */
function largestPart(values: Float32Array, width: number, height: number): Uint8Array {
  const label = new Int32Array(values.length)
  // Label 0 means not visited. Its entry here keeps names equal to places in sizes, and its size
  // of 0 lets the first part found win.
  const sizes = [0]
  const flood = (start: number, belongs: (index: number) => boolean): number => {
    const name = sizes.length
    const open = [start]
    label[start] = name
    let size = 0
    while (open.length > 0) {
      const index = open.pop()!
      size++
      const x = index % width
      for (const next of [
        x > 0 ? index - 1 : -1,
        x < width - 1 ? index + 1 : -1,
        index - width,
        index + width,
      ]) {
        if (next < 0 || next >= values.length || label[next] !== 0 || !belongs(next)) continue
        // Marked when it is put on the stack, not when it is taken off, so that no pixel gets in
        // twice and the size stays right.
        label[next] = name
        open.push(next)
      }
    }
    sizes.push(size)
    return name
  }
  const isFigure = (index: number) => values[index]! > 0.5
  let best = 0
  for (let index = 0; index < values.length; index++) {
    if (label[index] !== 0 || !isFigure(index)) continue
    const name = flood(index, isFigure)
    if (sizes[name]! > sizes[best]!) best = name
  }
  // Without any figure, the whole picture counts as one.
  if (best === 0) return new Uint8Array(values.length).fill(255)
  const figure = Uint8Array.from(label, (name) => Number(name === best))
  // The labels now serve a second flood, of the background from the sides. What it doesn't reach
  // is the figure or a hole in it, and both become 255.
  label.fill(0)
  const isFree = (index: number) => figure[index] === 0
  for (let index = 0; index < values.length; index++) {
    const x = index % width
    const y = Math.floor(index / width)
    const atEdge = x === 0 || x === width - 1 || y === 0 || y === height - 1
    if (atEdge && label[index] === 0 && isFree(index)) flood(index, isFree)
  }
  return Uint8Array.from(label, (name) => (name === 0 ? 255 : 0))
}

function trimmed({ width, height, pixels }: CutOut): CutOut {
  // The bounds start the wrong way round, so that left stays above right when no pixel has an
  // alpha of 30 or more.
  let [left, right, top, bottom] = [width, 0, height, 0]
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (pixels[(y * width + x) * 4 + 3]! < 30) continue
      left = Math.min(left, x)
      right = Math.max(right, x)
      top = Math.min(top, y)
      bottom = Math.max(bottom, y)
    }
  }
  if (left > right) return { width, height, pixels }
  const [wide, high] = [right - left + 1, bottom - top + 1]
  const result = Buffer.alloc(wide * high * 4)
  for (let y = 0; y < high; y++) {
    const from = ((top + y) * width + left) * 4
    pixels.copy(result, y * wide * 4, from, from + wide * 4)
  }
  // A figure 200 wide needs more than 80 covered pixels in the last row. If it takes 600 of 800
  // rows, cropped is then 0.75.
  const isCropped =
    bottom === height - 1 && top > 0 && widthAt({ width, height, pixels }, bottom) > wide * 0.4
  return { width: wide, height: high, pixels: result, cropped: isCropped ? high / height : undefined }
}

/** Feet are narrow; whoever is still broad at the lower edge goes on below it. */
function widthAt({ width, pixels }: CutOut, row: number): number {
  const line = pixels.subarray(row * width * 4, (row + 1) * width * 4)
  // Counts covered pixels, so a gap between two legs adds nothing.
  return line.reduce((count, value, index) => (index % 4 === 3 && value > 127 ? count + 1 : count), 0)
}
