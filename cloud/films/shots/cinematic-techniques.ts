/*
 * Searches a fixed catalogue of filming techniques and previews what one of them would do to a
 * shot. A preview finds the technique, expands it into changes, wraps these as shot actions and
 * has `judgeActions` work out the outcome. It answers with that outcome and doesn't store it on
 * the shot.
 */
import { notFound, Refusal } from '@/cloud/records/refusal'
import { sentWholeNumber } from '@/cloud/records/sent-values'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import { isRecord } from '@/frontend/lib/values/json-record'
import { expandTechnique } from './expand-technique'
import { judgeActions } from './shot-actions'
import { findShownEntity } from './shot-references'
import { type Technique, techniques } from './technique-catalogue'

const movie = '/universes/:universe/movies/:movie'

/** Named ways to film something, to be looked up and laid over a shot. */
export const cinematicTechniques: RouteGroup = {
  routes: [
    { method: 'GET', path: `${movie}/cinematic-techniques`, answer: 'envelope', run: search },
    { method: 'POST', path: `${movie}/shots/:shot/techniques/preview`, answer: 'envelope', run: preview },
  ],
}

function search({ query: { query = '', limit } }: Call) {
  // Each word must occur somewhere, in any order and also inside longer words: "low ang" finds a
  // technique whose text has "low" and "angle".
  const words = query.toLowerCase().split(/\s+/)
  const found = techniques.filter(({ name, kind, definition }) => {
    const text = `${name} ${kind} ${definition}`.toLowerCase()
    return words.every((word) => text.includes(word))
  })
  // The limit falls back to the number found, so leaving it out cuts nothing off.
  return { items: found.slice(0, sentWholeNumber(limit, found.length || 1)).map(shown) }
}

/**
 * Leaves out the two fields that only serve to expand a technique; clients get the rest.
 */
const shown = ({ direction: _direction, isAimed: _isAimed, ...technique }: Technique) => technique

function preview(call: Call) {
  const { record: shot, body } = call
  const { slug, version } = isRecord(body.definition) ? body.definition : {}
  // Slug and version must both match, so a client holding another version is refused instead of
  // getting changes it didn't ask for.
  const technique = techniques.find((known) => known.slug === slug && known.version === version)
  if (!technique) throw notFound('technique')
  if (!technique.applicable_layers.includes('direct')) {
    throw new Refusal(422, 'This technique relates several Shots. It can’t be applied to a single one.')
  }
  // A target is demanded only for aimed techniques; for others, sent parameters are ignored.
  const expanded = expandTechnique(technique, shot.fields, technique.isAimed ? sentTarget(call) : undefined)
  // Ids are numbered from 1 within the set: two changes in set `a` become `a-1` and `a-2`.
  const actions = expanded.map((change, index) => ({
    id: `${String(body.action_set_id)}-${index + 1}`,
    ...change,
    target: { type: 'shot', id: shot.id },
    base_semantic_version: body.base_semantic_version,
    provenance: body.provenance,
    label: technique.name,
    explanation: technique.definition,
  }))
  const judged = judgeActions(shot, { action_set_id: body.action_set_id, actions })
  // `changed_paths` compares values as JSON because intents are objects, and two objects with
  // equal contents are never `===`. A field set to the value it already has is left out.
  return {
    ...judged.preview,
    expanded_actions: judged.preview.normalized_actions,
    changed_paths: Object.entries(judged.changes).flatMap(([field, value]) =>
      // Which intents are in force is no change that a director would know.
      field === 'normalized_directing_fields' || JSON.stringify(value) === JSON.stringify(shot.fields[field])
        ? []
        : [field],
    ),
    delivery_outlook: [],
  }
}

/** Whom or what the technique is aimed at. */
function sentTarget({ body: { parameters }, record: shot, store }: Call) {
  const target = isRecord(parameters) && isRecord(parameters.target) ? parameters.target : {}
  // The lookup is given the shot, so the target has to be something `findShownEntity` finds for
  // it; otherwise the request is refused.
  const entity = findShownEntity(target.type, target.id, shot, store)
  if (!entity) throw new Refusal(422, 'Add a reference to this Shot first.')
  return { type: entity.kind, id: entity.id }
}
