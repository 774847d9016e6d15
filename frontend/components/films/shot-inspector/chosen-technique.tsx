/*
 * Shows one cinematic technique and lets a person preview its effect on the shot before applying
 * it. The order is fixed: look asks for a preview and keeps it in state, TechniqueChanges lists
 * what it holds, and apply sends that same preview back. A technique that needs a target takes it
 * from the shot's references and can't be previewed without one. A technique of the composition
 * layer gets an explanation in place of the buttons.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import { directionWord } from '@/frontend/lib/films/shots/direction-words'
import { capitalized, humanizedKey } from '@/frontend/lib/films/shots/key-words'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { ShotActionPreview } from '@/frontend/lib/films/shots/shot-action'
import type { CinematicTechnique } from '@/frontend/lib/films/shots/shot-details'
import {
  summarizeShotActionPreview,
  techniqueApplicationLayer,
} from '@/frontend/lib/films/shots/technique-preview'
import { usePreviewCinematicTechnique } from '@/frontend/lib/films/shots/use-cinematic-techniques'
import { useApplyShotActionPreview } from '@/frontend/lib/films/shots/use-shot-actions'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import { text } from '@/frontend/lib/language/text'
import type { EntityReferenceCandidate } from '@/frontend/lib/making/generations/entity-references'

/** These are aimed at somebody or something. */
const aimed = new Set(['short_siding', 'dolly_zoom', 'rack_focus', 'tracking_follow', 'slow_push'])

interface ChosenTechniqueProps extends StoryboardAddress {
  shot: Shot
  /** What the shot shows. */
  references: readonly EntityReferenceCandidate[]
  technique: CinematicTechnique
}

/** What a technique would change of the shot, before it does. */
export function ChosenTechnique({ shot, references, technique, ...address }: ChosenTechniqueProps) {
  // The language is needed beside copy because labelWithinSentence fits the target's label into
  // the middle of a sentence.
  const { copy, language } = useLanguage()
  const previewing = usePreviewCinematicTechnique()
  // Previewing and applying are separate mutations, so each button is disabled by its own pending
  // state and not by the other's.
  const applying = useApplyShotActionPreview()
  // Of an older version of the shot, nothing can be applied any more.
  const [preview, setPreview] = useStateOf<ShotActionPreview | undefined>(
    `${shot.semantic_version}`,
    undefined,
  )

  // Whether a technique needs a target is decided by its slug alone. With 'rack_focus' and no
  // references, target is undefined, the text asks for a reference and Preview is disabled. A slug
  // outside the set gets no target even if the shot has references.
  const isAimed = aimed.has(technique.slug)
  const target = isAimed ? targetOf(references) : undefined
  const look = async () => {
    // Without a target this is undefined and not an object with an empty target, so techniques
    // that aim at nothing are previewed without parameters.
    const parameters = target && { target: { type: target.entity_type, id: target.entity.id } }
    try {
      // mutateAsync rejects when the request fails, which is what leads to the toast below. The
      // click handler discards the promise, so the failure has to be caught in here.
      const next = await previewing.mutateAsync({ ...address, shot, technique, parameters })
      // State is replaced after a successful answer. If a second preview fails, the first one
      // stays on screen and can still be applied.
      setPreview(() => next)
    } catch (failure) {
      toast.error(copy(humanizeError(failure, text('Preview failed'))))
    }
  }
  // The parameter hides the state of the same name on purpose of scope: what is applied is the
  // preview that was on screen at the click, even if the state changes while the request runs.
  const apply = async (preview: ShotActionPreview) => {
    try {
      await applying.mutateAsync({ ...address, shotId: shot.id, preview })
      toast.success(copy('{0} applied', technique.name))
      // Dropping the preview takes the Apply button and the list of changes away, so the same
      // preview can't be applied a second time from here.
      setPreview(() => undefined)
    } catch (failure) {
      // The preview is left in place on failure, so a person can press Apply again without a new
      // preview.
      toast.error(copy(humanizeError(failure, text('Apply failed'))))
    }
  }

  // A composition technique ends in a notice: neither button is rendered, so look and apply can't
  // be reached for it.
  const needsComposition = techniqueApplicationLayer(technique) === 'composition'
  return (
    <section aria-label={technique.name} className="flex flex-col gap-3 border-t border-hairline pt-4">
      <div>
        <h4 className="text-ui-13 font-semibold">{technique.name}</h4>
        <p className="text-ui-12 text-ink-2">
          {technique.common_effects[0]?.statement ?? technique.definition}
        </p>
      </div>
      {needsComposition ? (
        <p className="text-ui-12 text-attention">
          {copy(
            'This technique relates several Shots. You can plan with it here, but applying it needs Composition, and it will not change this Shot.',
          )}
        </p>
      ) : (
        <>
          {isAimed && (
            <p className="text-ui-12 text-ink-2">
              {target
                ? copy(
                    'Aimed at the {0} reference',
                    labelWithinSentence(copy(directionWord(target.entity_type)), language),
                  )
                : copy('Aimed at nothing yet. Add a reference to this Shot first.')}
            </p>
          )}
          <div className="flex flex-wrap gap-2">
            <StudioButton
              size="sm"
              disabled={previewing.isPending || (isAimed && !target)}
              onClick={() => void look()}
            >
              {copy('Preview')}
            </StudioButton>
            {preview && (
              <StudioButton
                variant="primary"
                size="sm"
                disabled={applying.isPending || preview.conflicts.length > 0}
                onClick={() => void apply(preview)}
              >
                {copy('Apply to Shot')}
              </StudioButton>
            )}
          </div>
          {preview && <TechniqueChanges preview={preview} />}
        </>
      )}
    </section>
  )
}

/** The first character, else whatever the shot shows first. */
function targetOf(references: readonly EntityReferenceCandidate[]) {
  // Order matters only when there is no character. A list with another kind of entity first and a
  // character second gives the character; a list without characters gives its first entry. An
  // empty list gives undefined, which callers must expect.
  return references.find(({ entity_type }) => entity_type === 'character') ?? references[0]
}

/**
 * Lists conflicts first, then operations and changed paths. A conflict without a message has no
 * line here but still counts towards the length that disables Apply.
 */
function TechniqueChanges({ preview }: { preview: ShotActionPreview }) {
  const copy = useStudioCopy()
  // The summary yields plain strings and a count. Operations and paths serve as list keys as well
  // as text, and the signal line is left out at zero.
  const { operations, changedPaths, deliverySignals } = summarizeShotActionPreview(preview)
  return (
    <div className="flex flex-col gap-1 text-ui-12 text-ink-2">
      <p className="font-medium text-ink">{copy('What it would change')}</p>
      {preview.conflicts.map(
        ({ message }) =>
          message && (
            <p key={message} className="text-fault">
              {copy(message)}
            </p>
          ),
      )}
      <ul className="flex flex-col gap-0.5">
        {operations.map((operation) => (
          <li key={operation}>{capitalized(operation)}</li>
        ))}
        {changedPaths.map((path) => (
          <li key={path}>{humanizedKey(path)}</li>
        ))}
      </ul>
      {deliverySignals > 0 && (
        <p>
          {deliverySignals === 1
            ? copy('Delivery outlook available · {0} signal', deliverySignals)
            : copy('Delivery outlook available · {0} signals', deliverySignals)}
        </p>
      )}
    </div>
  )
}
