/*
 * Shows a button that folds out a form for placement directions and, once there is a preview, the
 * suggested placements. Text, choices, progress and results all live in the `ai` part of the splat
 * stage; the components here only read them and call its functions. A run starts from the form,
 * and its outcome appears below as a problem or as a suggestion to apply or dismiss.
 */
import { ChevronDown, Sparkles } from 'lucide-react'
import { useId } from 'react'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { useSplatStage } from '../splat-stage'
import { PlacementNudgeControls } from './placement-nudge-controls'

/** Has the chosen models placed by a few words. */
export function AiPlacementSection() {
  const copy = useStudioCopy()
  // Ties the button to the part it opens, and stays unique if the section is shown more than once.
  const section = useId()
  const { ai } = useSplatStage()
  // The lower part exists only while open, so `aria-controls` is left out when closed, as its id
  // would lead nowhere. Closing loses no text, since the prompt isn't kept in this component.
  return (
    <div className="flex flex-col gap-3 border-t border-hairline pt-3">
      <StudioButton
        variant="ghost"
        size="sm"
        pressed={ai.isOpen}
        aria-expanded={ai.isOpen}
        aria-controls={ai.isOpen ? section : undefined}
        onClick={() => ai.setOpen(!ai.isOpen)}
        className="w-full justify-start"
      >
        <Sparkles />
        {copy('AI placement')}
        <ChevronDown
          className={cn(
            'ml-auto transition-transform motion-reduce:transition-none',
            ai.isOpen && 'rotate-180',
          )}
        />
      </StudioButton>
      {ai.isOpen && (
        <div id={section} className="flex flex-col gap-3">
          <Directions />
          {ai.preview && <Suggestion />}
        </div>
      )}
    </div>
  )
}

/** Answers come at the end of a long panel, while people look at the set. */
const reveal = (answer: HTMLElement | null) => answer?.scrollIntoView({ block: 'nearest' })

/**
 * The button waits for a view, at least one model and a text of more than spaces, and is off
 * during a run, so a second one can't be started from here.
 */
function Directions() {
  const copy = useStudioCopy()
  const { view, ai } = useSplatStage()
  // The number of models is added to the button's label: three give "Preview placement · 3", while
  // none, or a run under way, shows no number.
  const { models, isRunning, prompt, problem } = ai
  // `reveal` is the same function on each render, so React calls it when the problem appears and
  // not at every keystroke. A new text in the same paragraph doesn't scroll again.
  return (
    <>
      <Textarea
        aria-label={copy('Placement directions')}
        placeholder={copy('Place the lantern on the table beside the character.')}
        rows={2}
        value={prompt}
        onChange={({ target }) => ai.setPrompt(target.value)}
        className="min-h-0"
      />
      <label className="flex items-center gap-2 text-ui-13">
        <CheckboxInput
          checked={ai.updatesFloor}
          onChange={({ target }) => ai.setUpdatesFloor(target.checked)}
        />
        {copy('Update work floor')}
      </label>
      <StudioButton
        variant="primary"
        className="w-full"
        disabled={!view || isRunning || models.length === 0 || !prompt.trim()}
        onClick={() => void ai.run()}
      >
        {isRunning && <Spinner />}
        {isRunning ? copy('Placing models…') : copy('Preview placement')}
        {!isRunning && models.length > 0 && ` · ${models.length}`}
      </StudioButton>
      {problem && (
        <p ref={reveal} role="alert" className="scroll-mb-4 text-ui-13 text-fault">
          {problem}
        </p>
      )}
    </>
  )
}

/** Where the models would stand. Each can still be moved. */
function Suggestion() {
  // Mounted only while there is a preview, so it scrolls into view when one first appears and not
  // when a placement is nudged.
  const copy = useStudioCopy()
  const { ai, staging } = useSplatStage()
  // Rows are keyed by placement id, and each sends its changes to `ai.patch` under that id. They
  // edit the preview; applying or dismissing it is left to the two buttons below.
  return (
    <section ref={reveal} aria-label={copy('Placement preview')} className="flex scroll-mb-4 flex-col gap-3">
      <h3 className="text-ui-13 font-medium">{copy('Placement preview')}</h3>
      {ai.preview?.placements.map((placement) => (
        <PlacementNudgeControls
          key={placement.id}
          placement={placement}
          groundPlane={staging.groundPlane}
          onChange={(patch) => ai.patch(placement.id, patch)}
        />
      ))}
      <div className="flex gap-2">
        <StudioButton variant="primary" size="sm" onClick={ai.apply}>
          {copy('Apply')}
        </StudioButton>
        <StudioButton size="sm" onClick={ai.dismiss}>
          {copy('Dismiss')}
        </StudioButton>
      </div>
    </section>
  )
}
