import { afterEach, expect, test, vi } from 'vitest'
import { compileCompositionToCut } from './use-create-timeline'

afterEach(() => vi.unstubAllGlobals())

const blocked = 'Resolve the composition blockers before creating a timeline.'

test.each([
  [{ status: 'needs_review', render_hash: 'h' }, 'cut', 2],
  [{ status: 'ok' }, blocked, 1],
  [{ status: 'blocked', report: {} }, blocked, 1],
  [
    { status: 'blocked', render_hash: 'h', report: { blockers: [{ message: 'A Shot is missing.' }] } },
    'A Shot is missing.',
    1,
  ],
])('a composition compiled to %j gives "%s" after %i requests', async (render, outcome, requests) => {
  const service = vi.fn(async (address: string) =>
    Response.json(address.endsWith('/cut') ? { cut_id: 'cut' } : { render: { id: 'r', ...render } }),
  )
  vi.stubGlobal('fetch', service)
  const created = compileCompositionToCut('u', 'm', 'c', 'Main — Cut').catch(({ message }: Error) => message)
  expect(await created).toBe(outcome)
  expect(service).toHaveBeenCalledTimes(requests)
})
