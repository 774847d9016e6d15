/*
 * Writes a PDF of two pages into memory and follows its cross-reference table as a reader would,
 * from `startxref` to each object. A second test makes sure that pictures with an alpha channel
 * are turned away.
 */
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { PdfFile } from './pdf-file'
import { readPng } from './png-data'

const picture = async (channels: 3 | 4) => {
  const plain = { width: 20, height: 30, channels, background: 'teal' } as const
  const file = await sharp({ create: plain }).png({ palette: false }).toBuffer()
  return new Uint8Array(file).buffer
}

test('every object of a PDF lies where its list says, with the pixels as they are packed in a PNG', async () => {
  const written: Uint8Array[] = []
  const pdf = new PdfFile(async (bytes) => void written.push(bytes))
  const png = readPng(await picture(3))
  await pdf.addPage({ width: 432, height: 648 }, png)
  await pdf.addPage({ width: 477.12, height: 733.44 }, png)
  await pdf.end()

  const file = Buffer.concat(written)
  // Latin-1 makes one character of each byte, so places in the text are also places in the file.
  const text = file.toString('latin1')
  const list = text.slice(Number(/startxref\n(\d+)/.exec(text)?.[1]))
  // Entry 0 is free and ends in `f`, so it isn't matched, and index 0 stands for object 1.
  const places = [...list.matchAll(/^(\d{10}) 00000 n $/gm)].map(([, place]) => Number(place))
  // Three objects for each of the two pages, with the catalog and the page tree.
  expect(places).toHaveLength(8)
  for (const [index, place] of places.entries()) {
    expect(text.slice(place).startsWith(`${index + 1} 0 obj\n`)).toBe(true)
  }
  expect(text).toContain('/Count 2')
  expect(text).toContain('/MediaBox [0 0 477.12 733.44]')
  expect(file.includes(Buffer.from(png.data))).toBe(true)
})

test('a picture with alpha would print wrongly, and is refused', async () => {
  const transparent = await picture(4)
  expect(() => readPng(transparent)).toThrow('alpha')
})
