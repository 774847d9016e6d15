// @vitest-environment jsdom
import { cleanup, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, test } from 'vitest'
import { savingFailure } from '@/frontend/lib/making/generations/saving-failure'
import { StudioGenerateButton } from './studio-generate-button'

// Without this, the second case would find the first one's alert as well, and getByRole throws on
// two matches.
afterEach(cleanup)

// Whoever tried again would pay again for what exists already.
test.each([
  ['The lamp went out.', true],
  [savingFailure('The gallery is full.'), false],
])('after "%s" it can be made again: %s', (error, canRetry) => {
  // canGenerate is true and nothing runs in both cases, so the error alone decides what can be
  // pressed.
  const button = (
    <StudioGenerateButton canGenerate isGenerating={false} onGenerate={() => {}} summary={[]} error={error} />
  )
  render(button, { wrapper: MemoryRouter })
  expect(screen.getByRole('alert').textContent).toContain(error)
  expect(screen.queryByRole('button', { name: 'Try again' }) !== null).toBe(canRetry)
  // A saving failure has to lock the main button too, or it would be a way round the missing 'Try
  // again'.
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Generate' }).disabled).toBe(!canRetry)
})
