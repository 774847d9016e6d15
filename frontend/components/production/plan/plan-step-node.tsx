/*
 * Draws a step of a plan as a card on the canvas, with a handle on the left for what comes before
 * and one on the right for what comes after. Everything it shows comes from the node's data and
 * the step catalogue; a kind that the catalogue doesn't know still gets a card, only a plainer
 * one. Removing is passed on to the callback in the data, and the card keeps no state of its own.
 */
import { Handle, type NodeProps, Position } from '@xyflow/react'
import { Trash2 } from 'lucide-react'
import { memo } from 'react'
import { pressableHandle } from '@/frontend/components/canvas-surface/handle-keys'
import { Badge } from '@/frontend/components/ui/badge'
import { cardClass } from '@/frontend/components/ui/card'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { roleLabel } from '@/frontend/lib/production/production-labels'
import { stepCatalogEntry } from '@/frontend/lib/production/step-catalog'
import { expansionLabel, gateLabel } from '@/frontend/lib/production/step-choices'
import type { PlanStepStatus } from '@/frontend/lib/production/step-work'
import { cn } from '@/frontend/lib/styling/cn'
import type { StatusTone } from '@/frontend/lib/styling/tones'
import type { StepCard } from './plan-elements'
import { getStepMark } from './step-marks'

/**
 * Keyed by every status a step can have, so a new one doesn't compile until it gets a label and a
 * tone.
 */
const statuses: Record<PlanStepStatus, { label: string; tone: StatusTone }> = {
  failed: { label: 'Failed', tone: 'error' },
  needs_review: { label: 'Needs review', tone: 'attention' },
  running: { label: 'Running', tone: 'busy' },
  complete: { label: 'Complete', tone: 'ready' },
  blocked: { label: 'Blocked', tone: 'neutral' },
  pending: { label: 'Pending', tone: 'neutral' },
}

/** One step of a production. Moving it moves its frame alone; the card isn't drawn again. */
export const PlanStepNode = memo(
  function PlanStepNode({ data, isConnectable }: NodeProps<StepCard>) {
    // The card is drawn again only when the data object or isConnectable is a different one.
    // Anything new that it shows has to come through these two, and data must be replaced, not
    // altered in place. That is why the selection is read from data and not from the node's own
    // selected prop.
    const { step, format, isSelected, status, onRemove } = data
    const copy = useStudioCopy()
    // May be missing for an unknown kind. The label then falls back to the kind, the description
    // to the step's name, and the icon is left out.
    const entry = stepCatalogEntry(step.kind)
    const label = entry?.label ?? step.kind
    const mark = entry && getStepMark(entry)
    // A plan that can be changed carries no status, because buildStepCards sets one only where
    // there is no onRemove. The dot is left out then.
    const shown = status && statuses[status]
    // The width w-55 comes to 220 pixels at the usual root size of 16 and has to agree with
    // cardWidth, from which buildStepLinks tells whether a link must run around the cards. The
    // handles take key presses only while links can be drawn.
    return (
      <article
        className={cn(
          cardClass,
          'group relative w-55 p-3 text-ink',
          isSelected ? 'chosen' : 'shadow-raised hover:border-ink/25',
        )}
      >
        <div className="flex items-start gap-2.5">
          {mark && (
            <span className={cn('grid size-8 shrink-0 place-items-center rounded-[8px]', mark.iconClass)}>
              <mark.Icon aria-hidden className="size-4" />
            </span>
          )}
          <div className="min-w-0 flex-1">
            <h3 className="text-ui-13 wrap-anywhere">{label}</h3>
            <p className="line-clamp-2 text-ui-12 text-ink-2">{entry?.description ?? step.name}</p>
          </div>
          {onRemove && (
            <StudioButton
              variant="ghost"
              size="sm"
              iconOnly
              aria-label={copy('Remove {0}', label)}
              onClick={(event) => {
                // Keeps the press from going on to the card's surroundings, where it could also
                // count as a click on the step that is being removed.
                event.stopPropagation()
                onRemove(step.key)
              }}
              className="nodrag nokey absolute top-1.5 right-1.5 bg-surface-1 text-ink-2 shown-on-approach [.selected_&]:opacity-100"
            >
              <Trash2 aria-hidden />
            </StudioButton>
          )}
        </div>
        <div className="mt-2 flex items-center justify-between gap-2 text-ui-12 text-ink-2">
          {roleLabel(step.role, copy)}
          {shown && <StatusDot {...shown} />}
        </div>
        <Chips step={step} format={format} />
        <Handle
          type="target"
          position={Position.Left}
          {...(isConnectable && pressableHandle)}
          aria-label={copy('What comes before {0}', label)}
        />
        <Handle
          type="source"
          position={Position.Right}
          {...(isConnectable && pressableHandle)}
          aria-label={copy('What comes after {0}', label)}
        />
      </article>
    )
  },
  (before, now) => before.data === now.data && before.isConnectable === now.isConnectable,
)

/** What is set of a step, in the words of the catalogue. */
function Chips({ step, format }: Pick<StepCard['data'], 'step' | 'format'>) {
  // An unknown kind has no parameters here and so gets no chips, whatever is set on the step.
  const parameters = stepCatalogEntry(step.kind)?.parameters ?? []
  // Each entry is either a text or something falsy, which the filter drops. A step with the
  // parameters expansion and gate but no gate_key ends up with one chip, for its expansion.
  // Expansion is shown whenever the kind has it, even if none is set; the other two need a value.
  const chips = [
    parameters.includes('expansion') && expansionLabel(step.expansion, format),
    parameters.includes('gate') && step.gate_key && gateLabel(step.gate_key),
    parameters.includes('optional') && step.optional && 'Optional',
  ].filter(Boolean)
  // Without this, an empty row would still add its top margin to the card.
  if (chips.length === 0) return null
  return (
    <div className="mt-2 flex flex-wrap gap-1">
      {chips.map((chip) => (
        <Badge key={String(chip)} variant="secondary">
          {chip}
        </Badge>
      ))}
    </div>
  )
}
