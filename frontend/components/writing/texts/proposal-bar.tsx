/*
 * Shows a bar that names a proposed text, sums up how it differs from the present one and offers
 * to accept or reject it. It holds no state: the view, the adjusting mode and the decision all
 * belong to the host, which gets them through callbacks. The summary reads the same diff as the
 * page beside it, by way of proposalDiff.
 */
import { ShortcutKeys } from '@/frontend/components/shortcuts/shortcut-keys'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { cn } from '@/frontend/lib/styling/cn'
import { summarizeDiff } from '@/frontend/lib/writing/texts/word-diff'
import { proposalDiff, type ProposalView } from './proposal-diff'

interface ProposalBarProps {
  /**
   * Picks the origin named on the dot, and with "ravo" also the coloured border and the Adjust
   * button.
   */
  tone: string
  /** The proposal's name. */
  label: string
  /**
   * Compared with proposed for the summary only; the bar doesn't show the texts themselves.
   */
  current: string
  proposed: string
  view: ProposalView
  onViewChange: (view: ProposalView) => void
  /**
   * While this is true, the switch between the views is hidden, but Accept and Reject stay.
   */
  adjusting: boolean
  /**
   * The same button starts and ends adjusting, so the host has to toggle.
   */
  onAdjust: () => void
  onAccept: () => void
  onReject: () => void
  /**
   * Put through copy when shown, like the default, so it should be a text that can be translated.
   * The proposal's name is shown as it comes.
   */
  acceptLabel?: string
  rejectLabel?: string
  className?: string
}

/**
 * The labels are translated only at render, where copy is at hand. The values must match
 * ProposalView, since onViewChange passes them on.
 */
const views = [
  { value: 'current', label: text('Current') },
  { value: 'changes', label: text('Changes') },
  { value: 'proposed', label: text('Proposed') },
] as const

/** Where proposals come from, by tone; all others are earlier versions. */
const origins: Record<string, string | undefined> = {
  ravo: text('From Ravo'),
  elsewhere: text('Written elsewhere'),
}

/** Asks for a decision on a proposed text. Its host answers mod+Enter with the same as Accept. */
export function ProposalBar(props: ProposalBarProps) {
  const { tone, label, current, proposed, view, adjusting } = props
  const { acceptLabel = text('Accept'), rejectLabel = text('Reject') } = props
  const copy = useStudioCopy()
  // A tone without an entry in origins still gets a title, "Earlier version", and the neutral
  // look.
  const isRavo = tone === 'ravo'
  return (
    <div
      role="group"
      aria-label={copy('{0}, waiting for your decision', label)}
      data-testid="proposal-bar"
      data-tone={tone}
      className={cn(
        'flex flex-wrap items-center gap-x-4 gap-y-2 rounded-sheet border bg-popover px-4 py-3 shadow-floating',
        isRavo ? 'border-ravo/50' : 'border-hairline',
        props.className,
      )}
    >
      <div className="flex min-w-0 items-center gap-2 text-ui-13">
        <StatusDot
          tone={isRavo ? 'ravo' : 'neutral'}
          title={copy(origins[tone] ?? text('Earlier version'))}
        />
        <span className="truncate font-medium">{label}</span>
        <span className="text-ink-2">{describeChanges(current, proposed, copy)}</span>
      </div>
      {!adjusting && (
        <SegmentedControl
          label={copy('Show')}
          value={view}
          options={views.map((option) => ({ ...option, label: copy(option.label) }))}
          onChange={props.onViewChange}
        />
      )}
      <div className="ml-auto flex flex-wrap items-center gap-2">
        {isRavo && (
          <StudioButton
            size="sm"
            variant="ghost"
            pressed={adjusting}
            data-testid="proposal-adjust"
            onClick={props.onAdjust}
          >
            {copy('Adjust')}
          </StudioButton>
        )}
        <StudioButton size="sm" variant="ghost" data-testid="proposal-reject" onClick={props.onReject}>
          {copy(rejectLabel)}
        </StudioButton>
        <StudioButton size="sm" variant="primary" data-testid="proposal-accept" onClick={props.onAccept}>
          {copy(acceptLabel)}
          <ShortcutKeys
            combo="mod+enter"
            className="[&_kbd]:bg-action-foreground/15 [&_kbd]:text-action-foreground/80"
          />
        </StudioButton>
      </div>
    </div>
  )
}

/**
 * Gives a line such as "2 changes · 5 out, 3 in".
 */
function describeChanges(current: string, proposed: string, copy: StudioCopy): string {
  // Calling this at every render is cheap while both texts stay the same, because proposalDiff
  // keeps its last result.
  const { changes, removed, added } = summarizeDiff(proposalDiff(current, proposed))
  // Comes first, so that equal texts never read "0 changes".
  if (changes === 0) return copy('No changes')
  // Singular and plural are two whole phrases, so that each can be translated by itself.
  const places = copy(changes === 1 ? '{0} change' : '{0} changes', changes)
  // The second half appears as soon as one side counts: 0 out and 4 in is shown, while 0 and 0
  // leaves the number of changes alone.
  return removed + added > 0 ? `${places} · ${copy('{0} out, {1} in', removed, added)}` : places
}
