import type { ProposalRevision } from '@/frontend/lib/films/compositions/composition-proposal'
import { substituteEntityNames } from '@/frontend/lib/films/compositions/describe-proposal'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ProposalLines, ProposalSection } from './proposal-section'

/** What Ravo adds to a plan, and what could be made for it. */
export function ProposalHints({
  revision: { notes = [], preparation_requests: requests = [] },
  nodeTitles,
}: {
  revision: ProposalRevision
  nodeTitles: Record<string, string>
}) {
  const copy = useStudioCopy()
  return (
    <>
      {notes.length > 0 && (
        <ProposalSection title={copy('Ravo’s notes')} testId="proposal-notes">
          <ProposalLines lines={notes.map((note) => substituteEntityNames(note, nodeTitles))} />
        </ProposalSection>
      )}
      {requests.length > 0 && (
        <ProposalSection title={copy('Suggested for Direct (advisory)')} testId="proposal-preparation">
          <ProposalLines lines={requests.map(({ request }) => request)} />
        </ProposalSection>
      )}
    </>
  )
}
