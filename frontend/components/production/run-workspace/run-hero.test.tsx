// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import type { ComponentProps } from 'react'
import { MemoryRouter } from 'react-router'
import { expect, test, vi } from 'vitest'
import { RunHero } from './run-hero'

/**
 * Kept outside the mock so the test can read its calls. Vitest hoists vi.mock above this line,
 * which works because downloadFile is read when the hook is called and not when the factory runs.
 */
const downloadFile = vi.fn<(url: string, name: string) => void>()
vi.mock('@/frontend/components/media/tiles/use-media-download', () => ({
  useMediaDownload: () => ({ downloadFile }),
}))
// Differs from the run's name below, so the saved name tells which of the two was used.
vi.mock('@/frontend/lib/worlds/projects/use-project', () => ({
  useProject: () => ({ project: { name: 'Milo Draws the Dark' } }),
}))

test('a finished book is saved under its own name, and not under that of its plan', async () => {
  // Without isExported the hero takes the branch with the outcome card, where the book is shown.
  const props = {
    place: { universeId: 'u', projectId: 'b', shelf: 'book', runId: 'r', projectPath: '/b' },
    run: { name: 'Milo Draws the Dark production plan', status: 'complete', production_kind: 'comic' },
    stages: [],
    spent: 0,
    softLimit: 0,
    busy: false,
    overview: {
      isKnown: true,
      outcome: { state: 'done', tone: 'ready', kicker: '', title: '', detail: '', actions: [] },
      book: { kind: 'pdf', url: '/files/a.pdf' },
      finalCut: {},
    },
  }
  render(
    <MemoryRouter>
      <RunHero {...(props as unknown as ComponentProps<typeof RunHero>)} />
    </MemoryRouter>,
  )
  await userEvent.click(screen.getByRole('button', { name: 'Download PDF' }))
  // The ending is added on the way; PrintedBook gets the bare name.
  expect(downloadFile).toHaveBeenCalledWith('/files/a.pdf', 'Milo Draws the Dark.pdf')
})
