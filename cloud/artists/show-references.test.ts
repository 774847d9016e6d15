/*
 * Checks which pictures end up as references when some of those named have a picture and others
 * don't. Drawing, cutting out and the final making are mocked, so the tests look only at what is
 * handed from one to the other.
 */
import { resolve } from 'node:path'
import { expect, test, vi } from 'vitest'
import { draw } from './artists'
import { makePictures } from './make-pictures'
import { showReferences } from './show-references'

vi.mock('./artists')
vi.mock('./make-pictures')
// One cut-out for each picture given and never a place, so that the number of references can be
// told beforehand.
vi.mock('./take-figures', () => ({
  takeFigures: async (pictures: string[]) => ({ figures: pictures.map(() => 'cut-out.png'), places: [] }),
}))

test('who has no photo is drawn beside those who have one', async () => {
  const ada = { kind: 'character', id: '1', name: 'Ada', told: '' } as const
  const bram = { ...ada, id: '2', name: 'Bram' }
  const cleo = { ...ada, id: '3', name: 'Cleo' }
  const photo = 'test/media/tove-close.webp'
  const known = [{ ...ada, picture: photo }, bram, cleo]
  const order = {
    prompt: 'Ada and Bram wait.',
    known,
    seed: 1,
    width: 160,
    height: 90,
    format: 'png',
  } as const
  const place = { folder: 'work', signal: new AbortController().signal }
  await showReferences({ ...order, references: [resolve(photo)] }, place)

  // Ada has her photo and Cleo isn't in the prompt, which leaves Bram alone to be drawn.
  const alone = expect.objectContaining({ known: [bram], transparent: true })
  expect(draw).toHaveBeenCalledExactlyOnceWith('drawPicture', alone, place.signal)
  // Ada's cut-out and Bram's drawing.
  expect(vi.mocked(makePictures).mock.lastCall?.[0].references).toHaveLength(2)
})

test('the picture of a place stays as it is, with whoever walks through it', async () => {
  const picture = 'test/media/tove-on-the-row.webp'
  const row = { kind: 'place', id: '1', name: 'Lantern Row', told: '', picture } as const
  const order = {
    prompt: 'Lantern Row',
    known: [row],
    seed: 1,
    width: 160,
    height: 90,
    format: 'png',
  } as const
  const work = { folder: 'work', signal: new AbortController().signal }
  await showReferences({ ...order, references: [resolve(picture)] }, work)
  // A picture that belongs to a place goes past `takeFigures`, so no cut-out replaces it.
  expect(vi.mocked(makePictures).mock.lastCall?.[0].references).toEqual([resolve(picture)])
})
