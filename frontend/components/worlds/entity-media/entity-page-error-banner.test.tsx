// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { useEntityGalleries } from './use-entity-galleries'

// Each step runs on the same hook instance, so the banner of one step is the starting point of the
// next and their order matters.
test('what failed stays until something else is tried, also when more files follow', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const target = { entityType: 'item', entityId: 'lamp', universeId: 'u' }
  const page = renderQueryHook(new QueryClient(), () => useEntityGalleries(target, undefined))
  // Runs one change through `orSay` and returns the text of the alert, or undefined where there is
  // no banner. `orSay` throws the failure again, so it is swallowed here. The banner is read from
  // `page.current` only after `act`, when the state has settled.
  const change = async (what: string, outcome: Promise<unknown>, followsByItself?: boolean) => {
    await act(() => page.current.orSay(what, outcome, followsByItself).catch(() => undefined))
    const { unmount } = render(page.current.errorBanner)
    const said = screen.queryByRole('alert')?.textContent
    unmount()
    return said
  }
  expect(await change('Failed to upload image', Promise.reject(new Error('Too large.')))).toContain(
    'Too large.',
  )
  // With `followsByItself` the failures aren't cleared first, so even a success leaves the earlier
  // message standing.
  expect(await change('Failed to upload image', Promise.resolve(), true)).toContain('Too large.')
  // Another gallery is busy, too.
  expect(await change('Failed to upload audio', Promise.reject(new Error('No sound.')), true)).toMatch(
    /Too large\..*No sound\./,
  )
  // Without `followsByItself` the change empties both stored failures before it is awaited, and
  // its success adds none.
  expect(await change('Failed to delete image', Promise.resolve())).toBeUndefined()
})
