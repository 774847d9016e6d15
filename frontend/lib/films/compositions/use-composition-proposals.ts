import { keepPreviousData, type QueryClient, useMutation, useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { entityDetailApiPath } from '@/frontend/lib/cache/entity-keys'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import type { CompositionProposal, CompositionProposalPreview } from './composition-proposal'
import { compositionProposalFetch } from './composition-request'

/** The movie whose composition is meant. */
export interface CompositionScope {
  universeId: string
  projectId: string
}

/** What the caller knows of the person's selection, as in {selected_node_ids}. */
type SelectionContext = Record<string, unknown>

/** Everything that is cached of a movie's proposals begins with one of these names. */
const proposalFamilies = [
  'composition-proposals',
  'composition-proposal',
  'composition-proposal-preview',
] as const

const keyIn = (family: string, { universeId, projectId }: CompositionScope) => [family, universeId, projectId]

export const proposalKeys = {
  list: (scope: CompositionScope) => [...keyIn('composition-proposals', scope), 'main'],
  /** Revision 0 is the newest. */
  proposal: (scope: CompositionScope, proposalId: string, revision = 0) => [
    ...keyIn('composition-proposal', scope),
    proposalId,
    revision,
  ],
  preview: (scope: CompositionScope, proposalId: string, includedRemovals: readonly string[]) => [
    ...keyIn('composition-proposal-preview', scope),
    proposalId,
    includedRemovals.join(),
  ],
}

const moviePath = ({ universeId, projectId }: CompositionScope) =>
  entityDetailApiPath('movie', universeId, projectId)
const compositionPath = (scope: CompositionScope) => `${moviePath(scope)}/compositions/main`
const proposalPath = (scope: CompositionScope, proposalId: string) =>
  moviePath(scope) + apiPath`/composition-proposals/${proposalId}`

export function useCompositionProposalList(scope: CompositionScope, enabled = true) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: proposalKeys.list(scope),
    queryFn: () => compositionProposalFetch<CompositionProposal[]>(`${compositionPath(scope)}/proposals`),
    staleTime: 5_000,
    refetchOnWindowFocus: true,
    enabled: enabled && isSignedIn && scope.universeId !== '' && scope.projectId !== '',
  })
}

export function useCompositionProposal(scope: CompositionScope, proposalId = '', revision = 0) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: proposalKeys.proposal(scope, proposalId, revision),
    queryFn: () =>
      compositionProposalFetch<CompositionProposal>(
        proposalPath(scope, proposalId) + (revision > 0 ? `?revision=${revision}` : ''),
      ),
    staleTime: 3_000,
    refetchOnWindowFocus: true,
    enabled: isSignedIn && proposalId !== '',
  })
}

/**
 * What applying the proposal would do now. With other removals, the former answer stays as a placeholder until the new
 * one is there: it says nothing of what would be applied.
 */
export function useCompositionProposalPreview(
  scope: CompositionScope,
  proposalId = '',
  includedRemovals: readonly string[] = [],
  enabled = true,
) {
  const { isSignedIn } = useSessionGate()
  const query =
    includedRemovals.length > 0 ? `?included_removals=${encodeURIComponent(includedRemovals.join())}` : ''
  return useQuery({
    queryKey: proposalKeys.preview(scope, proposalId, includedRemovals),
    queryFn: () =>
      compositionProposalFetch<CompositionProposalPreview>(
        `${proposalPath(scope, proposalId)}/apply-preview${query}`,
      ),
    staleTime: 0,
    gcTime: 0,
    placeholderData: keepPreviousData,
    refetchOnWindowFocus: true,
    enabled: enabled && isSignedIn && proposalId !== '',
  })
}

export function invalidateProposalQueries(client: QueryClient, scope: CompositionScope): void {
  refresh(client, scope, proposalFamilies)
}

interface Decision {
  proposalId: string
}

interface Request {
  instruction: string
  context?: SelectionContext
}

/** The planner's answer: a proposal, or a sentence when it has none to make. */
interface Planned {
  proposal?: CompositionProposal
  message?: string
}

const post = <Answer>(path: string, body: object = {}) =>
  compositionProposalFetch<Answer>(path, { method: 'POST', body })

/** What a person does with proposals. None of it changes the composition but `apply`, and nothing changes a Cut. */
export function useCompositionProposals(scope: CompositionScope) {
  const decide = <Answer>(step: string, { proposalId }: Decision, body?: object) =>
    post<Answer>(`${proposalPath(scope, proposalId)}/${step}`, body)

  return {
    create: useStep(scope, ({ instruction, context = {} }: Request) =>
      post<Planned>(`${compositionPath(scope)}/proposals`, { instruction, context }),
    ),
    adjust: useStep(scope, ({ instruction, context, ...proposal }: Decision & Request) =>
      decide<Planned>('adjust', proposal, { instruction, context }),
    ),
    regenerate: useStep(scope, ({ context, ...proposal }: Decision & Pick<Request, 'context'>) =>
      decide('regenerate', proposal, { context }),
    ),
    accept: useStep(scope, (proposal: Decision) => decide('accept', proposal)),
    dismiss: useStep(scope, (proposal: Decision) => decide('dismiss', proposal)),
    apply: useStep(
      scope,
      ({ previewHash, includedRemovals = [], ...proposal }: Application) =>
        decide<{ next_step?: string }>('apply', proposal, {
          preview_hash: previewHash,
          included_removals: includedRemovals,
        }),
      [...proposalFamilies, 'composition'],
    ),
    compile: useStep(scope, () => post<{ created?: boolean }>(`${compositionPath(scope)}/compile`), [
      'composition',
      'cut-composition-compatibility',
    ]),
  }
}

/** Names the preview that the person saw: anything else is refused. */
type Application = Decision & { previewHash: string; includedRemovals?: string[] }

/** After a refusal, too, the screen shows what the service holds. */
function useStep<Input, Answer>(
  scope: CompositionScope,
  mutationFn: (input: Input) => Promise<Answer>,
  changed: readonly string[] = proposalFamilies,
) {
  return useMutation({
    mutationFn,
    onSettled: (_answer, _failure, _input, _shown, { client }) => refresh(client, scope, changed),
  })
}

function refresh(client: QueryClient, scope: CompositionScope, families: readonly string[]): void {
  for (const family of families) void client.invalidateQueries({ queryKey: keyIn(family, scope) })
}
