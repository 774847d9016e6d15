/*
 * Proposes a plan of Shots for each scene and applies it once a person approves. The scripts are
 * checked while the step is made, the proposals follow in `record`, and `approve` finds each
 * scene's Sequence again through the store. A scene whose Shots already tell its script gets no
 * plan, and both the preview and the decisions say so.
 */
import { latestRevision, shownShots } from '@/cloud/films/sequence-plans/stored-plan'
import { sentText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { formatSecondsTenth } from '@/frontend/lib/films/storyboards/sequence-timing'
import {
  applyOpenPlan,
  type ProposedSequence,
  proposeSequence,
  requireScript,
} from '../films/propose-sequence'
import { sequenceOf } from '../films/scene-work'
import { titleOf } from '../part-title'
import { partsOf, type StepMaker } from '../step-maker'

/** The Shots of a scene, as a plan that changes nothing before a person has reviewed it. */
export const storyboard: StepMaker = {
  takesWholeParts: true,

  async make(step) {
    const { task, store } = step
    const scenes = partsOf(step)
    // All scenes are checked before the first proposal, so one that is refused here stops the step
    // while no scene has a new plan.
    for (const scene of scenes) requireScript(scene, store)
    return {
      record() {
        const proposed = scenes.map((scene) => ({ scene, ...proposeSequence(scene, task.note, step) }))
        // The output can name only one scene. If the first has no plan and the second has one, the
        // ids are those of the second. With no plan at all it is the first scene, and
        // `proposal_id` stays undefined.
        const shown = proposed.find(({ plan }) => plan) ?? proposed[0]
        const untouched = proposed.filter(({ plan }) => !plan)
        // `storyboard_id` and `sequence_id` carry the same id. The summary promises that approving
        // applies a plan only if at least one scene has one.
        return {
          output: {
            scene_id: shown?.scene.id,
            storyboard_id: shown?.storyboard.id,
            sequence_id: shown?.storyboard.id,
            proposal_id: shown?.plan?.id,
          },
          made: proposed
            .filter(({ isNew }) => isNew)
            .map(({ storyboard }) => ({
              kind: 'storyboard',
              entity_type: 'storyboard',
              entity_id: storyboard.id,
            })),
          review: {
            findings: proposed.flatMap(({ findings }) => findings),
            summary:
              untouched.length < proposed.length ? 'Approving this applies the plan to the Sequence.' : '',
            preview: {
              kind: 'text',
              text: proposed
                .map(({ plan, scene }) =>
                  plan ? tellPlan(store.find('sequencePlan', plan.id) ?? plan) : keptAsIs(scene),
                )
                .join('\n\n'),
            },
          },
          decisions: [
            ...untouched.map(({ scene }) => keptAsIs(scene)),
            ...proposed.filter(({ isNew }) => isNew).map(tellLight),
          ],
        }
      },
    }
  },

  /** Where nobody has seen it, the plan waits in the Sequence workspace. */
  approve(step) {
    if (step.task.approval !== 'waiting') return
    for (const scene of partsOf(step)) {
      const sequence = sequenceOf(scene, step.store)
      // A scene without a Sequence is passed over, and the others still get their plans applied.
      if (sequence) applyOpenPlan(sequence, step.store)
    }
  },
}

const keptAsIs = (scene: StoredRecord) =>
  `The Shots of “${titleOf(scene)}” tell its script already, so they stay as they are.`

/**
 * Told only for storyboards that are new with this proposal, since their art direction is what
 * sets the light.
 */
const tellLight = ({ scene, storyboard }: ProposedSequence & { scene: StoredRecord }) =>
  `All Shots of “${titleOf(scene)}” share one light, so that they belong together: ${sentText(storyboard.fields.art_direction)}.`

const tellPlan = (plan: StoredRecord): string =>
  shownShots(latestRevision(plan))
    .map(({ label, purpose, direction, intended_duration: seconds }, place) => {
      // The label goes before the purpose. With neither, the number stands alone, without a dot
      // after it.
      const name = [formatShotNumber(place), label || purpose].filter(Boolean).join(' · ')
      // A Shot without a duration is told with zero seconds, and `trim` takes away the line break
      // that a missing direction would leave.
      return `${name} (${formatSecondsTenth(seconds ?? 0)})\n${sentText(direction)}`.trim()
    })
    .join('\n\n')
