// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { SaveLayoutRow } from './save-layout-row'

test('the row stays with its name until the layout is stored', async () => {
  // The first call is refused and later ones succeed, so one test passes through both outcomes.
  const save = vi.fn().mockRejectedValueOnce(new Error('No panels here.')).mockResolvedValue(undefined)
  render(<SaveLayoutRow isSaving={false} onSave={save} />)
  await userEvent.click(screen.getByRole('button', { name: /template/ }))
  await userEvent.keyboard('  Two rows {Enter}')
  expect((await screen.findByRole('alert')).textContent).toBe('No panels here.')
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  // Both calls carry the trimmed name, and the second one shows that the failure left the typed
  // name in the row.
  expect(save.mock.calls).toEqual([['Two rows'], ['Two rows']])
  await screen.findByRole('button', { name: /template/ })
})
