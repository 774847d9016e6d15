/*
 * Renders a proposal as book text in one of three views: the present text, the proposed one, or
 * both with the changes marked. Each view is first brought into diff segments, then split into
 * paragraphs, so a single path draws them all. The segments of the changes come from the diff that
 * the bar uses too.
 */
import { cn } from '@/frontend/lib/styling/cn'
import { type DiffSegment, splitDiffParagraphs } from '@/frontend/lib/writing/texts/word-diff'
import { proposalDiff, type ProposalView } from './proposal-diff'
import { proseClass } from './prose-class'

interface ProposalPageProps {
  current: string
  proposed: string
  /** "ravo" for a text of the assistant. */
  tone: string
  view: ProposalView
  className?: string
}

/** A proposed text against the present one, as an editor would mark it. */
export function ProposalPage({ current, proposed, tone, view, className }: ProposalPageProps) {
  // Matters for the two plain views only; the marked one takes its words from the diff.
  const text = view === 'current' ? current : proposed
  // A plain text becomes one segment of the kind "same", which Segment prints without any mark.
  const segments: DiffSegment[] =
    view === 'changes' ? proposalDiff(current, proposed) : [{ kind: 'same', text }]
  return (
    <div data-testid="proposal-page" data-view={view} className={cn(proseClass, className)}>
      {splitDiffParagraphs(segments).map((paragraph, index) => (
        // oxlint-disable-next-line react/no-array-index-key -- a paragraph of a fixed text is its place
        <p key={index} className="mb-[1.05em] whitespace-pre-wrap">
          {paragraph.map((segment, place) => (
            // oxlint-disable-next-line react/no-array-index-key
            <Segment key={place} {...segment} isRavo={tone === 'ravo'} />
          ))}
        </p>
      ))}
    </div>
  )
}

function Segment({ kind, text, isRavo }: DiffSegment & { isRavo: boolean }) {
  // Returned as bare text, so unchanged words add no element to the paragraph.
  if (kind === 'same') return text
  if (kind === 'del') {
    return (
      <del data-diff="del" className="text-ink-2 line-through">
        {text}
      </del>
    )
  }
  // What is neither the same nor deleted counts as inserted. The tone changes only the colour of
  // the mark.
  return (
    <ins
      data-diff="ins"
      className={cn(
        'border-b box-decoration-clone no-underline',
        isRavo ? 'border-ravo/60 bg-ravo/15' : 'border-ink/30 bg-ink/8',
      )}
    >
      {text}
    </ins>
  )
}
