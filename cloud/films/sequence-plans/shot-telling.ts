/*
 * Brings shots, script passages and planned shots into one common form, a telling, so that they
 * can be compared field by field. Previewing uses it to list changes and applying uses it to write
 * them; both ask the same rule which fields of a shot stay, so that what is shown and what is
 * written agree. In a planned shot, an empty value means that the plan has nothing to say, never
 * that a field is to be cleared.
 */
import { framingKey } from '@/cloud/artists/directing/filmed-as'
import type { PlannedShot, ShotTelling } from '@/cloud/artists/directing/planned-shot'
import { readDirection } from '@/cloud/artists/directing/read-direction'
import { knownWorld } from '@/cloud/making/prompts/known-world'
import { sentRecord } from '@/cloud/records/sent-values'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import { currentDirection } from '@/frontend/lib/films/sequence-plans/current-direction'
import type { PlanFieldChange } from '@/frontend/lib/films/sequence-plans/sequence-plan'
import { inferDirectionSuggestions } from '@/frontend/lib/films/shots/infer-direction'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { formatSecondsTenth } from '@/frontend/lib/films/storyboards/sequence-timing'
import { getPanelDuration } from '@/frontend/lib/writing/texts/panel-script'
import type { Passage } from '../scenes/scene-script'
import { coverageOfPassage } from '../shots/shot-coverage'
import { changeByOperation } from '../shots/shot-operations'
import { purposeOf } from './purpose-of'

/** What a shot says now. */
export function tellingOfShot({ fields }: Pick<StoredRecord, 'fields'>): ShotTelling {
  // Whatever a shot lacks becomes an empty string, 0, null or an empty list, so even a shot
  // without any fields can be compared.
  const shot = fields as unknown as Shot
  return {
    label: shot.label ?? '',
    purpose: shot.purpose?.statement ?? '',
    direction: shot.notes ?? '',
    intended_duration: shot.duration ?? 0,
    framing: shot.shot_size || null,
    coverage: shot.coverage ?? [],
    ...currentDirection(shot),
  }
}

/** How a part of the script can be told by one shot. */
export function tellingOfPassage(
  passage: Passage,
  revisionId: string,
  scene: StoredRecord,
  store: Store,
): ShotTelling {
  const { body, headerTitle } = passage
  // The names known in the scene's universe help to read the direction, and to write names in the
  // purpose normally where the script has them in capitals.
  const named = knownWorld({ store, body: { universeId: scene.universeId } }, body)
  // "The Row at dusk" tells of the light, too.
  const read = readDirection(`${headerTitle}.\n\n${body}`, named)
  // A body without a sentence or speech gives no purpose, and the panel's title takes its place.
  return {
    label: headerTitle,
    purpose:
      purposeOf(
        body,
        named.map(({ name }) => name),
      ) || headerTitle,
    direction: body,
    intended_duration: getPanelDuration(passage),
    framing: framingKey(read.shotSize),
    coverage: coverageOfPassage(passage, revisionId),
    camera: read.cameraAngle ?? '',
    lens: read.lens ?? '',
    movement: read.movementDetail ?? '',
    lighting: read.lighting ?? '',
  }
}

/**
 * The fields that keep what the shot already says. With lighting "Candles" and a plan that
 * proposes something else, "Candles" stays unless lighting is among the asked fields.
 */
const ownFields = ['camera', 'lens', 'movement', 'lighting'] as const

/** What a shot says itself of how it is filmed stays, unless somebody asked the plan for something else. */
export const keptFields = ({ asked }: PlannedShot, now: ShotTelling) =>
  ownFields.filter((field) => now[field] && !asked?.includes(field))

/** What applying a planned shot would change of the shot as it is now. */
export function changesOfTelling(planned: PlannedShot, now: ShotTelling): Omit<PlanFieldChange, 'shot_id'>[] {
  // Takes the fields from the shot's telling and not from the planned shot, whose ids and
  // disposition would otherwise be listed as changes.
  const fields = Object.keys(now) as (keyof ShotTelling)[]
  const kept: readonly string[] = keptFields(planned, now)
  return fields.flatMap((field) => {
    const proposed = planned[field]
    const isSaid = Array.isArray(proposed) ? proposed.length > 0 : Boolean(proposed)
    if (!isSaid || kept.includes(field) || isEqual(proposed, now[field])) return []
    return [{ field: shownNames[field] ?? field, current: shown(now[field]), proposed: shown(proposed) }]
  })
}

/**
 * Compares the JSON text, so lists are equal only in the same order, and objects only with their
 * keys in the same order.
 */
export const isEqual = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

const shownNames: Partial<Record<keyof ShotTelling, string>> = {
  label: 'name',
  intended_duration: 'duration',
}
/**
 * A duration of 0 and an empty string both read as null, meaning that nothing was there.
 */
const shown = (value: unknown) =>
  typeof value === 'number' && value > 0 ? formatSecondsTenth(value) : value || null

/** The fields of a shot after a plan was applied to it. */
export function appliedTelling(planned: PlannedShot, fields: Fields): Fields {
  // The result holds only the fields to write, not the whole shot. The purpose is left out if it
  // is the same, since writing it would also reset its recognized_key.
  const now = tellingOfShot({ fields })
  const { label, purpose, direction, intended_duration, framing, coverage } = planned
  const changes: Fields = {
    ...(label && { label }),
    ...(purpose && purpose !== now.purpose && { purpose: { statement: purpose, recognized_key: null } }),
    ...(direction && { notes: direction }),
    ...(intended_duration && { duration: intended_duration }),
    ...(coverage?.length && { coverage }),
    ...(planned.script_panel && { script_panel: planned.script_panel }),
  }
  const kept = keptFields(planned, now)
  // A kept field is passed on as undefined, so no operation is inferred from the plan's words for
  // it.
  const open = (field: (typeof ownFields)[number]) => (kept.includes(field) ? undefined : planned[field])
  const suggestions = inferDirectionSuggestions(
    {
      cameraAngle: open('camera'),
      lens: open('lens'),
      movementDetail: open('movement'),
      lighting: open('lighting'),
    },
    fields as unknown as Shot,
    [],
  )
  // Framing has a key already and needs no inferring. It is skipped when the plan has none or the
  // shot has the same.
  const operations = [
    ...(framing && framing !== now.framing
      ? [{ operation: 'shot.set_framing_scale', patch: { key: framing } }]
      : []),
    ...suggestions,
  ]
  // Each operation sees the shot with all earlier changes on top, so two operations on the same
  // field build on each other instead of the later one undoing the first.
  return operations.reduce<Fields>(
    (all, { operation = '', patch }) => ({
      ...all,
      ...changeByOperation({ ...fields, ...all }, operation, sentRecord(patch), ''),
    }),
    changes,
  )
}

/** Whether somebody has worked on a shot beyond what the script says. */
export function hasWork(shot: StoredRecord, store: Store): boolean {
  // Edited notes or a changed purpose don't count here; only takes, acting and references do, and
  // empty lists count as none.
  const { performance_intents: acting, references } = shot.fields as Partial<Shot>
  return store.children('take', shot).length > 0 || Boolean(acting?.length || references?.length)
}
