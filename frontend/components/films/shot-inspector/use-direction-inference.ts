/*
 * Carries suggestions for a shot from the request to the storing of the ticked ones. Asking first
 * saves pending edits, then keeps the answer with a fingerprint of the shot, script and references
 * behind it. The suggestions are worked out anew from that answer on every render, and applying
 * them requires that the fingerprint still fits. Asking and applying share one guard, so they
 * can't overlap.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { saveActingNotes } from '@/frontend/lib/films/shots/acting-notes'
import {
  type DirectionSuggestion,
  inferDirectionSuggestions,
} from '@/frontend/lib/films/shots/infer-direction'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { InferredShotSuggestion } from '@/frontend/lib/films/shots/shot-suggestion'
import { useInferDirection } from '@/frontend/lib/films/shots/use-infer-direction'
import { newestShot, useApplyShotAction } from '@/frontend/lib/films/shots/use-shot-actions'
import { useSetShotGenerationPreferences } from '@/frontend/lib/films/shots/use-shot-generation'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { toEntityReferences } from '@/frontend/lib/making/generations/entity-references'
import type { ShotInspectorProps } from './inspector-props'

interface Review {
  inferred: InferredShotSuggestion
  /** The shot and the words from which it was inferred. */
  from: string
  /**
   * Ids that were switched off. Keeping these instead of the ticked ones lets every suggestion
   * start out ticked.
   */
  unticked: readonly string[]
}

type InferenceSources = Pick<
  ShotInspectorProps,
  | 'universeId'
  | 'projectId'
  | 'storyboardId'
  | 'scene'
  | 'shot'
  | 'references'
  | 'activeCharacters'
  | 'panelScript'
  | 'onPatch'
  | 'onFlush'
>

/** Suggestions for one shot, from asking for them until the chosen ones are stored. */
export function useDirectionInference(sources: InferenceSources) {
  const { universeId, projectId, storyboardId, scene, shot, references, activeCharacters } = sources
  const address = { universeId, projectId, storyboardId }
  const copy = useStudioCopy()
  const client = useQueryClient()
  const { mutateAsync: ask } = useInferDirection()
  const { mutateAsync: applyActions } = useApplyShotAction()
  const { mutateAsync: setPreferences } = useSetShotGenerationPreferences()

  const [review, setReview] = useState<Review>()
  const [error, setError] = useState('')
  const [isWorking, setWorking] = useState(false)
  const isBusy = useRef(false)

  const script = (sources.panelScript || shot.start_state || '').trim()
  // The fingerprint takes the shot as an argument and the script and references from this render.
  // If semantic_version goes from 2 to 3, the texts differ and the review is stale, even with the
  // same script.
  const sourceOf = ({ id, semantic_version }: Shot) =>
    JSON.stringify([id, semantic_version, script, toEntityReferences(references)])
  const characters = activeCharacters.map(({ entity }) => entity)
  const suggestionsFor = (inferred: InferredShotSuggestion, of: Shot) =>
    inferDirectionSuggestions(inferred, of, characters)

  /** The shot as it is once all that was written in it is stored. */
  const savedShot = async () => {
    // Acting notes go first; if they fail, the flush isn't tried. Only an exact false from onFlush
    // counts as failure, so a flush that returns nothing passes.
    if (!(await saveActingNotes(shot.id)) || (await sources.onFlush()) === false) {
      throw new Error(text('Could not save your changes'))
    }
    return newestShot(client, { ...address, shot })
  }
  // Runs one step at a time. A failure becomes the error text instead of a rejection, so the lines
  // after it still run and free the guard.
  const work = async (step: () => Promise<void>, wordFailure: (failure: unknown) => string) => {
    // A ref changes at once, while state shows up only in the next render; two quick presses would
    // both get past a check of isWorking.
    if (isBusy.current) return
    isBusy.current = true
    setWorking(true)
    setError('')
    await step().catch((failure: unknown) => setError(wordFailure(failure)))
    isBusy.current = false
    setWorking(false)
  }

  const infer = () =>
    work(
      async () => {
        setReview(undefined)
        const saved = await savedShot()
        const inferred = await ask({
          universeId,
          sceneId: scene.id,
          shotName: shot.label,
          panelScript: script,
          sceneEntities: references.map(({ entity_type, entity }) => ({
            entity_type,
            entity_id: entity.id,
            name: entity.name,
          })),
        })
        // An answer without usable suggestions is treated as a failure, so the user gets advice
        // instead of an empty review.
        if (suggestionsFor(inferred, saved).length === 0) {
          throw new Error(
            text(
              'No direction could be inferred from this panel. Add more detail to its script and try again.',
            ),
          )
        }
        // Marked with the saved shot, not the rendered one, as saving may have raised its version.
        setReview({ inferred, from: sourceOf(saved), unticked: [] })
      },
      (failure) => copy(humanizeError(failure, text('Could not infer direction from this panel.'))),
    )

  const suggestions = review && suggestionsFor(review.inferred, shot)
  const isTicked = (id: string) => !review?.unticked.includes(id)
  const isStale = review !== undefined && review.from !== sourceOf(shot)

  // Stores in order: actions, sound, then plain fields. A failure stops the rest but doesn't undo
  // what is already stored, so the message asks for a look at the fields.
  const store = async (chosen: readonly DirectionSuggestion[]) => {
    const actions = chosen.flatMap(({ operation, patch, label }) =>
      operation && patch
        ? [{ operation, patch, label, explanation: 'Inferred from the panel script and reviewed in Direct.' }]
        : [],
    )
    if (actions.length > 0) await applyActions({ ...address, shot, actions })
    // The first chosen suggestion with a sound prompt wins; further ones aren't used.
    const sound = chosen.find(({ audioPrompt }) => audioPrompt)?.audioPrompt
    if (sound) {
      const patch = { generation_audio_prompt: sound }
      await setPreferences({ universeId, projectId, shotId: shot.id, patch })
    }
    // Suggestions without a shotPatch add nothing, and where two set the same field the later one
    // wins.
    const fields = Object.assign({}, ...chosen.map(({ shotPatch }) => shotPatch)) as Partial<Shot>
    if (Object.keys(fields).length === 0) return
    sources.onPatch(fields)
    if ((await sources.onFlush()) === false) throw new Error(text('Could not save your changes'))
  }
  const apply = () =>
    work(
      async () => {
        const saved = await savedShot()
        // What was written since the suggestions came would be replaced unseen.
        if (!review || review.from !== sourceOf(saved)) return
        // Worked out against the saved shot, with the ticks matched by id.
        const chosen = suggestionsFor(review.inferred, saved).filter(({ id }) => isTicked(id))
        await store(chosen)
        // Reached only if storing succeeded, so after a failure the review stays open.
        setReview(undefined)
        toast.success(
          copy('Applied {0} direction suggestions. Review the fields before generating.', chosen.length),
        )
      },
      (failure) =>
        `${copy(humanizeError(failure, text('Could not apply all suggestions.')))} ${copy('Review the current fields before trying again.')}`,
    )

  return {
    infer,
    apply,
    dismiss: () => setReview(undefined),
    // With ['a'] unticked, toggling 'b' gives ['a', 'b'], and toggling 'a' gives an empty list.
    // Without a review nothing changes.
    toggle: (id: string) =>
      setReview(
        (now) =>
          now && {
            ...now,
            unticked: isTicked(id) ? [...now.unticked, id] : now.unticked.filter((other) => other !== id),
          },
      ),
    isTicked,
    suggestions,
    isStale,
    isWorking,
    error,
    hasText: script !== '',
    canApply: !isWorking && !isStale && suggestions?.some(({ id }) => isTicked(id)) === true,
  }
}
