// @vitest-environment jsdom
import { QueryClientProvider } from '@tanstack/react-query'
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { MediaTagEditor } from './media-tag-editor'

// A field left over from an earlier case would make getByRole find more than one.
afterEach(cleanup)

// Each row holds the typed text, the key, the changes told to the parent and what stays in the
// field. The text "red, blue," makes two tags, as the empty piece after the last comma is skipped.
// Backspace in an empty field takes the last tag, Night, but not when the key is held down.
test.each([
  ['fog', { key: ',' }, ['+fog'], ''],
  ['fog', { key: 'Tab' }, ['+fog'], ''],
  ['red, blue,', { key: 'Enter' }, ['+red', '+blue'], ''],
  ['きり', { key: 'Enter', isComposing: true }, [], 'きり'],
  ['', { key: ',' }, [], ''],
  ['', { key: 'Backspace' }, ['-Night'], ''],
  ['', { key: 'Backspace', repeat: true }, [], ''],
])('%j and the key %j', (typed, key, changes, left) => {
  const told: string[] = []
  render(
    <QueryClientProvider client={queryClient}>
      <MediaTagEditor
        tags={['Forest', 'Night']}
        saving={false}
        onAdd={(tag) => told.push(`+${tag}`)}
        onRemove={(tag) => told.push(`-${tag}`)}
      />
    </QueryClientProvider>,
  )
  const field = screen.getByRole<HTMLInputElement>('combobox')
  fireEvent.change(field, { target: { value: typed } })
  fireEvent.keyDown(field, key)
  expect([told, field.value]).toEqual([changes, left])
})

test('suggestions that arrive after the field was left wait until it is entered again', async () => {
  vi.stubGlobal('fetch', async () => Response.json({ tags: [{ name: 'dusk', usage_count: 2 }] }))
  render(
    <QueryClientProvider client={queryClient}>
      <MediaTagEditor universeId="harbour" tags={[]} saving={false} onAdd={vi.fn()} onRemove={vi.fn()} />
    </QueryClientProvider>,
  )
  const field = screen.getByRole('combobox')
  act(() => field.focus())
  act(() => field.blur())
  // The blur came while there were no suggestions, which cleared the open state, so the answer
  // finds the list closed for the whole 300 ms.
  await expect(screen.findByText('dusk', {}, { timeout: 300 })).rejects.toThrow('dusk')
  // Focus sets the open state again, and the list can show.
  act(() => field.focus())
  await screen.findByText('dusk')
})
