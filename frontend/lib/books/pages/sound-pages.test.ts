/*
 * Sends broken pages through the repair and reads ids and parents back as short text, then repairs
 * the result again to show that a second pass changes nothing.
 */
import { expect, test } from 'vitest'
import { drawnLayers } from './layer-order'
import { soundPages } from './sound-pages'

const written = (pages: ReturnType<typeof soundPages>) =>
  pages.map(({ id, layers }) => [id, ...layers.map((layer) => `${layer.parentId ?? ''}>${layer.id}`)])

test('pages with equal ids, parents in a circle and sizes of 0 can be edited', () => {
  const layers = [
    { id: 'twin', width: 0, height: -3 },
    { id: 'twin' },
    { id: 'one', parentId: 'other' },
    { id: 'other', parentId: 'one' },
    { id: 'self', parentId: 'self' },
    { id: 'inside', parentId: 'one' },
    { id: 'orphan', parentId: 'gone' },
  ]
  const pages = soundPages([{ id: 'page', layers }, { id: 'page' }])
  // `one` and `other` both lose their parent, but `inside` keeps `one`: it hangs on the circle
  // without being part of it.
  expect(written(pages)).toEqual([
    ['page', '>twin', '>twin-2', '>one', '>other', '>self', 'one>inside', '>orphan'],
    ['page-2'],
  ])
  const [page] = pages
  expect(page?.layers[0]).toMatchObject({ width: 1, height: 1 })
  expect(drawnLayers(page?.layers ?? [])).not.toHaveLength(0)
  expect(written(soundPages(pages))).toEqual(written(pages))
})
