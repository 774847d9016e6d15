// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook } from '@testing-library/react'
import type { ReactNode } from 'react'
import { expect, test } from 'vitest'
import { useImageGenerationSettings } from '@/frontend/lib/making/generation-settings/use-image-settings'
import type { GenerationContextValue } from '@/frontend/lib/making/generations/generation-context'
import { useImagePromptReferenceInputs } from './use-image-prompt-reference-inputs'
import { useStructuredImagePromptState } from './use-structured-image-prompt-state'

/**
 * Shared by the tests in this file, so whatever a query caches in one is still there for the next.
 */
const client = new QueryClient()
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={client}>{children}</QueryClientProvider>
)
/**
 * Only the type is filled in. The hook needs a context that is present to turn the picture
 * controls on, and these tests never open the image browser.
 */
const generationContext = { type: 'image' } as GenerationContextValue

/** A picture's form on the settings that the AI dialog gives it. */
function openForm() {
  const { result } = renderHook(
    () => {
      // The three hooks run in one component, so a change in the settings renders them all again,
      // as in the real form.
      const store = useImageGenerationSettings('character')
      const state = useStructuredImagePromptState({
        entityType: 'character',
        isAuthenticated: true,
        value: store.settings.structuredPrompt,
        onChange: store.actions.updateStructuredPrompt,
      })
      const references = useImagePromptReferenceInputs({
        entityType: 'character',
        generationContext,
        imageContext: store,
        ...state,
      })
      return { ...state, ...references, ...store }
    },
    { wrapper },
  )
  // Reads result.current at each call. A list kept from before an act would still show the earlier
  // render.
  const names = () => result.current.prompt.characters?.map(({ character }) => character)
  // The event names an index, as a string like a real data attribute, but no field; the value is
  // then read back as the character's name.
  const name = (index: number, value: string) =>
    act(() =>
      result.current.handleCharacterFieldChange({ target: { value, dataset: { index: `${index}` } } }),
    )
  return { form: result, names, name }
}

test('pictures bring their cards, and are counted in the order in which they are sent', () => {
  const { form } = openForm()
  act(() =>
    form.current.actions.updateCurrentImageOptions({
      flux2EditBackgroundImageUrl: '/row.png',
      flux2EditCharacterImageUrls: ['/tove.png', '', '/milo.png'],
      flux2EditItemImageUrls: ['/lamp.png', '/rope.png'],
    }),
  )
  const { settings, getImageIndex } = form.current
  expect(settings.structuredPrompt).toMatchObject({ characters: [{}, {}, {}], items: [{}, {}] })
  // The empty address in the middle keeps its place: its card stays in words, and the picture
  // after it stays with the third card.
  expect(settings.characterInputModes).toEqual(['image', 'text', 'image'])
  expect(settings.backgroundInputMode).toBe('image')
  // The background is 1, so the first and third characters are 2 and 3. The empty slot and the
  // slot past the end have no number.
  expect([0, 1, 2, 3].map((slot) => getImageIndex('character', slot))).toEqual([2, null, 3, null])
  // Items follow the characters: the lamp is 4, the rope 5.
  expect(getImageIndex('item', 1)).toBe(5)
  expect(getImageIndex('background')).toBe(1)

  act(() => form.current.handleToggleBackgroundInputMode())
  expect(form.current.settings.flux2EditBackgroundImageUrl).toBe('')
  // With the background gone, each later picture moves down by one.
  expect(form.current.getImageIndex('item', 1)).toBe(4)
})

test('a subject leaves with its picture', () => {
  const { form, names, name } = openForm()
  act(() => form.current.handleAddCharacter())
  act(() => form.current.handleAddCharacter())
  // Two additions make three cards, because the form starts with one.
  for (const [index, who] of ['Tove', 'Milo', 'Ansel'].entries()) name(index, who)
  act(() => form.current.setSubjectImageUrl('character', 2, '/ansel.png'))
  act(() => form.current.handleRemoveCharacter(1))
  expect(names()).toEqual(['Tove', 'Ansel'])
  expect(form.current.settings).toMatchObject({
    flux2EditCharacterImageUrls: ['', '/ansel.png'],
    characterInputModes: ['text', 'image'],
  })
  act(() => form.current.handleRemoveCharacter(1))
  act(() => form.current.handleRemoveCharacter(0))
  // Removing the last subject leaves one blank card, not an empty list.
  expect(names()).toEqual([''])
  expect(form.current.getImageIndex('character', 0)).toBeNull()
})
