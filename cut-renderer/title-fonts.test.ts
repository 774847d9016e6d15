import { createCanvas } from '@napi-rs/canvas'
import { expect, it } from 'vitest'
import type { PlannedText } from '@/frontend/lib/films/cut-document/overlay-plan'
import { withoutMissingLetters } from './missing-letters'
import { loadTitleFonts } from './title-fonts'

it('writes titles in the typeface and the weight that they have in the preview', () => {
  loadTitleFonts()
  const context = createCanvas(1, 1).getContext('2d')
  const widthOf = (font: string) => {
    context.font = font
    return Math.round(context.measureText('The Hundredth Lamp').width)
  }
  const widths = (family: string) =>
    [400, 600, 700, 900].map((weight) => widthOf(`${weight} 100px ${family}`))
  // As Chromium measures them.
  expect(widths('Inter')).toEqual([1002, 1020, 1029, 1051])
  expect(widths('Poppins')).toEqual([1047, 1066, 1076, 1094])
  expect(widths('Bangers')).toEqual([705, 705, 705, 705])
  expect(widths("'M PLUS Rounded 1c'")).toEqual([973, 1018, 1018, 1018])
})

it.each(['700 48px Inter', '400 20.5px Bangers'])(
  'leaves the place of letters blank that %s lacks',
  (font) => {
    loadTitleFonts()
    const layer = { kind: 'text', font, lines: ['Ünder a \u{10FFFE} lamp'] } as unknown as PlannedText
    const lines = [expect.stringMatching(/^Ünder a {4,6}lamp$/)]
    expect(withoutMissingLetters(layer)).toMatchObject({ lines })
  },
)
