/*
 * Edits two texts for a shot: the direction that stays with it and a variation for the next take.
 * Neither text is kept here; each keystroke goes to the parent through a callback and comes back
 * as a prop. Leaving the direction field also calls `onFlushDirection`, which the variation has no
 * counterpart for. Between the two, `ScriptUpdateNotice` compares the direction with the scene's
 * script and can put the script in its place.
 */
import { ChevronDown } from 'lucide-react'
import { useId } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface ShotDirectionCardProps {
  /**
   * Narrowed to the one field that is read, so a caller needn't have a whole shot. The panel may
   * be absent, in which case there is no script to compare.
   */
  shot: Pick<Shot, 'scene_script_panel'>
  direction: string
  onDirectionChange: (text: string) => void
  /**
   * Called when the direction field loses focus and right after the script was taken over, in both
   * cases after the text itself was reported.
   */
  onFlushDirection: () => void
  /** Holds for the next take in place of the direction. */
  variation: string
  onVariationChange: (text: string) => void
  /**
   * Held by the parent, like the text. Collapsing removes the field from the page but not its
   * content, so the closed button shows "On" while a variation is set; one made only of spaces
   * doesn't count.
   */
  variationExpanded: boolean
  onVariationExpandedChange: (isExpanded: boolean) => void
}

export function ShotDirectionCard({
  shot,
  direction,
  onDirectionChange,
  onFlushDirection,
  variation,
  onVariationChange,
  variationExpanded,
  onVariationExpandedChange,
}: ShotDirectionCardProps) {
  const copy = useStudioCopy()
  // Base for the ids of both fields and their hints. The suffixes keep them apart within the card,
  // and the base keeps them apart between cards.
  const id = useId()
  return (
    <Card className="flex flex-col gap-3 p-4">
      <div className="flex flex-col gap-1.5">
        <label htmlFor={`${id}-direction`} className="text-ui-13 font-semibold">
          {copy('Shot direction')}
        </label>
        <Textarea
          id={`${id}-direction`}
          rows={4}
          value={direction}
          aria-describedby={`${id}-direction-hint`}
          placeholder={copy('Describe what happens in this Shot')}
          onChange={(event) => onDirectionChange(event.target.value)}
          onBlur={onFlushDirection}
          className="field-sizing-content max-h-64 min-h-24"
        />
        <p id={`${id}-direction-hint`} className="text-ui-12 text-ink-2">
          {copy('Saved for this Shot and used by future Takes.')}
        </p>
      </div>
      <ScriptUpdateNotice
        direction={direction}
        script={shot.scene_script_panel?.script}
        onUse={(script) => {
          // The new text has to be reported before the flush, or the flush would concern the old
          // one. It is called by hand because replacing the text with a button causes no blur of
          // the field afterwards.
          onDirectionChange(script)
          onFlushDirection()
        }}
      />
      <div>
        <button
          type="button"
          aria-expanded={variationExpanded}
          onClick={() => onVariationExpandedChange(!variationExpanded)}
          className="flex items-center gap-1.5 rounded-control py-1 text-ui-13 font-medium text-ink-2 hover:text-ink"
        >
          <ChevronDown
            aria-hidden
            className={cn(
              'size-4 transition-transform duration-150 motion-reduce:transition-none',
              !variationExpanded && '-rotate-90',
            )}
          />
          {copy('Variation for this Take')}
          {!variationExpanded && variation.trim() && <span className="text-attention">· {copy('On')}</span>}
        </button>
        {variationExpanded && (
          <div className="mt-2 flex flex-col gap-1.5">
            <label htmlFor={`${id}-variation`} className="text-ui-12 font-medium text-ink-2">
              {copy('One-time variation')}
            </label>
            <Textarea
              id={`${id}-variation`}
              data-generation-direction
              rows={3}
              value={variation}
              aria-describedby={`${id}-variation-hint`}
              placeholder={copy('Optional change for the next Take only')}
              onChange={(event) => onVariationChange(event.target.value)}
            />
            <p id={`${id}-variation-hint`} className="text-ui-12 text-ink-2">
              {copy('Used once, then cleared. The Shot direction remains saved.')}
            </p>
          </div>
        )}
      </div>
    </Card>
  )
}

/** Tells that the scene's script says something else of the shot by now. */
function ScriptUpdateNotice({
  direction,
  script = '',
  onUse,
}: {
  direction: string
  /**
   * Falls back to an empty string, so a shot without a script is treated like one with a blank
   * script.
   */
  script?: string
  /**
   * Receives the script as it is, with any spaces or line breaks at its ends; trimming serves only
   * the comparison.
   */
  onUse: (script: string) => void
}) {
  const copy = useStudioCopy()
  // A blank script never raises the notice, so it can't be used to wipe the direction. Space at
  // the ends is ignored: "Rain" and "Rain" followed by a line break count as equal, but a
  // difference inside the text shows. The return has to come after the hook above, since hooks
  // must run in each render.
  if (!script.trim() || script.trim() === direction.trim()) return null
  // The browser keeps the open state of `details`, so none is held here. Once the direction equals
  // the script, the next render drops the whole notice.
  return (
    <details className="text-ui-12">
      <summary className="cursor-pointer text-attention">
        {copy('Scene script differs · Review update')}
      </summary>
      <div className="mt-2 flex flex-col items-start gap-2">
        <p className="max-h-48 w-full overflow-y-auto rounded-control border border-hairline p-3 text-ui-13 whitespace-pre-line">
          {script}
        </p>
        <StudioButton size="sm" onClick={() => onUse(script)}>
          {copy('Use updated script')}
        </StudioButton>
        <p className="text-ink-2">
          {copy(
            'Replaces Shot direction only. Existing Takes stay saved. Review character actions and timing below for any related changes.',
          )}
        </p>
      </div>
    </details>
  )
}
