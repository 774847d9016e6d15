// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { SequenceTimeline } from './sequence-timeline'

// Vitest lifts this call above the imports, so the modules under test already get the signed-in
// session when they load.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))
/**
 * The durations come out as undefined, 1 and 2, since 0 || undefined is undefined. The first shot
 * thus covers the length used when none is set, 3.0s.
 */
const shots: Shot[] = ['Dusk', 'Count', 'Shadow'].map((label, index) => ({
  id: `s${index + 1}`,
  label,
  scene_id: 'scene',
  semantic_version: 1,
  duration: index || undefined,
}))
const reorder = vi.fn()
const nothing = () => {}

beforeEach(() => {
  // jsdom has no scrollIntoView, and the timeline calls it on mounting for the selected shot;
  // without this, rendering would throw.
  Element.prototype.scrollIntoView = nothing
  // The mock is shared by all tests, so earlier moves would otherwise be counted again.
  reorder.mockClear()
  render(
    <QueryClientProvider client={new QueryClient()}>
      <SequenceTimeline
        universeId="u"
        projectId="m"
        shots={shots}
        selectedShotId="s1"
        generations={{ s2: { operationId: 'o', mediaType: 'video', status: 'pending' } }}
        resolvedMedia={{}}
        onSelectShot={nothing}
        onReorderShot={reorder}
        onAddShot={nothing}
        addDisabled={false}
        playing={false}
        playbackIndex={0}
        playbackFraction={() => 0}
        onTogglePlay={nothing}
        onSetShotDuration={nothing}
      />
    </QueryClientProvider>,
  )
})
afterEach(cleanup)

test('a shot says where it stands, how long it is and how far', () => {
  const names = screen.getAllByTitle(/Drag to reorder/).map((button) => button.getAttribute('aria-label'))
  expect(names).toEqual([
    'Shot 1, Dusk, 3.0s, No take yet',
    'Shot 2, Count, 1.0s, Generating Clip',
    'Shot 3, Shadow, 2.0s, No take yet',
  ])
})

test.each([
  [1, 'ArrowRight', true, [['s1', 's2']]],
  [3, 'ArrowLeft', true, [['s3', 's2']]],
  [1, 'ArrowLeft', true, []],
  // Without Option, the arrows choose among the Takes.
  [2, 'ArrowLeft', false, []],
])('on shot %i, %s (with Option: %s) moves %j', (number, key, altKey, moves) => {
  // The comma in the pattern keeps out the duration button, whose name begins "Shot 1 duration".
  const isLeft = fireEvent.keyDown(screen.getByRole('button', { name: new RegExp(`^Shot ${number}, `) }), {
    key,
    altKey,
  })
  expect(reorder.mock.calls).toEqual(moves)
  // fireEvent returns false once the default was prevented. That happens with Option even at the
  // end of the row, where nothing moves.
  expect(isLeft).toBe(!altKey)
})
