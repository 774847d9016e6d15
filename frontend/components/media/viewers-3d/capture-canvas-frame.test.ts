/*
 * Draws small coloured canvases, hands them to `captureCanvasFrame` and reads back the pixels of
 * the picture it made. The real canvas stands in for one that the page would create, so the
 * drawing itself is tested and only the encoding is faked.
 */
import { createCanvas } from '@napi-rs/canvas'
import { expect, test, vi } from 'vitest'
import { captureCanvasFrame } from './capture-canvas-frame'

function filled(width: number, height: number, colour: string, share = 1) {
  const canvas = createCanvas(width, height)
  const surface = canvas.getContext('2d')
  surface.fillStyle = colour
  surface.fillRect(0, 0, width * share, height)
  return canvas as unknown as HTMLCanvasElement
}

// At 128 wide, red ends at 115.2, and blue, half of 64, is stretched to end at 64. So x = 10 is
// blue, 100 red and 120 black.
test('what lies over a view is stretched over it, and where nothing is, the picture is black', async () => {
  const made = createCanvas(1, 1)
  const toBlob = vi.fn<HTMLCanvasElement['toBlob']>((use) => use(new Blob(['picture'])))
  vi.stubGlobal('document', { createElement: () => Object.assign(made, { toBlob }) })
  // The last canvas has no size and has to be skipped without an error. Only the lowest one must
  // have a size.
  await captureCanvasFrame([filled(128, 72, 'red', 0.9), filled(64, 36, 'blue', 0.5), filled(0, 0, 'green')])

  expect([made.width, made.height]).toEqual([128, 72])
  const pixel = (x: number) => [...made.getContext('2d').getImageData(x, 60, 1, 1).data]
  expect([pixel(10), pixel(100), pixel(120)]).toEqual([
    [0, 0, 255, 255],
    [255, 0, 0, 255],
    [0, 0, 0, 255],
  ])
  await expect(captureCanvasFrame([])).rejects.toThrow('No canvas to capture')
  await expect(captureCanvasFrame([filled(0, 9, 'red')])).rejects.toThrow('Canvas has no drawable size')
})
