/*
 * Checks how model identifiers are turned into names for people, and how provider namespaces are
 * cut out of running text.
 */
import { expect, test } from 'vitest'
import { defaultUpscalerModel } from '@/settings/models'
import { publicModelName, removeProviderMentions, stripModelProvider } from './model-names'

// The mixed-case row loses two namespaces in turn, and `constructor` must read as a plain word,
// not as something inherited from an object.
test.each([
  ['fal-ai/kling-video/v3/pro/image-to-video', 'Kling video V3 Pro image to video'],
  ['openai/gpt-5.6-terra', 'GPT 5.6 Terra'],
  ['fal-ai/OpenAI/constructor', 'Constructor'],
  [defaultUpscalerModel, 'Crystal Upscaler'],
  [' fal-ai/ ', ''],
  [undefined, ''],
])('%s reads "%s"', (model, name) => {
  expect(publicModelName(model)).toBe(name)
})

test('a provider goes wherever it begins a word', () => {
  expect(stripModelProvider('fal-ai/fal-ai/x')).toBe('x')
  expect(removeProviderMentions('Use FAL-AI/sam or notveed/x, then veed/subtitles')).toBe(
    'Use sam or notveed/x, then subtitles',
  )
})
