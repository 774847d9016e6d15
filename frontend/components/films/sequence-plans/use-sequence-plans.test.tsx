// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import type { SequencePlanPreview } from '@/frontend/lib/films/sequence-plans/sequence-plan'
import { useSequencePlans } from './use-sequence-plans'

// The hook under test runs as if somebody were signed in, without a real session.
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

/**
 * Already accepted, so review goes straight to the preview and no accept request is needed.
 */
const proposal = { id: 'p', status: 'accepted', current_revision_id: 'r' }
const revision = {
  id: 'r',
  revision_number: 1,
  plan: { shots: [], rationale: '' },
  input_snapshot: { shots: [] },
}
/**
 * The hash is the joined list of removals, so a test can tell from it which request was answered.
 * Each included removal also counts as protected, which means that any removal at all calls for a
 * confirmation.
 */
const previewOf = (removals: string[], fields: Partial<SequencePlanPreview> = {}): SequencePlanPreview => ({
  preview_hash: removals.join(),
  conflicts: [],
  warnings: [],
  rebase_disposition: 'CURRENT',
  changes: [],
  creates: [],
  updates: [],
  moves: [],
  retains: [],
  included_removals: removals,
  removals_suggested: [],
  protected_removals: removals,
  preserved_fields: [],
  ...fields,
})

const answer = (data: unknown) => Response.json({ success: true, data })

/** Previews wait until somebody answers them, by the removals that they were asked for. */
async function openPlan() {
  // The key is the joined list: an empty string for no removals, "a,b" for two.
  const waiting = new Map<string, () => void>()
  const sent: string[] = []
  // What the pretend server holds. Applying replaces it, and later reads return the new status.
  let stored = proposal
  vi.stubGlobal('fetch', async (path: string, { body }: RequestInit = {}) => {
    const action = path.split('/').at(-1) ?? ''
    // Only requests with a body are recorded, so the plain reads of list and plan stay out of the
    // count.
    if (body) sent.push(action)
    if (action === 'preview') {
      const { included_removals: removals } = JSON.parse(body as string) as { included_removals: string[] }
      // Holds the request open until the test calls the stored resolve, which lets it answer in
      // any order.
      await new Promise<void>((resolve) => waiting.set(removals.join(), resolve))
      return answer({ preview: previewOf(removals) })
    }
    // The change is stored before the request fails: the plan is applied, and only the answer is
    // lost.
    if (action === 'apply') {
      stored = { ...proposal, status: 'applied' }
      throw new TypeError('Failed to fetch')
    }
    if (action === 'generate') return answer({ proposal, revision })
    return action === 'sequence-plans'
      ? answer({ items: [stored] })
      : answer({ proposal: stored, revisions: [revision], context_findings: [] })
  })
  const client = new QueryClient()
  const { result } = renderHook(
    () =>
      useSequencePlans({
        storyboard: { universeId: 'u', projectId: 'm', storyboardId: 'b' },
        shots: [],
        saveShots: async () => {},
        onShotsRemoved: () => {},
      }),
    { wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider> },
  )
  // The list and then the plan must have loaded before the actions have a plan to work on.
  await waitFor(() => expect(result.current.canReview).toBe(true))
  // Waits until the request has reached fetch, since saving the shots comes before it.
  const answerPreview = async (removals: string) => {
    await waitFor(() => expect(waiting.has(removals)).toBe(true))
    await act(async () => waiting.get(removals)?.())
  }
  return { result, sent, answerPreview }
}

test('only the preview of the present removals counts, and work that they hold is confirmed anew', async () => {
  const { result, answerPreview } = await openPlan()
  // Not awaited, because the review settles only once its preview is answered.
  act(() => void result.current.review())
  act(() => result.current.previewing.toggleRemoval('a'))
  await answerPreview('a')
  await waitFor(() => expect(result.current.previewing.preview?.preview_hash).toBe('a'))
  // The older request, for no removals, is answered last and must not replace the preview for "a".
  await answerPreview('')
  expect(result.current.previewing.preview?.preview_hash).toBe('a')

  expect(result.current.canApply).toBe(false)
  act(() => result.current.previewing.setIsConfirmed(true))
  expect(result.current.canApply).toBe(true)
  act(() => result.current.previewing.toggleRemoval('b'))
  // The toggle has withdrawn the confirmation and made the preview outdated; either one is enough
  // to forbid applying.
  expect(result.current.canApply).toBe(false)
  await answerPreview('a,b')
  await waitFor(() => expect(result.current.previewing.isOutdated).toBe(false))
  // The preview is fresh again by now, so only the missing confirmation still holds it back.
  expect(result.current.canApply).toBe(false)
})

test('a plan that is asked for twice at once is made once', async () => {
  const { result, sent } = await openPlan()
  // Both calls come from the same render, before any state could have changed, so a guard kept in
  // state would let both through.
  await act(async () => {
    await Promise.all([result.current.generate('generate'), result.current.generate('regenerate')])
  })
  expect(sent).toEqual(['generate'])
})

test('a plan whose answer was lost on the way is shown as applied', async () => {
  const { result, answerPreview } = await openPlan()
  act(() => void result.current.review())
  await answerPreview('')
  await waitFor(() => expect(result.current.canApply).toBe(true))
  // The request throws, the refresh that follows finds the plan applied, and the hook goes on as
  // after a success.
  await act(() => result.current.apply())
  expect(result.current).toMatchObject({ isApplied: true, previewing: { preview: undefined } })
})
