// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { buildPromptPayload, changePromptMedium, getPromptNodeText } from './prompt-node'
import { findNode, testGraph } from './test-workflow'
import { useNodeImageSettings } from './use-node-image-settings'
import type { WorkflowNodePatch } from './workflow-graph'

// The medium decides which field is read. An empty structured prompt still counts as one, so
// 'Rain' doesn't step in for it, while an unknown medium is treated as text.
test.each([
  ['typed words', { promptMediaType: 'audio', prompt: ' Rain ', structuredPrompt: { scene: 'Sun' } }, 'Rain'],
  [
    'a structured prompt that says nothing',
    { promptMediaType: 'image', prompt: 'Rain', structuredPrompt: {} },
    '',
  ],
  ['a clip stored as a picture', { promptMediaType: 'video', structuredPrompt: { scene: 'Sun' } }, 'Sun'],
  [
    'an unknown medium',
    { promptMediaType: 'smell', prompt: 'Rain', structuredPrompt: { scene: 'Sun' } },
    'Rain',
  ],
])('a prompt node with %s passes on the right text', (_name, data, text) => {
  expect(getPromptNodeText(data)).toBe(text)
})

test('a template of words alone opens a form that also asks whom the picture shows', () => {
  const { structuredPrompt, prompt } = buildPromptPayload('image', ' A lamp ')
  // The added character is blank and leaves no trace in the composed words.
  expect(structuredPrompt).toMatchObject({ scene: 'A lamp', characters: [{ character: '' }] })
  expect(prompt).toBe('A lamp')
  // A given structure is kept as it is, without a character, and the plain prompt is composed from
  // it rather than copied from the text.
  expect(buildPromptPayload('video', 'A lamp', { scene: 'A lamp', pacing: 'slow' })).toEqual({
    promptMediaType: 'video',
    structuredVideoPrompt: { scene: 'A lamp', pacing: 'slow' },
    prompt: expect.stringContaining('slow') as string,
  })
})

test('words outlive a change of their medium, and the form in which they were written doesn’t', () => {
  const image = changePromptMedium(
    { promptMediaType: 'text', prompt: 'A lamp', promptLibraryId: 'id' },
    'image',
  )
  expect(image).toMatchObject({
    structuredPrompt: { scene: 'A lamp' },
    prompt: 'A lamp',
    promptLibraryId: '',
  })
  // changePromptMedium returns only changes, so they are laid over the former data, where their
  // undefined fields wipe the old form.
  const video = { ...image, ...changePromptMedium(image, 'video') }
  expect(video.structuredVideoPrompt).toEqual({ scene: 'A lamp' })
  const audio = { ...video, ...changePromptMedium(video, 'audio') }
  // toEqual ignores keys that are undefined, so this also shows that both structured forms are
  // gone.
  expect(audio).toEqual({ promptMediaType: 'audio', prompt: 'A lamp', promptLibraryId: '' })
})

test('the form of a picture edits the node, and only what belongs to its prompt', () => {
  const patches: object[] = []
  const { result } = renderHook(() => {
    const [data, setData] = useState(
      () => findNode(testGraph({ a: { kind: 'prompt', characterInputModes: ['image', 3] } }), 'a').data,
    )
    // Held in state so that the function stays the same across renders, on which the last
    // expectation depends. Patches given as functions are applied to the newest data.
    const [patch] = useState(() => (patch: WorkflowNodePatch) => {
      setData((current) => {
        const fields = typeof patch === 'function' ? patch(current) : patch
        patches.push(fields)
        return { ...current, ...fields }
      })
    })
    return useNodeImageSettings(data, patch)
  })
  const { actions, settings } = result.current
  // The invalid mode 3 is read as 'text'.
  expect(settings).toMatchObject({ imageResolution: '1K', characterInputModes: ['image', 'text'] })

  act(() => actions.updateCurrentImageOptions({ numImages: 4, model: 'kling-v4' }))
  // Neither the number of pictures nor the model belongs to a prompt, so nothing is left to patch.
  expect(patches.at(-1)).toEqual({})
  // Both changes fall into one batch; the second must see the first, or '/images/a.png' would be
  // lost.
  act(() => {
    actions.updateFlux2EditCharacterImageUrls(['/images/a.png'])
    actions.change((current) => ({
      ...current,
      flux2EditCharacterImageUrls: [...current.flux2EditCharacterImageUrls, '/images/b.png'],
    }))
  })
  expect(result.current.settings.flux2EditCharacterImageUrls).toEqual(['/images/a.png', '/images/b.png'])
  expect(result.current.actions).toBe(actions)
})
