// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test, vi } from 'vitest'
import { GenreBox } from './genre-box'

// With no data from either hook, GenreBox falls back to empty lists, and no genres already in use
// reach its choices.
vi.mock('@/frontend/lib/making/prompts/use-user-prompts', () => ({ useUserPrompts: () => ({}) }))
vi.mock('@/frontend/lib/worlds/universes/use-universe-list', () => ({ useUniverseList: () => ({}) }))

/**
 * Keeps the genre as a real form would, because the box reads it back from its props once it is
 * left.
 */
function Form() {
  const [genre, setGenre] = useState('')
  return <GenreBox id="genre" genre={genre} onChange={setGenre} />
}

test('a genre stays as it is typed, though it begins like another, and has its name once it is left', async () => {
  render(<Form />)
  const box = screen.getByRole('combobox')
  // Passes through "scifi" on the way, the point at which a box showing the stored genre would
  // swap in its name.
  await userEvent.type(box, 'scifi noir')
  expect(box).toHaveProperty('value', 'scifi noir')
  await userEvent.clear(box)
  await userEvent.type(box, 'scifi')
  // Leaving the box drops the typed text.
  await userEvent.tab()
  expect(box).toHaveProperty('value', 'Science Fiction')
})
