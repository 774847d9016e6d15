// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { AIGenerateModal } from './ai-generate-modal'
import type { AIGenerateModalProps } from './dialog-props'

vi.mock('./opened-dialog', () => ({
  OpenedDialog: ({ isOpen, onBuildSet }: { isOpen: boolean; onBuildSet?: (url: string) => void }) =>
    isOpen && <button onClick={() => onBuildSet?.('/made.png')}>Studio</button>,
}))
vi.mock('@/frontend/components/sets/workspace/place-sets', () => ({
  PlaceSets: ({ isOpen, initialImageURL }: { isOpen: boolean; initialImageURL?: string }) =>
    isOpen && `Set of ${initialImageURL}`,
}))

const page: AIGenerateModalProps = {
  type: 'image',
  entityType: 'place',
  entityId: 'pier',
  universeId: 'world',
  isOpen: true,
  onClose: () => undefined,
  onGenerate: async () => undefined,
}

// The chosen picture is forgotten in the render where `isOpen` turns true again, not on closing.
// That is why the page has to close and reopen before the studio returns.
test('a picture of a place goes on to its set, and the next opening begins with pictures again', () => {
  const { container, rerender } = render(<AIGenerateModal {...page} />)
  fireEvent.click(screen.getByText('Studio'))
  expect(container.textContent).toBe('Set of /made.png')
  rerender(<AIGenerateModal {...page} isOpen={false} />)
  rerender(<AIGenerateModal {...page} />)
  expect(container.textContent).toBe('Studio')
})

// Nobody picks a picture here, so the set falls back to `prefillImageUrl`. An item yields no
// place, and the usual dialog stays even for `gallery_3d`.
test.each([
  ['place', 'Set of /a.png'],
  ['item', 'Studio'],
])('what is made in 3D of the picture of a %s opens with "%s"', (entityType, shown) => {
  const opening = { entityType, purpose: 'gallery_3d', prefillImageUrl: '/a.png' }
  expect(render(<AIGenerateModal {...page} {...opening} />).container.textContent).toBe(shown)
})
