/*
 * Lays out the part of a directing proposal that is there to be read: the reason, a note when it
 * has a route, the changes, the delivery outlook and the notices, each left out when its data is
 * absent or empty. The directing-proposal helpers turn paths, values and entries into phrases,
 * which are then translated whole or, where they are composed, part by part. Alternatives is
 * separate, which lets the card place it below the actions.
 */
import { Badge } from '@/frontend/components/ui/badge'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { DirectingProposal } from '@/frontend/lib/ravo/chat/agent-records'
import {
  changedAreas,
  describeDeliveryOutlook,
  describeProposalNotice,
  describeProposalValue,
  isVersionOutlook,
  isVersionPath,
  proposalPathLabel,
} from '@/frontend/lib/ravo/chat/directing-proposal'
import { CardNotice, CardSection, changeListClass, ChangeRow, usePartsCopy } from './card-parts'

const mostOutlooks = 6

/** Why something is proposed, and what it would change. */
export function ProposalDetails({ proposal }: { proposal: DirectingProposal }) {
  const copy = useStudioCopy()
  const copyParts = usePartsCopy()
  // The defaults stand in for lists that are undefined, so the filter and the spreads below need
  // no checks of their own.
  const {
    why,
    route,
    candidate_changes: changes,
    delivery_outlook = [],
    warnings = [],
    conflicts = [],
  } = proposal
  // Version entries are removed before the cut to six, so they use up no places: of eight entries
  // with two about versions, the other six all show.
  const outlook = delivery_outlook.filter((entry) => !isVersionOutlook(entry)).slice(0, mostOutlooks)
  // Duplicates are dropped after the description, not before, because different entries can come
  // out as the same sentence. That sentence is also the key of its paragraph, so it has to be
  // unique.
  const notices = [...new Set([...warnings, ...conflicts].map(describeProposalNotice))]
  // The rows of changes are keyed by path, which relies on a proposal naming each path once.
  return (
    <>
      {why && (
        <CardSection title={copy('Why')}>
          <p className="text-pretty wrap-anywhere">{why}</p>
        </CardSection>
      )}
      {route && (
        <CardNotice>
          <p className="font-medium">{copy('Requires Semantic Composition')}</p>
          <p>
            {copy('This relationship belongs between Shots. Ravo has not created a hidden Shot mutation.')}
          </p>
        </CardNotice>
      )}
      {changes.length > 0 && (
        <CardSection
          title={copy('Changes')}
          aside={changedAreas(changes)
            .map((area) => copy(area))
            .join(' · ')}
        >
          <ul className={changeListClass}>
            {changes
              .filter(({ path }) => !isVersionPath(path))
              .map(({ path, before, after }) => (
                <ChangeRow
                  key={path}
                  label={copyParts(proposalPathLabel(path))}
                  before={copy(describeProposalValue(before))}
                  after={copy(describeProposalValue(after))}
                />
              ))}
          </ul>
        </CardSection>
      )}
      {outlook.length > 0 && (
        <CardSection title={copy('Delivery outlook')}>
          <ul className="flex flex-wrap gap-1.5">
            {outlook.map(describeDeliveryOutlook).map((line) => (
              <li key={line} className="max-w-full">
                <Badge variant="secondary" className="h-auto min-h-5 whitespace-normal">
                  {copyParts(line)}
                </Badge>
              </li>
            ))}
          </ul>
        </CardSection>
      )}
      {notices.length > 0 && (
        <CardNotice>
          {notices.map((notice) => (
            <p key={notice}>{copy(notice)}</p>
          ))}
        </CardNotice>
      )}
    </>
  )
}

/**
 * Without alternatives nothing is drawn, not even the heading. Labels serve as keys, so they need
 * to differ within one proposal.
 */
export function Alternatives({ alternatives = [] }: Pick<DirectingProposal, 'alternatives'>) {
  const copy = useStudioCopy()
  if (alternatives.length === 0) return null
  return (
    <EmptyStatePanel summary={copy('Alternatives')} className="-mx-2 text-ui-12">
      <ul className="flex flex-col gap-1.5 px-2 pt-1">
        {alternatives.map(({ label, description }) => (
          <li key={label} className="text-pretty wrap-anywhere">
            <span className="font-medium">{label}:</span> {description}
          </li>
        ))}
      </ul>
    </EmptyStatePanel>
  )
}
