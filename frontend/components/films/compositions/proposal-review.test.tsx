// @vitest-environment jsdom
import { QueryClient } from '@tanstack/react-query'
import { act, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import { useProposalReview } from './use-proposal-review'

vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

const proposal = {
  proposal: { id: 'p', status: 'accepted' },
  revision: { changes: [{ op_id: 'cut-it', removal: true }] },
  revisions: [{ revision_number: 1 }],
}

/** Answers the preview with this removal, once somebody asked for it. */
let answerRemoval: (() => void) | undefined
const applied = vi.fn<(body: unknown) => void>()

beforeEach(() => {
  vi.stubGlobal('fetch', async (address: string, options?: RequestInit) => {
    if (address.endsWith('/apply')) applied(JSON.parse(options?.body as string))
    if (!address.includes('/apply-preview')) return Response.json(proposal)
    const removals = new URL(address, 'http://x').searchParams.get('included_removals')
    if (removals) await new Promise<void>((resolve) => (answerRemoval = resolve))
    return Response.json({ can_apply: true, preview_hash: removals ?? 'nothing', semantic_changes: [] })
  })
})

test('a ticked removal keeps the former preview in view, and only what was previewed with it is applied', async () => {
  const review = renderQueryHook(new QueryClient(), () =>
    useProposalReview({ universeId: 'u', projectId: 'm' }, 'p', []),
  )
  const apply = () => review.current.model.primary
  await waitFor(() => expect(apply()).toMatchObject({ kind: 'apply', disabled: false }))

  act(() => review.current.toggleRemoval('cut-it'))
  await waitFor(() => expect(answerRemoval).toBeDefined())
  expect(review.current.includedRemovals).toEqual(['cut-it'])
  expect(review.current.preview).toBeDefined()
  expect(apply()).toMatchObject({ kind: 'apply', disabled: true })

  act(() => answerRemoval?.())
  await waitFor(() => expect(apply()).toMatchObject({ disabled: false }))
  act(() => review.current.decisions.decide('apply'))
  await waitFor(() =>
    expect(applied).toHaveBeenCalledWith({ preview_hash: 'cut-it', included_removals: ['cut-it'] }),
  )
})
