import { useState } from 'react'
import { CompositionProposalError } from '@/frontend/lib/films/compositions/composition-request'
import {
  compositionProposalErrorMessage,
  type ProposalActionKind,
} from '@/frontend/lib/films/compositions/proposal-actions'
import {
  type CompositionScope,
  useCompositionProposals,
} from '@/frontend/lib/films/compositions/use-composition-proposals'
import { text } from '@/frontend/lib/language/text'

/** What the person is told after a decision, in English. */
export interface DecisionMessage {
  tone: 'error' | 'info'
  text: string
}

interface DecisionContext {
  scope: CompositionScope
  proposalId: string
  /** Names what the person was shown of applying it. */
  previewHash?: string
  includedRemovals: string[]
  selectedNodeIds: string[]
  onNewVersion: () => void
}

/** Carries out what the person decides about a proposal, one decision at a time. */
export function useProposalDecisions({
  scope,
  proposalId,
  previewHash,
  includedRemovals,
  selectedNodeIds,
  onNewVersion,
}: DecisionContext) {
  const { accept, apply, dismiss, regenerate, compile } = useCompositionProposals(scope)
  const [message, setMessage] = useState<DecisionMessage>()
  const [applied, setApplied] = useState<{ next_step?: string }>()
  const [compiled, setCompiled] = useState('')

  const steps: Record<ProposalActionKind, () => Promise<unknown>> = {
    accept: () => accept.mutateAsync({ proposalId }),
    dismiss: () => dismiss.mutateAsync({ proposalId }),
    async apply() {
      if (previewHash) setApplied(await apply.mutateAsync({ proposalId, previewHash, includedRemovals }))
    },
    async regenerate() {
      onNewVersion()
      await regenerate.mutateAsync({ proposalId, context: { selected_node_ids: selectedNodeIds } })
      setMessage({
        tone: 'info',
        text: text('A new version was made from the current composition. Your composition has not changed.'),
      })
    },
    async compile() {
      const { created } = await compile.mutateAsync()
      setCompiled(
        created
          ? text(
              'Compiled. Your timeline has not changed — if it is linked to this composition it will now offer an update to review.',
            )
          : text('Already compiled — nothing new to render.'),
      )
    },
  }
  return {
    message,
    applied,
    compiled,
    isBusy: [accept, apply, dismiss, regenerate, compile].some(({ isPending }) => isPending),
    decide: (kind: ProposalActionKind) => {
      setMessage(undefined)
      steps[kind]().catch((failure: unknown) => {
        const code = failure instanceof CompositionProposalError ? failure.code : undefined
        const said = failure instanceof Error ? failure.message : undefined
        setMessage({ tone: 'error', text: compositionProposalErrorMessage(code, said) })
      })
    },
  }
}
