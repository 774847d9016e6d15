/*
 * Draws a histogram, a luma waveform or a message on a canvas, from RGBA pixels graded on the way.
 * Both scopes read the pixels through eachGraded, so they show the graded picture while the pixel
 * data stays as it was. The drawing functions take their width and height in canvas pixels, as
 * sizeScopeCanvas returns them, and clear the surface before they draw.
 */
import {
  applyColorGradeToPixel,
  type ColorGradeTransform,
} from '@/frontend/lib/films/cut-document/color-grading'

export const sampleWidth = 160
export const sampleHeight = 90

type Surface = CanvasRenderingContext2D

/** Makes a scope as wide as its place, as sharp as the display. */
export function sizeScopeCanvas(canvas: HTMLCanvasElement, cssHeight: number) {
  // A width of 0 falls through to the next choice and at last to 260. A place 300 wide on a
  // display of ratio 2 gets 600 canvas pixels, shown at 300.
  const cssWidth = Math.max(1, Math.floor(canvas.parentElement?.clientWidth || canvas.clientWidth || 260))
  const ratio = window.devicePixelRatio || 1
  const width = Math.floor(cssWidth * ratio)
  const height = Math.floor(cssHeight * ratio)
  // Setting the width or height of a canvas wipes it, even to the same number, so this is done
  // only when the size differs.
  if (canvas.width !== width || canvas.height !== height) {
    Object.assign(canvas, { width, height })
    Object.assign(canvas.style, { width: `${cssWidth}px`, height: `${cssHeight}px` })
  }
  return { width, height }
}

function clearScope(surface: Surface, width: number, height: number) {
  surface.clearRect(0, 0, width, height)
  surface.fillStyle = 'rgba(255, 255, 255, 0.03)'
  surface.fillRect(0, 0, width, height)
}

/**
 * The callback turns a place from 0 to 1 into the two ends of a line, so the same loop draws
 * upright lines for the histogram and level ones for the waveform.
 */
function drawGrid(surface: Surface, lines: (place: number) => [number, number, number, number]) {
  surface.strokeStyle = 'rgba(255, 255, 255, 0.12)'
  surface.lineWidth = 1
  for (const place of [0, 0.5, 1]) {
    const [fromX, fromY, toX, toY] = lines(place)
    surface.beginPath()
    surface.moveTo(fromX, fromY)
    surface.lineTo(toX, toY)
    surface.stroke()
  }
}

/** Calls back with each pixel as it is seen once it is graded. */
function eachGraded(
  pixels: Uint8ClampedArray,
  transform: ColorGradeTransform,
  see: (channels: [number, number, number], index: number) => void,
) {
  // A pixel takes four bytes, the fourth being alpha, which is skipped. Bytes go in as 0 to 1, and
  // at / 4 numbers the pixels row by row.
  for (let at = 0; at < pixels.length; at += 4) {
    const [red = 0, green = 0, blue = 0] = [pixels[at], pixels[at + 1], pixels[at + 2]]
    see(applyColorGradeToPixel(red / 255, green / 255, blue / 255, transform), at / 4)
  }
}

/** How many pixels have each level of red, green and blue. */
export function countLevels(pixels: Uint8ClampedArray, transform: ColorGradeTransform) {
  const counts = [new Uint32Array(256), new Uint32Array(256), new Uint32Array(256)] as const
  eachGraded(pixels, transform, (channels) => {
    for (const [channel, levels] of counts.entries()) {
      // Needs channels from 0 to 1, which fit the 256 places: 0.5 gives level 128. A typed array
      // drops a write past its end, so 1.2, or level 306, would go uncounted.
      const level = Math.round((channels[channel] ?? 0) * 255)
      levels[level] = (levels[level] ?? 0) + 1
    }
  })
  return counts
}

const channelColors = ['rgba(255, 70, 70, 0.55)', 'rgba(70, 255, 70, 0.55)', 'rgba(70, 140, 255, 0.55)']

export function drawRgbHistogram(
  surface: Surface,
  width: number,
  height: number,
  pixels: Uint8ClampedArray,
  transform: ColorGradeTransform,
): void {
  const counts = countLevels(pixels, transform)
  // By their roots, small counts can still be seen beside a large one.
  const peak = Math.max(1, ...counts.map((levels) => Math.sqrt(Math.max(...levels))))
  clearScope(surface, width, height)
  drawGrid(surface, (place) => {
    // The half keeps a line one pixel wide on a single column instead of blurring it over two. At
    // width 600 the lines stand at 0.5, 300.5 and 599.5.
    const x = Math.round(place * (width - 1)) + 0.5
    return [x, 0, x, height]
  })
  // Adds up the colours where channels overlap, so no channel hides another.
  surface.globalCompositeOperation = 'lighter'
  for (const [channel, levels] of counts.entries()) {
    surface.beginPath()
    surface.moveTo(0, height)
    for (const [level, count] of levels.entries()) {
      // If the fullest level has 10,000 pixels, the peak is 100, and a level with 100 pixels
      // reaches a tenth of the height; by plain counts it would be a hundredth. The peak is at
      // least 1, so an empty picture does not divide by zero.
      surface.lineTo((level / 255) * width, height - (Math.sqrt(count) / peak) * height)
    }
    surface.lineTo(width, height)
    surface.closePath()
    surface.fillStyle = channelColors[channel] ?? ''
    surface.fill()
  }
  // The mode stays with the surface, so it is set back before anything else is drawn there.
  surface.globalCompositeOperation = 'source-over'
}

/** How bright the picture is from left to right: dots pile up where many pixels share a level. */
export function drawLumaWaveform(
  surface: Surface,
  width: number,
  height: number,
  pixels: Uint8ClampedArray,
  columns: number,
  transform: ColorGradeTransform,
): void {
  clearScope(surface, width, height)
  drawGrid(surface, (place) => {
    const y = Math.round(place * (height - 1)) + 0.5
    return [0, y, width, y]
  })
  surface.fillStyle = 'rgba(220, 220, 220, 0.10)'
  eachGraded(pixels, transform, ([red, green, blue], index) => {
    // The Rec. 709 weights add up to 1, so white has a luma of 1 and lands at the top edge.
    const luma = 0.2126 * red + 0.7152 * green + 0.0722 * blue
    // The remainder is the pixel's place in its row, so columns has to be the width of the sampled
    // picture, and more than 1, since the last column is divided by columns - 1.
    surface.fillRect(((index % columns) / (columns - 1)) * width, height - luma * height, 1.4, 1.4)
  })
}

export function drawScopeMessage(surface: Surface, width: number, height: number, message: string): void {
  clearScope(surface, width, height)
  surface.fillStyle = 'rgba(255, 255, 255, 0.35)'
  // Letters grow with the canvas: a height of 120 gives 26 pixels.
  surface.font = `${Math.round(height * 0.22)}px system-ui, sans-serif`
  surface.textAlign = 'center'
  surface.textBaseline = 'middle'
  surface.fillText(message, width / 2, height / 2)
}
