import { Check, TriangleAlert } from 'lucide-react'
import type { CompositionProposalPreview } from '@/frontend/lib/films/compositions/composition-proposal'
import {
  describeCutImpact,
  describeRenderFeasibility,
  formatProposalMessage,
} from '@/frontend/lib/films/compositions/describe-proposal'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ProposalLines, ProposalSection } from './proposal-section'

const shownFindings = 4

const inWords = (status: unknown) => String(status).replaceAll('_', ' ')

/** What applying the proposal would do to the film and to its timeline. */
export function ProposalConsequences({
  preview: { preserved, review, blocked_reason: blockedReason, render, cut_impact: impact, readiness },
  bannerText,
  nodeTitles,
}: {
  preview: CompositionProposalPreview
  /** What the review already says above. */
  bannerText?: string
  nodeTitles: Record<string, string>
}) {
  const copy = useStudioCopy()
  const reason = blockedReason !== bannerText && blockedReason
  const impactText = describeCutImpact(impact)
  const findings = [...(render?.blockers ?? []), ...(render?.warnings ?? [])].slice(0, shownFindings)
  return (
    <div className="grid gap-x-8 gap-y-5 sm:grid-cols-2 xl:grid-cols-3">
      {preserved.length > 0 && (
        <ProposalSection title={copy('Preserved')} testId="proposal-preserved">
          <ul className="flex flex-col gap-1">
            {preserved.map((text) => (
              <li key={text} className="flex items-start gap-2">
                <Check aria-hidden className="mt-0.5 size-3.5 shrink-0 text-ink-2" />
                {text}
              </li>
            ))}
          </ul>
        </ProposalSection>
      )}
      {(review.length > 0 || reason) && (
        <ProposalSection title={copy('Review')} testId="proposal-findings">
          <ul className="flex flex-col gap-1">
            {reason && (
              <li className="flex items-start gap-2 text-attention">
                <TriangleAlert aria-hidden className="mt-0.5 size-3.5 shrink-0" />
                {reason}
              </li>
            )}
            {review.map(({ severity, text }) => (
              <li key={text} className="flex items-start gap-2">
                {severity === 'review' ? (
                  <span className="w-3.5 shrink-0 text-center font-semibold text-attention">!</span>
                ) : (
                  <span className="w-3.5 shrink-0 text-center text-ink-2">·</span>
                )}
                {text}
              </li>
            ))}
          </ul>
        </ProposalSection>
      )}
      {render && (
        <ProposalSection title={copy('Render')} testId="proposal-render">
          <p>{describeRenderFeasibility(render)}</p>
          {render.lines?.slice(1).map((line) => (
            <p key={line} className="text-ink-2">
              {line}
            </p>
          ))}
          {findings.map((finding) => (
            <p key={`${finding.ref} ${finding.message}`} className="text-attention">
              {formatProposalMessage(finding, nodeTitles)}
            </p>
          ))}
        </ProposalSection>
      )}
      {impact && (
        <ProposalSection
          title={[copy('Timeline impact'), impact.cut_name].filter(Boolean).join(' · ')}
          testId="proposal-cut-impact"
        >
          {impactText && <p>{impactText}</p>}
          <ProposalLines lines={impact.lines ?? []} />
          {impact.note && <p className="text-ui-12 text-ink-2">{impact.note}</p>}
        </ProposalSection>
      )}
      {readiness && readiness.added_findings.length > 0 && (
        <ProposalSection
          title={`${copy('Readiness after this change')} · ${inWords(readiness.before)} → ${inWords(readiness.after)}`}
          testId="proposal-readiness"
        >
          <ProposalLines lines={readiness.added_findings} />
        </ProposalSection>
      )}
    </div>
  )
}
