import { randomUUID } from 'node:crypto'
import { expandTechnique } from '@/cloud/films/shots/expand-technique'
import { judgeActions } from '@/cloud/films/shots/shot-actions'
import { sceneOfShot, versionOf } from '@/cloud/films/shots/stored-shots'
import { type Technique, type TechniqueDirection, techniques } from '@/cloud/films/shots/technique-catalogue'
import { contentHash } from '@/cloud/records/content-hash'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { text } from '@/frontend/lib/language/text'
import type { DirectingProposal, ProposedChange } from '@/frontend/lib/ravo/chat/agent-records'
import { nameDirection } from './name-direction'
import type { DirectionWish } from './read-direction-wish'
import { compareDirections, type ToldDirection, toldDirection } from './told-direction'

export interface StoredProposal {
  /** As it was shown. */
  proposal: DirectingProposal
  /** Of it, a shot that has changed gets a proposal anew. */
  wish: DirectionWish & { said: string }
  /** The shot as it was then. */
  seen: ToldDirection
  /** What applying it was answered with. */
  answer?: { applied: true; semantic_version: number }
  /** The proposal that took its place when it was adjusted, or when the shot had changed. */
  replacedBy?: string
}

export const storedProposal = ({ fields }: StoredRecord) => fields as unknown as StoredProposal

/** Prepares a change of a shot's direction, which waits until the person applies it. */
export function proposeDirection(
  shot: StoredRecord,
  wish: StoredProposal['wish'],
  store: Store,
): StoredRecord {
  const id = randomUUID()
  // What was adjusted may have taken a part of a technique away.
  const named = techniques.filter(
    ({ slug, direction }) =>
      wish.techniques.includes(slug) && Object.keys(direction).every((member) => member in wish.direction),
  )
  const actions = expandTechnique({ direction: withOwnWords(wish.direction, shot.fields) }, shot.fields).map(
    (change, index) => ({
      id: `${id}-${index + 1}`,
      ...change,
      target: { type: 'shot', id: shot.id },
      base_semantic_version: versionOf(shot),
      provenance: { actor_kind: 'assistant', surface: 'ravo' },
    }),
  )
  const { preview, changes } = judgeActions(shot, { action_set_id: id, actions })
  const seen = toldDirection(shot.fields)
  const candidates = compareDirections(seen, toldDirection({ ...shot.fields, ...changes }))
  const told = {
    ...headOf(shot, store),
    goal: nameDirection(wish.direction, named),
    why:
      named.map(({ common_effects: [effect] }) => effect?.statement).join(' ') ||
      (wish.why ?? `You asked for it: “${wish.said}”`),
    candidate_changes: candidates,
    actions: preview.normalized_actions,
    delivery_outlook: outlookOf(candidates),
    warnings: warningsAbout(shot, wish.direction),
    conflicts: preview.conflicts,
    alternatives: alternativesTo(named),
  }
  return keepProposal(shot, { id, preview_hash: preview.preview_hash, told, wish, seen }, store)
}

/** A technique that relates shots changes none of them: the proposal only says where it belongs. */
export function proposeRelation(
  shot: StoredRecord,
  technique: Technique,
  said: string,
  store: Store,
): StoredRecord {
  const told = {
    ...headOf(shot, store),
    route: 'composition',
    goal: technique.name,
    why: `${technique.definition} ${technique.common_effects[0]?.statement ?? ''}`,
    candidate_changes: [],
    actions: [],
  }
  const wish = { direction: {}, techniques: [technique.slug], said }
  return keepProposal(shot, { id: randomUUID(), preview_hash: '', told, wish, seen: {} }, store)
}

function keepProposal(
  shot: StoredRecord,
  {
    id,
    preview_hash,
    told,
    wish,
    seen,
  }: Pick<StoredProposal, 'wish' | 'seen'> & {
    id: string
    preview_hash: string
    told: Omit<DirectingProposal, 'proposal_id' | 'proposal_hash' | 'preview_hash'>
  },
  store: Store,
): StoredRecord {
  const proposal = { ...told, proposal_id: id, proposal_hash: contentHash(told), preview_hash }
  const fields: StoredProposal = { proposal, wish, seen }
  return store.create('directingProposal', { ...fields }, { parent: shot, id })
}

function headOf(shot: StoredRecord, store: Store): Pick<DirectingProposal, 'schema' | 'selected_context'> {
  const scene = sceneOfShot(shot, store)
  return {
    schema: 'tembrel.directing-proposal/v1',
    selected_context: {
      universe_id: shot.universeId ?? '',
      project_id: scene.parentId ?? '',
      scene_id: scene.id,
      storyboard_id: shot.parentId ?? '',
      shot_id: shot.id,
    },
  }
}

/** What a person has written of lens and light goes on holding beside what is chosen now. */
function withOwnWords(direction: TechniqueDirection, fields: Fields): TechniqueDirection {
  const { normalized_directing_fields: inForce = [], lens, lighting } = fields as unknown as Shot
  const keptLens = direction.lens && !direction.lens.focal_length_mm && !inForce.includes('lens') && lens
  const keptLight = direction.lighting && !inForce.includes('lighting') && lighting
  return {
    ...direction,
    ...(keptLens && { lens: { notes: keptLens, ...direction.lens } }),
    ...(keptLight && { lighting: { notes: keptLight, ...direction.lighting } }),
  }
}

/** All else shows in frames, too. */
const outlookOf = (changes: readonly ProposedChange[]) =>
  changes.some(({ path }) => path === 'camera.movement')
    ? [{ path: 'movement', support: text('clips only') }]
    : []

/** A shot that goes on from the one before begins with its last picture, however it is directed. */
const warningsAbout = ({ fields }: StoredRecord, { framing, angle, lens }: TechniqueDirection) =>
  fields.continuity_mode === 'chain_from_previous' && (framing || angle || lens)
    ? [
        {
          message: text(
            'This Shot begins with the last frame of the one before. Another framing only comes about as the camera moves.',
          ),
        },
      ]
    : []

/** Two others of the same kind as what was named, those that follow in the catalogue. */
function alternativesTo([first, ...others]: readonly Technique[]) {
  if (!first) return []
  const same = techniques.filter(({ kind }) => kind === first.kind)
  const at = same.indexOf(first)
  return [...same.slice(at + 1), ...same.slice(0, at)]
    .filter((one) => !others.includes(one))
    .slice(0, 2)
    .map(({ name, common_effects: [effect] }) => ({ label: name, description: effect?.statement ?? '' }))
}
