// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { useState } from 'react'
import { beforeEach, expect, test, vi } from 'vitest'
import { saveOpenWork } from './unsaved-work'
import { useAutosaveState } from './use-autosave-state'
import { useExternalLoreText } from './use-external-lore-text'

beforeEach(() => void vi.useFakeTimers())

const stores = vi.fn(async (_record: string, _text: string) => {})
/**
 * The async form lets the promises of a save settle between timers, and `act` applies the state
 * changes that follow.
 */
const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds))

/** The page of a record with one field, filled from what the service last said. */
function useForm({ record, onService }: { record?: string; onService: string }) {
  // The record is kept beside its text, so that `save` names the one that was typed in, even when
  // the page already shows another.
  const [form, setForm] = useState<{ record?: string; description: string }>({ description: '' })
  const ready = record !== undefined && form.record === record
  // Set while rendering, so React renders again with the new text before effects run. While
  // `record` is undefined, the former form stays but isn't ready.
  if (record && !ready) setForm({ record, description: onService })
  const value = { description: form.description }
  const autosave = useAutosaveState({
    enabled: ready,
    valid: form.description !== '',
    value,
    save: () => stores(form.record ?? '', form.description),
  })
  const write = (description: string) => setForm((current) => ({ ...current, description }))
  const entityId = record
  useExternalLoreText({ entityId, serverDescription: onService, ready, value, onChange: write, ...autosave })
  return { ...autosave, text: form.description, write }
}

const openForm = () => {
  // Calls from an earlier test would otherwise count in this one.
  stores.mockReset()
  return renderHook<ReturnType<typeof useForm>, Parameters<typeof useForm>[0]>(useForm, {
    initialProps: { record: 'mara', onService: 'A smith.' },
  })
}

test('a form saves itself after typing, but not what it was filled with, nor what may not be saved', async () => {
  const { result } = openForm()
  await pass(2000)
  expect([result.current.status, stores.mock.calls]).toEqual(['saved', []])
  act(() => result.current.write('A smith'))
  await pass(800)
  act(() => result.current.write('A baker.'))
  // The second change began the pause of 900 ms anew: 1699 ms have passed since the first one, and
  // still nothing is sent.
  await pass(899)
  expect([result.current.status, stores.mock.calls]).toEqual(['unsaved', []])
  await pass(1)
  expect([result.current.status, stores.mock.calls]).toEqual(['saved', [['mara', 'A baker.']]])
  // An empty description isn't `valid`, so it stays unsaved however long the pause, and the count
  // of calls remains 1.
  act(() => result.current.write(''))
  await pass(2000)
  expect([result.current.status, stores.mock.calls.length]).toEqual(['unsaved', 1])
})

test('what was typed last is saved under its own record when another one opens, when the session ends, and when the page is left', async () => {
  const { result, rerender, unmount } = openForm()
  act(() => result.current.write('A baker.'))
  rerender({ record: undefined, onService: '' })
  rerender({ record: 'tobin', onService: 'A thief.' })
  // No time passes here, so the text of the former record must have gone out at the switch and not
  // after the usual pause.
  await pass(0)
  expect(stores.mock.calls).toEqual([['mara', 'A baker.']])
  act(() => result.current.write('A king.'))
  await act(saveOpenWork)
  expect(stores.mock.lastCall).toEqual(['tobin', 'A king.'])
  act(() => result.current.write('A beggar.'))
  // The save has to start on unmounting, since the clock doesn't move afterwards.
  unmount()
  await pass(0)
  expect(stores.mock.lastCall).toEqual(['tobin', 'A beggar.'])
})

test('a text that was rewritten elsewhere arrives in an untouched form only, and is not saved back', async () => {
  const { result, rerender } = openForm()
  rerender({ record: 'mara', onService: 'Rewritten.' })
  // Longer than the pause, so a save of the text that has just arrived would show up among the
  // calls.
  await pass(2000)
  expect([result.current.text, stores.mock.calls]).toEqual(['Rewritten.', []])
  act(() => result.current.write('My own.'))
  rerender({ record: 'mara', onService: 'Rewritten again.' })
  expect(result.current.text).toBe('My own.')
})
