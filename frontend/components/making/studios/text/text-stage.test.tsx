// @vitest-environment jsdom
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { TextStage } from './text-stage'

afterEach(cleanup)

/**
 * Newest first, as the stage expects. The entry without words leads on purpose: it must be neither
 * shown nor listed, which leaves two cards and puts 'new' on the stage.
 */
const outputs = [
  { id: 'empty', kind: 'text', createdAt: 3, text: '' },
  { id: 'new', kind: 'text', createdAt: 2, text: '## **The Hollow**\nTide' },
  { id: 'old', kind: 'text', createdAt: 1, text: 'Salt' },
]

test('a title is shown as plain words, and handed over as it was written', () => {
  const onSelectGeneratedText = vi.fn()
  const onClose = vi.fn()
  const studio = { modalType: 'title', generatedOutputs: outputs, onSelectGeneratedText, onClose }
  // Just the props that the stage reads are given, hence the cast.
  render(<TextStage {...(studio as unknown as DialogStudioProps)} />)
  // The marks for heading and bold are gone, and the line break has become a space.
  expect(screen.getByRole('group', { name: 'Current text' }).textContent).toBe('The Hollow Tide')
  expect(screen.getAllByRole('listitem')).toHaveLength(2)
  fireEvent.click(screen.getByRole('button', { name: 'Use this text' }))
  fireEvent.click(screen.getByRole('button', { name: 'Use text result 2' }))
  // Both ways of handing over pass the raw text, Markdown included. Card 2 is index 1 of the
  // filtered list, so it gives 'Salt'.
  expect(onSelectGeneratedText.mock.calls).toEqual([['## **The Hollow**\nTide'], ['Salt']])
  expect(onClose).toHaveBeenCalledTimes(2)
})
