import type { DirectingProposal } from '@/frontend/lib/assistant/agent-records'

/** What Ravo would change of how a Shot is directed. */
export function DirectingProposalCard({ proposal }: { proposal: DirectingProposal }) {
  return (
    <section className="rounded-surface border border-hairline p-3 text-ui-13">
      <h4 className="font-medium">{proposal.goal}</h4>
    </section>
  )
}
