// @vitest-environment jsdom
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { AnyTemplate } from '@/frontend/lib/making/prompts/template-prompts'
import { useTemplateSelection, type TemplateCallbacks } from './use-template-selection'

afterEach(cleanup)

const template = (id: string, content: string, fields: Partial<AnyTemplate> = {}): AnyTemplate => ({
  id,
  title: id,
  type: 'text',
  content,
  ...fields,
})
const harbour = template('harbour', 'A harbour in {context}.')
const blank = template('blank', ' ')
const ship = template('ship', 'A ship.')
const offered = [harbour, blank, ship]

/**
 * The callbacks and news read this variable when they run, so they follow the new array that each
 * test gets.
 */
let heard: unknown[] = []
beforeEach(() => {
  heard = []
})
/**
 * Leaves out onSelectionResolved, which would silence the first two callbacks.
 */
const hears: TemplateCallbacks = {
  onTagsSelected: (text) => heard.push(text),
  onStructuredPromptSelected: (prompt) => heard.push(prompt),
  onSelectionMetaChange: ({ ids }) => heard.push(ids),
}

/** What the owner heard since the last time. */
const news = () => heard.splice(0)

function open(options: Partial<Parameters<typeof useTemplateSelection>[0]> = {}) {
  const start = { type: 'text' as const, context: 'fog', isSingle: true, offered, ...hears, ...options }
  const { result, rerender } = renderHook(useTemplateSelection, { initialProps: start })
  return {
    select: (...templates: AnyTemplate[]) => act(() => result.current.select(templates)),
    // Builds on the starting options, not on the previous change, so a lasting change has to be
    // repeated in later calls.
    change: (changed: Partial<typeof start>) => rerender({ ...start, ...changed }),
  }
}

it('tells of each pick, and of a new work at hand, once', () => {
  const { select, change } = open()
  // The first effect reports the empty selection, as no ids have been reported before.
  expect(news()).toEqual([[]])
  select(harbour)
  // Words come first because select tells them at once; the ids follow from the effect after
  // rendering.
  expect(news()).toEqual(['A harbour in fog.', ['harbour']])
  select(harbour)
  change({ offered: [...offered] })
  expect(news()).toEqual([])
  change({ context: 'snow' })
  change({ context: 'snow' })
  expect(news()).toEqual(['A harbour in snow.'])
})

it('leaves the words alone when a picked template is changed or deleted elsewhere, until the person clears it', () => {
  const { select, change } = open()
  select(harbour)
  news()
  change({ offered: [template('harbour', 'Another text'), ship] })
  expect(news()).toEqual([])
  // Harbour is no longer offered, so the ids become empty. The new context in the next step brings
  // no words, since nothing is selected by then.
  change({ offered: [ship] })
  change({ offered: [ship], context: 'snow' })
  expect(news()).toEqual([[]])
  // The last words told were still harbour's, so clearing sends an empty text. The ids were
  // already reported as empty and aren't repeated.
  select()
  expect(news()).toEqual([''])
})

it('joins several templates in the order of the list, without those that say nothing', () => {
  const { select } = open({ isSingle: false })
  news()
  select(ship, blank, harbour)
  // Words follow the offered order, harbour before ship, and the blank one drops out; the ids keep
  // the order of picking and include it.
  expect(news()).toEqual(['A harbour in fog.\n\nA ship.', ['ship', 'blank', 'harbour']])
})

it('hands a picture’s fields over with its words, and takes both back', () => {
  const noir = template('noir', '', {
    type: 'image',
    structuredPrompt: { scene: '{context}', style: 'Noir' },
  })
  const onSelectionResolved = vi.fn()
  const { select } = open({ type: 'image', offered: [noir], onSelectionResolved })
  select(noir)
  select()
  expect(onSelectionResolved.mock.calls).toEqual([
    ['fog. Noir style', { scene: 'fog', style: 'Noir' }],
    ['', undefined],
  ])
  // Just the ids arrive here: at the start, after the pick and after clearing. Text and fields
  // went to onSelectionResolved alone.
  expect(news()).toEqual([[], ['noir'], []])
})
