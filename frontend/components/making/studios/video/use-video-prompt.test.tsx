// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { type ReactNode, useState } from 'react'
import { expect, test } from 'vitest'
import { useVideoGenerationSettings } from '@/frontend/lib/making/generation-settings/use-video-settings'
import {
  GenerationProvider,
  useGenerationContext,
} from '@/frontend/lib/making/generations/generation-context'
import { usePromptFromElsewhere, useVideoPrompt } from './use-video-prompt'

/** The part of the AI dialog that keeps the text which is sent. */
function Dialog({ children }: { children: ReactNode }) {
  // Real state, so that text written by the hooks comes back to them in a new render, as the
  // effect under test needs.
  const [template, setTemplateAction] = useState('')
  const form = { type: 'video', template, setTemplateAction, estimatedCost: 0, formattedCost: '' }
  const unused = { setIsGeneratingAction() {}, setErrorAction() {}, setNsfwWarningAction() {} }
  const state = { isValid: true, validationErrors: [], isGenerating: false, error: null, nsfwWarning: null }
  return (
    <GenerationProvider {...form} {...unused} {...state}>
      {children}
    </GenerationProvider>
  )
}

test('what the form shows is what is sent, whoever wrote it', () => {
  const { result } = renderHook(
    () => {
      const store = useVideoGenerationSettings()
      const { template, setTemplateAction } = useGenerationContext()
      usePromptFromElsewhere(store, template)
      return { ...useVideoPrompt(store), store, template, setTemplateAction }
    },
    { wrapper: Dialog },
  )
  // Kept from the first render and called again after later edits, to show that an edit reads the
  // current settings and not those it was created with.
  const { editPrompt } = result.current
  act(() => editPrompt((newest) => ({ ...newest, lighting: 'Moonlight' })))
  // The bare sentence differs from the compiled text, so the effect takes it as the scene, and
  // editPrompt sends back the text with its LIGHTING block. The effect then runs once more, finds
  // both texts equal and stops.
  act(() => result.current.setTemplateAction('Mara lights the lamp'))
  expect(result.current.template).toBe('Mara lights the lamp\n\nLIGHTING\nMoonlight')

  // An answer that was long under way builds on what was written since.
  act(() => editPrompt((newest) => ({ ...newest, pacing: 'Slow' })))
  // The scene is still the bare sentence: the compiled text was not taken for a scene in its turn.
  expect(result.current.prompt).toEqual({
    scene: 'Mara lights the lamp',
    lighting: 'Moonlight',
    pacing: 'Slow',
  })
  expect(result.current.template).toBe(result.current.text)
})
