// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { type ComponentProps, useState } from 'react'
import { expect, test } from 'vitest'
import { entitySupportsMediaType } from '@/frontend/lib/media/media-support'
import { tabCount, topLevelTab, visibleTabs } from './entity-tab-sets'
import { EntityTabs } from './entity-tabs'

// Each row holds a title, the type of entity, the contents and the tabs expected. A tab that holds
// others is judged by what it holds: `media: 1` alone brings no Media tab, but `videos: 1` does.
// For other tabs the key is enough, so `chat: null` stays, while `images: null` counts as nothing.
test.each([
  ['a place without media has no Media tab', 'place', { overview: 1, media: 1 }, ['overview']],
  ['an empty panel keeps its tab', 'character', { chat: null, images: null }, ['chat']],
  ['one medium is enough', 'character', { overview: 1, videos: 1 }, ['overview', 'media']],
  ['lists stand under Assets', 'universe', { places: 1, books: 1 }, ['entities', 'books']],
  ['a project shows no media', 'project', { edition: 1, images: 1, media: 1 }, ['edition']],
])('%s', (_case, entityType, contents, tabs) => {
  expect(visibleTabs(entityType, contents)).toEqual(tabs)
})

test('the address of a held tab selects the tab that holds it, if that is shown', () => {
  expect(topLevelTab('images', ['overview', 'media'])).toBe('media')
  // With no Media tab to lead to, the id comes back unchanged.
  expect(topLevelTab('images', ['overview'])).toBe('images')
})

test('a total appears once every part of it is known', () => {
  // Search has no number of its own and is left out, so 2 + 3 makes 5.
  expect(tabCount('media', ['search', 'images', 'videos'], { images: 2, videos: 3 })).toBe(5)
  // The videos are missing, and a total of 2 would be wrong, so there is none.
  expect(tabCount('media', ['images', 'videos'], { images: 2 })).toBeUndefined()
  // Zero is a known count, not a missing one.
  expect(tabCount('books', [], { books: 0 })).toBe(0)
})

test('places keep no sound', () => {
  expect(entitySupportsMediaType('place', 'audio')).toBe(false)
  expect(entitySupportsMediaType('character', 'audio')).toBe(true)
  expect(entitySupportsMediaType('cloud', 'image')).toBe(false)
})

/**
 * Plays the page that owns the value. It begins at `images`, which is no tab of the bar but one
 * held by Media.
 */
function CharacterPage({ children }: Pick<ComponentProps<typeof EntityTabs>, 'children'>) {
  const [tab, setTab] = useState('images')
  return (
    <EntityTabs entityType="character" value={tab} onValueChange={setTab}>
      {children}
    </EntityTabs>
  )
}

test('one value carries the tab and the tab inside it', async () => {
  render(
    <CharacterPage>
      {{ overview: 'Her days', images: 'Her pictures', videos: 'Her clips', audios: null }}
    </CharacterPage>,
  )
  expect(screen.getByText('Her pictures')).toBeTruthy()
  // The inner tab reports `videos` as the new value. The outer bar reads that as Media again,
  // which therefore stays selected.
  await userEvent.click(screen.getByRole('tab', { name: 'Videos' }))
  expect(screen.getByText('Her clips')).toBeTruthy()
  expect(screen.getByRole('tab', { name: 'Media' }).getAttribute('aria-selected')).toBe('true')
  // The same value now names an outer tab, and leaves the media behind.
  await userEvent.click(screen.getByRole('tab', { name: 'Overview' }))
  expect(screen.getByText('Her days')).toBeTruthy()
})
