/*
 * Offers AI suggestions for a shot's direction and lets a person tick which of them to apply. The
 * panel keeps no state of its own: useDirectionInference holds the suggestions, the ticks and the
 * progress, and the buttons call its infer, apply and dismiss. Suggestions appear in a card once
 * the hook has them, and nothing is applied before the person presses the button.
 */
import { Sparkles } from 'lucide-react'
import { useId } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { DirectionSuggestion } from '@/frontend/lib/films/shots/infer-direction'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ShotInspectorProps } from './inspector-props'
import { useDirectionInference } from './use-direction-inference'

/** Suggests a shot’s direction from its words, to be accepted field by field. */
export function InferDirectionPanel(props: ShotInspectorProps) {
  const copy = useStudioCopy()
  // The hook gets the inspector's props whole, so it works on the same shot and script as the rest
  // of the inspector.
  const inference = useDirectionInference(props)
  // The three parts fail and show independently: an error can stand above suggestions that are
  // still there. It is rendered as it comes, so the hook has to deliver text that is ready to
  // read.
  const { suggestions, isWorking, error } = inference
  // Infer waits for the hook, for other actions on the shot and for some text to read. Apply
  // relies on canApply and on no other action running. Dismiss is held back only while the hook is
  // working, since it changes nothing through the parent's actions. The stale notice leaves the
  // list in place, so a person can still read it.
  return (
    <section aria-label={copy('Infer with AI')} className="flex flex-col gap-2.5">
      <div className="flex items-center gap-3">
        <StudioButton
          size="sm"
          disabled={isWorking || props.actionBusy || !inference.hasText}
          onClick={() => void inference.infer()}
        >
          <Sparkles aria-hidden className="text-ravo" />
          {isWorking ? copy('Working…') : copy('Infer with AI')}
        </StudioButton>
        <p className="min-w-0 flex-1 text-ui-12 text-ink-2">
          {copy(
            'Use this panel’s script to suggest character direction, camera, lighting, purpose, continuity and audio. Review before applying.',
          )}
        </p>
      </div>
      {error && (
        <p role="alert" className="text-ui-12 text-fault">
          {error}
        </p>
      )}
      {suggestions && (
        <Card className="flex flex-col gap-3 p-4">
          <p className="text-ui-12 text-ink-2">
            {copy('Choose what to apply. Selected suggestions replace those saved fields.')}
          </p>
          <ul className="flex flex-col">
            {suggestions.map((suggestion) => (
              <SuggestionRow
                key={suggestion.id}
                suggestion={suggestion}
                isTicked={inference.isTicked(suggestion.id)}
                onToggle={() => inference.toggle(suggestion.id)}
              />
            ))}
          </ul>
          {inference.isStale && (
            <p role="status" className="text-ui-12 text-attention">
              {copy('This Shot or its script changed. Infer again to use the latest direction.')}
            </p>
          )}
          <div className="flex gap-2">
            <StudioButton
              variant="primary"
              size="sm"
              disabled={!inference.canApply || props.actionBusy}
              onClick={() => void inference.apply()}
            >
              {copy('Apply selected')}
            </StudioButton>
            <StudioButton variant="ghost" size="sm" disabled={isWorking} onClick={inference.dismiss}>
              {copy('Dismiss')}
            </StudioButton>
          </div>
        </Card>
      )}
    </section>
  )
}

/**
 * A row holds no tick itself. It reports a toggle by its suggestion's id through the parent, and
 * isTicked comes back from the hook on the next render.
 */
function SuggestionRow({
  suggestion: { label, value },
  isTicked,
  onToggle,
}: {
  suggestion: DirectionSuggestion
  isTicked: boolean
  onToggle: () => void
}) {
  const copy = useStudioCopy()
  // The id ties the label to the checkbox, so a click on the name or the suggested value toggles
  // it too. useId keeps it unique among the rows.
  const id = useId()
  return (
    <li className="flex items-start gap-2.5 border-t border-hairline py-2 first:border-t-0">
      <CheckboxInput id={id} checked={isTicked} onChange={onToggle} className="mt-0.5" />
      <label htmlFor={id} className="grid min-w-0 flex-1 gap-x-3 text-ui-13 sm:grid-cols-[9rem_1fr]">
        <span className="text-ink-2">{copy(label)}</span>
        <span className="min-w-0 break-words whitespace-pre-line">{value}</span>
      </label>
    </li>
  )
}
