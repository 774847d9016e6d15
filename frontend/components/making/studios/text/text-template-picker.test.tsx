// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import type { TextStudioProps } from './studio-props'
import { TextTemplatePicker } from './text-template-picker'

/**
 * The first template is nothing but the placeholder, the second has words of its own. Neither has
 * a chip label, so the chips carry the titles that the clicks look for.
 */
const templates = ['{context}', 'Write {context} a song'].map((content, id) => ({
  id: `t${id}`,
  type: 'text',
  title: `Template ${id}`,
  content,
}))
vi.mock('../use-offered-templates', () => ({ useOfferedTemplates: () => templates }))
// Without the sheet, the chips are the only place to pick a template from.
vi.mock('../template-browser', () => ({ TemplateBrowser: () => null }))
// The page names no context and no genre here, so there is nothing to fill the placeholder with.
vi.mock('@/frontend/lib/making/generations/generation-context', () => ({ useGenerationContext: () => ({}) }))

test('a template that has no words here leaves those of the person', async () => {
  const setTemplateAction = vi.fn()
  const store = { actions: { updateSelectedTemplateIds: vi.fn() } }
  render(<TextTemplatePicker {...({ store, setTemplateAction } as unknown as TextStudioProps)} />)
  await userEvent.click(screen.getByRole('button', { name: 'Template 0' }))
  // The filled template came out blank, so the pick was refused before the prompt was touched.
  expect(setTemplateAction).not.toHaveBeenCalled()
  await userEvent.click(screen.getByRole('button', { name: 'Template 1' }))
  expect(setTemplateAction).toHaveBeenCalledOnce()
})
