// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test, vi } from 'vitest'
import { TooltipProvider } from '@/frontend/components/ui/tooltip'
import { EntityHeader, type EntityHeaderProps } from './entity-header'

// The hook is registered by hand, since Testing Library cleans up by itself only where `afterEach`
// is a global.
afterEach(cleanup)

/**
 * The given props are spread last and win over the defaults. As a tab bar is among those, tests
 * see the bar and not the banner.
 */
const show = (header: Partial<EntityHeaderProps>) =>
  render(
    <QueryClientProvider client={new QueryClient()}>
      <TooltipProvider>
        <EntityHeader
          entity={{ id: 'p', name: ' red  Fox Den' }}
          entityType="place"
          tabBar="Tabs"
          {...header}
        />
      </TooltipProvider>
    </QueryClientProvider>,
  )

/**
 * Expects a closed menu, and returns the text of its rows in the order in which they stand.
 */
const openMenu = async () => {
  await userEvent.click(screen.getByRole('button', { name: 'More actions' }))
  const rows = await screen.findAllByRole('menuitem')
  return rows.map((row) => row.textContent)
}

test('offers only what the page can do', async () => {
  const { unmount } = show({})
  expect(screen.queryByRole('button', { name: 'More actions' })).toBeNull()
  unmount()

  // Two callbacks give exactly two rows; what has no callback leaves none.
  show({ onBrowseProfile: vi.fn(), onDelete: vi.fn() })
  expect(await openMenu()).toEqual(['Choose profile image', 'Delete place'])
})

test('without a picture the portrait is a letter, and opens nothing', () => {
  show({ onImagePreview: vi.fn() })
  // The name begins with a space and a small letter, so `R` proves both the trimming and the
  // capital. A preview callback is given, so only the missing picture can disable the button.
  const portrait = screen.getByRole<HTMLButtonElement>('button', { name: /profile image/ })
  expect([portrait.textContent, portrait.disabled]).toEqual(['R', true])
})

test('the menu stays open while a file is chosen, and the page gets it if it is a picture', async () => {
  const upload = vi.fn()
  const { container } = show({ entity: { id: 'p', name: 'Den', profile_image: '' }, onUploadProfile: upload })
  await openMenu()
  await userEvent.click(screen.getByRole('menuitem', { name: 'Upload profile image' }))
  expect(screen.getByRole('menuitem', { name: 'Upload profile image' })).toBeTruthy()
  const file = new File(['x'], 'den.png', { type: 'image/png' })
  const input = container.querySelector('input') as HTMLInputElement
  const clip = new File(['x'], 'den.mp4', { type: 'video/mp4' })
  // Without `applyAccept: false` the clip would stop at the input's `accept`, and the header's own
  // check would go untested.
  await userEvent.upload(input, clip, { applyAccept: false })
  await userEvent.upload(input, file)
  expect(upload.mock.calls).toEqual([[file]])
})
