// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '../cache/render-query-hook'
import { useOtherUses } from './use-other-uses'

// Both characters are linked twice, yet `Vesper` is expected once. `Mira` is the entity that asks
// and is left out, and the board `other` doesn't hold the file.
test('a file that is deleted is missed by other entities, Cuts and boards', async () => {
  const links = ['Mira', 'Vesper'].map((name) => ({
    entity_type: 'character',
    entity_id: name,
    entity_name: name,
  }))
  const answers: [string, object][] = [
    ['/media/resolve', { resolved: { '/images/a.png': { id: 'a' } } }],
    [
      '/media/a',
      {
        id: 'a',
        links: [...links, ...links],
        mentioned_by: [{ id: 'cut', name: 'First cut' }],
        collection_ids: ['lamps'],
      },
    ],
    [
      '/collections',
      {
        collections: [
          { id: 'lamps', name: 'Lamps' },
          { id: 'other', name: 'Other' },
        ],
      },
    ],
  ]
  // Answers are found by the end of the address, whatever stands before it.
  vi.stubGlobal('fetch', async (address: string) =>
    Response.json(answers.find(([path]) => address.endsWith(path))?.[1]),
  )
  // The hook gives an empty list until its chain of requests is through, hence the waiting.
  const uses = renderQueryHook(new QueryClient(), () => useOtherUses('/images/a.png', 'Mira'))
  await vi.waitFor(() => expect(uses.current).toEqual(['Vesper', 'First cut', 'Lamps']))
})
