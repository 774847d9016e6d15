// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { AccountLimitsPanel } from './account-limits-panel'

// Unmounts the panel after each test, so label lookups in the next one find a single field.
afterEach(cleanup)

/**
 * Paid and pending places count together: 3 + 2 fills all 5, which is the text expected below.
 */
const capacity = { revision: '1', free: 9, free_limit: 10, paid: 3, pending: 2, paid_limit: 5 }

/**
 * Returns the stubbed fetch so a test can change its answers after the first read. Retries are off
 * so that a failed read shows at once.
 */
function openPanel() {
  const service = vi.fn<typeof fetch>(async () => Response.json(capacity))
  vi.stubGlobal('fetch', service)
  const client = new QueryClient({ defaultOptions: { queries: { retry: false } } })
  render(
    <QueryClientProvider client={client}>
      <AccountLimitsPanel />
    </QueryClientProvider>,
  )
  return service
}

// Pins the limit to whole digits from 0 to 10000000, both ends included. Only the form's validity
// is checked, and nothing is submitted.
test.each([
  ['0', true],
  ['10000000', true],
  ['10000001', false],
  ['10.000', false],
  ['10,000', false],
  ['-1', false],
])('a limit of %s can be saved: %s', async (value, isSaved) => {
  openPanel()
  const field = await screen.findByLabelText<HTMLInputElement>('Free accounts')
  fireEvent.change(field, { target: { value } })
  expect(field.form?.checkValidity()).toBe(isSaved)
})

// The first row shows that a failed read after a good save doesn't replace the success message.
test.each([
  [200, 500, 'Account limits saved.'],
  [409, 200, 'Limits changed. Review the latest values and try again.'],
  [500, 200, 'Couldn’t save account limits. Try again.'],
])('a save that ends in %i, with %i for the next read, says “%s”', async (saved, read, message) => {
  const service = openPanel()
  fireEvent.change(await screen.findByLabelText('Free accounts'), { target: { value: '12' } })
  expect(screen.getByText('5 of 5 places used · 2 pending checkouts')).toBeTruthy()

  // Swapped in only once the panel has loaded, so the read status applies to later reads alone.
  service.mockImplementation(async (_address, init) =>
    Response.json(capacity, { status: init?.method === 'POST' ? saved : read }),
  )
  fireEvent.submit(screen.getByRole('button', { name: 'Save limits' }))
  expect(await screen.findByText(message)).toBeTruthy()
  const [, save] = service.mock.calls.find(([, init]) => init?.method === 'POST') ?? []
  // The changed limit goes out as a number, with the untouched one and the revision that was read.
  expect(JSON.parse(save?.body as string)).toEqual({ revision: '1', free_limit: 12, paid_limit: 5 })
})
