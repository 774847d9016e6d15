/*
 * Types into the real search component while a spy stands in for mediaSearchApi.inUniverse, so no
 * request is sent. The tests cover when a search starts and what becomes of an answer that arrives
 * too late. They run on real timers, so their waits have to outlast the typing pause of the
 * component.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test, vi } from 'vitest'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { type MediaSearchAnswer, mediaSearchApi } from '@/frontend/lib/media/media-search-api'
// @vitest-environment jsdom
import { wait } from '@/frontend/lib/values/wait'
import { UniverseMediaSearch } from './universe-media-search'

afterEach(cleanup)

/**
 * A new QueryClient for each render keeps answers cached by one test out of the next. The field is
 * found by its role, which works only while the component has a single textbox.
 */
function openSearch() {
  render(
    <QueryClientProvider client={new QueryClient()}>
      <UniverseMediaSearch
        universeId="u"
        exampleName="Tove"
        isRecent={false}
        onRecentChange={vi.fn()}
        renderRecent={vi.fn()}
      />
    </QueryClientProvider>,
  )
  return screen.getByRole('textbox')
}

const song = { id: 'a', type: 'audio', canonical_url: '/audios/a.mp3' } as MediaAsset
/**
 * Longer than the 250 ms the component waits after the last key, so a search that was going to
 * start has started by then.
 */
const pause = () => wait(300)

test('searches for two signs and more, once typing pauses', async () => {
  const search = vi.spyOn(mediaSearchApi, 'inUniverse').mockResolvedValue({ items: [song] })
  const field = openSearch()
  await userEvent.type(field, 'r')
  await pause()
  expect(search).not.toHaveBeenCalled()

  // The field now holds "rain " with a space at its end. The single expected call with "rain"
  // shows that the words are trimmed and that "ra" and "rai" were never sent.
  await userEvent.type(field, 'ain ')
  expect(await screen.findByText('Universe media')).toBeTruthy()
  expect(search.mock.calls).toEqual([['u', 'rain']])
})

test('an answer that comes after the words were deleted shows nothing', async () => {
  // The 600 ms leave time for the typing pause to end and the search to begin, and for the field
  // to be cleared before the answer comes.
  const late = new Promise<MediaSearchAnswer>((answer) => setTimeout(() => answer({ items: [song] }), 600))
  vi.spyOn(mediaSearchApi, 'inUniverse').mockReturnValue(late)
  const field = openSearch()
  await userEvent.type(field, 'rain')
  expect(await screen.findByRole('status')).toBeTruthy()

  await userEvent.clear(field)
  // The answer has to arrive first; the extra pause then gives React time to render it, or the
  // checks below could pass too early.
  await late
  await pause()
  expect(screen.queryByRole('status')).toBeNull()
  expect(screen.queryByText('Universe media')).toBeNull()
})
