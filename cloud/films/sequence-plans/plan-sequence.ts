/*
 * Builds the next revision of a plan by comparing the approved script of a scene with its shots,
 * without changing any of them. The script is cut into passages and tieShots pairs these with
 * shots; planShot then says what each paired shot should take over, and passages left untold get
 * an empty shot or a new one. The script's order is woven with the present one, wishes are carried
 * out on the result, and placed settles dispositions and positions last, because wishes can still
 * change both entries and order.
 */
import { randomUUID } from 'node:crypto'
import { carryOutWishes } from '@/cloud/artists/directing/carry-out-wishes'
import type { PlannedShot, PlanWish, ShotTelling } from '@/cloud/artists/directing/planned-shot'
import { Refusal } from '@/cloud/records/refusal'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { notFollowed } from '@/cloud/writing/not-followed'
import { text } from '@/frontend/lib/language/text'
import { movedItems, weave } from '@/frontend/lib/values/moved-items'
import { approvedScript, type Passage, passagesOf } from '../scenes/scene-script'
import { sceneOfStoryboard } from '../shots/stored-shots'
import { changesOfTelling, hasWork, isEqual, tellingOfPassage, tellingOfShot } from './shot-telling'
import type { StoredPlanRevision } from './stored-plan'
import { type TiedShot, tieShots } from './tie-shots'

interface PlanRequest {
  storyboard: StoredRecord
  wishes: PlanWish[]
  /**
   * Kept with the revision, and each adds a line to its rationale.
   */
  unread?: string[]
  /** The version before, whose new shots keep their ids. */
  prior?: StoredPlanRevision
}

/** Compares the approved script of a scene with the shots that tell it, and says what they lack. */
export function planSequence(
  { storyboard, wishes, unread = [], prior }: PlanRequest,
  store: Store,
): StoredPlanRevision {
  const scene = sceneOfStoryboard(storyboard, store)
  const script = approvedScript(scene, store)
  if (!script) throw new Refusal(409, 'approved scene script revision required: the scene has none')
  const passages = passagesOf(script.fields.content as string)
  // A blank script yields no lines to tie a shot to.
  if (!passages.some(({ blocks }) => blocks.length > 0)) {
    throw new Refusal(409, 'approved script has no narrative anchors')
  }

  const shots = store.children('shot', storyboard)
  const { tied, untold } = tieShots(shots, passages, store)
  const tell = (passage: Passage) => tellingOfPassage(passage, script.id, scene, store)
  // Used up from the front as untold passages claim them, so each empty shot is filled at most
  // once.
  const unused = shots.filter((shot) => isUnused(shot) && !hasWork(shot, store))
  const planned = tied.map((one) => planShot(one, tell))
  const told = new Map(tied.map(({ shot, now }) => [shot.id, now]))
  for (const passage of untold) {
    const shot = unused.shift()
    const { headerTitle: title, number } = passage
    // The id is that of the empty shot, else the one the prior version gave this passage, else a
    // new one. Disposition and position are provisional: placed turns a filled existing shot into
    // an UPDATE, for example.
    const filled: PlannedShot = {
      ...tell(passage),
      ...(title && { script_panel: { title, number } }),
      proposal_shot_id: shot?.id ?? priorIdOf(passage, prior) ?? randomUUID(),
      existing_shot_id: shot?.id,
      disposition: 'CREATE',
      proposed_position: 0,
      rationale: text('The script has this moment, and no Shot tells it yet.'),
    }
    told.set(filled.proposal_shot_id, passage)
    // A filled shot replaces its own entry, if it has one, so that no id is planned twice; without
    // a match the entry goes to the end.
    const place = planned.findIndex(({ proposal_shot_id: id }) => id === shot?.id)
    planned.splice(place < 0 ? planned.length : place, place < 0 ? 0 : 1, filled)
  }

  const live = shots.map(({ id }) => id)
  // A passage stands where its first line does, counted through the whole script.
  const placeInScript = (id: string) => told.get(id)?.blocks[0]?.position ?? 0
  const inScript = planned
    .map(({ proposal_shot_id: id }) => id)
    .filter((id) => told.get(id))
    .toSorted((one, other) => placeInScript(one) - placeInScript(other))
  const wished = carryOutWishes({ planned, order: weave(inScript, live) }, live, wishes)
  return {
    id: randomUUID(),
    revision_number: (prior?.revision_number ?? 0) + 1,
    script_revision_id: script.id,
    wishes,
    unread,
    input_snapshot: { shots: shots.map((shot) => ({ id: shot.id, ...tellingOfShot(shot) })) },
    plan: {
      shots: placed(wished.planned, wished.order, shots),
      rationale: [
        text('The order and the moments follow the approved script of this Scene.'),
        text('What you wrote yourself stays as it is.'),
        ...unread.map(notFollowed),
      ].join('\n'),
    },
  }
}

/** A sequence begins with an empty shot, which takes the first moment that no other one tells. */
function isUnused(shot: StoredRecord): boolean {
  const { label, purpose, direction, coverage } = tellingOfShot(shot)
  return !label && !purpose && !direction && coverage.length === 0
}

/** What still says what the script said follows the script. What a person wrote stays. */
function planShot(
  { shot, before, isOwn, now }: TiedShot,
  tell: (passage: Passage) => ShotTelling,
): PlannedShot {
  const entry: PlannedShot = {
    proposal_shot_id: shot.id,
    existing_shot_id: shot.id,
    disposition: 'RETAIN',
    proposed_position: 0,
    rationale: text('This Shot is your own. The script neither asks for it nor speaks against it.'),
  }
  // Never tied to a passage, so the script has no say in it.
  if (!before) return entry
  if (!now) {
    const rationale = text('The approved script no longer has this moment.')
    return { ...entry, disposition: 'REMOVE_SUGGESTED', purpose: tell(before).purpose, rationale }
  }
  // When the shot is its own or the passage reads the same, told equals telling, and the filter
  // below can then only fill empty fields.
  const isRewritten = !isOwn && before.body.trim() !== now.body.trim()
  const [written, telling] = [tellingOfShot(shot), tell(now)]
  const told = isRewritten ? tell(before) : telling
  // Say the script's purpose went from "A" to "B": a shot with "A" or with none takes "B", one
  // with "C" keeps it, and one with "B" needs no entry.
  const follows = Object.entries(telling).filter(([name, value]) => {
    const field = name as keyof ShotTelling
    const present = written[field]
    return field !== 'coverage' && !isEqual(present, value) && (!present || isEqual(present, told[field]))
  })
  return {
    ...entry,
    ...Object.fromEntries(follows),
    coverage: newerCoverage(written.coverage, telling.coverage),
    rationale: isRewritten
      ? text('The approved script tells this moment differently now.')
      : text('The approved script has this moment.'),
  }
}

/** A shot that is tied to this version of the script already keeps the lines that somebody chose. */
function newerCoverage(
  [bound]: ShotTelling['coverage'],
  found: ShotTelling['coverage'],
): ShotTelling['coverage'] {
  // Only the first row that the shot has is looked at, both for the script version and for the
  // kind that the new rows inherit.
  if (bound && bound.scene_script_revision_id === found[0]?.scene_script_revision_id) return []
  return found.map((row) => ({ ...row, coverage_kind: bound?.coverage_kind ?? row.coverage_kind }))
}

/**
 * Found by the exact text of the passage, so an id survives replanning only while the wording
 * does.
 */
const priorIdOf = ({ body }: Passage, prior: StoredPlanRevision | undefined) =>
  prior?.plan.shots.find(({ existing_shot_id: shot, direction }) => !shot && direction === body)
    ?.proposal_shot_id

/** The planned shots in their order, each with what becomes of it. */
function placed(
  planned: readonly PlannedShot[],
  order: readonly string[],
  shots: readonly StoredRecord[],
): PlannedShot[] {
  // Compares the present order with the planned one, to tell a MOVE from a RETAIN.
  const moved = new Set(
    movedItems(
      shots.map(({ id }) => id),
      order,
    ),
  )
  return order.flatMap((id, index): PlannedShot[] => {
    const entry = planned.find(({ proposal_shot_id }) => proposal_shot_id === id)
    if (!entry) return []
    const shot = shots.find((one) => one.id === entry.existing_shot_id)
    const now = shot && tellingOfShot(shot)
    // A suggested removal keeps its disposition, whatever else would change or move.
    if (now && entry.disposition === 'REMOVE_SUGGESTED') {
      // Whoever wants it back finds it by what it was for.
      const purpose = now.purpose || entry.purpose || now.label
      return [{ ...entry, purpose, proposed_position: index + 1 }]
    }
    // A change outranks a move: a shot with both is an UPDATE, and its new place shows only in
    // proposed_position, which counts from 1.
    const isChanged = now && changesOfTelling(entry, now).length > 0
    const kept = moved.has(id) ? 'MOVE' : 'RETAIN'
    const disposition = now ? (isChanged ? 'UPDATE' : kept) : 'CREATE'
    return [{ ...entry, disposition, proposed_position: index + 1 }]
  })
}
