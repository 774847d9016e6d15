/*
 * Turns a named change of a shot, with its patch, into the fields to be stored. A patch first goes
 * through normalisedPatch, which checks it by the operation's entry in the table and drops what
 * that doesn't name; the result then goes to changeByOperation. The changes rely on that check and
 * don't look at the types again. Nothing is written here: the given shot stays as it is and new
 * values are returned.
 */
import { Refusal } from '@/cloud/records/refusal'
import type { Fields } from '@/cloud/records/store'
import type { DirectingFamily, ShotObjective } from '@/frontend/lib/films/shots/shot-intents'
import { isRecord } from '@/frontend/lib/values/json-record'

interface Operation {
  /** The members of its patch, each with what it may be. Others are left out. */
  takes: Record<string, (value: unknown) => boolean>
  /** The fields of the shot that it changes. */
  change(shot: Fields, patch: Fields, actionId: string): Fields
}

const isText = (value: unknown) => typeof value === 'string' && value.trim() !== ''
const isTextOrNothing = (value: unknown) => value === undefined || value === null || typeof value === 'string'
const isRecordOrNull = (value: unknown) => value === null || isRecord(value)
/**
 * A member with this check has to be sent: null is accepted, undefined isn't.
 */
const isKeyOrNull = (value: unknown) => value === null || isText(value)

/** What can be changed of a shot's direction, and how. */
const operations: Record<string, Operation> = {
  'shot.set_purpose': {
    takes: { statement: isText, recognized_key: isTextOrNothing },
    change: (_shot, { statement, recognized_key = null }) => ({ purpose: { statement, recognized_key } }),
  },
  'shot.add_objective': {
    takes: {
      statement: isText,
      strength: isText,
      recognized_key: isTextOrNothing,
      target_type: isTextOrNothing,
      target_id: isTextOrNothing,
    },
    change(shot, patch, id) {
      const others = shot.objectives as ShotObjective[]
      // One above the highest so far: after 1 and 3 comes 4, and the 0 gives the first objective a
      // 1. A normalised patch can't overwrite id or priority, as neither is among the members
      // taken.
      const priority = Math.max(0, ...others.map((objective) => objective.priority)) + 1
      return { objectives: [...others, { id, priority, ...patch }] }
    },
  },
  'shot.remove_objective': {
    takes: { objective_id: isText },
    // An id that isn't in the list leaves the objectives as they are and isn't refused.
    change: (shot, patch) => ({
      objectives: (shot.objectives as ShotObjective[]).filter(({ id }) => id !== patch.objective_id),
    }),
  },
  'shot.set_framing_scale': {
    takes: { key: isKeyOrNull, custom_label: isTextOrNothing },
    // The older text would show again where no framing is set.
    change: (_shot, { key, custom_label }) => ({
      shot_size: key ?? '',
      shot_size_custom: custom_label ?? '',
      shot_type: '',
    }),
  },
  'shot.set_camera_angle': {
    takes: { angle: isRecordOrNull },
    // Other members of the camera intent stay, whereas the operations made by intent() replace
    // their whole field.
    change: (shot, { angle }) => ({
      camera_intent: { ...(shot.camera_intent as Fields), angle },
      ...inForce(shot, 'camera'),
    }),
  },
  'shot.set_lens_intent': intent('lens'),
  'shot.set_movement': intent('movement'),
  'shot.set_composition_intent': intent('composition'),
  'shot.set_lighting_intent': intent('lighting'),
  'shot.set_atmosphere': {
    takes: { intent: isRecordOrNull },
    change: (_shot, patch) => ({ atmosphere_intent: patch.intent }),
  },
  'shot.set_performance_intents': {
    takes: { intents: (value) => Array.isArray(value) && value.every(isRecord) },
    change: (_shot, patch) => ({ performance_intents: patch.intents }),
  },
}

function intent(family: DirectingFamily): Operation {
  return {
    takes: { intent: isRecordOrNull },
    change: (shot, patch) => ({ [`${family}_intent`]: patch.intent, ...inForce(shot, family) }),
  }
}

/** From now on the intent holds, and no longer what was written in words before. */
function inForce(shot: Fields, family: DirectingFamily): Fields {
  const families = shot.normalized_directing_fields as DirectingFamily[]
  // The Set keeps a family from being listed twice when it is changed again.
  return { normalized_directing_fields: [...new Set([...families, family])] }
}

/** What an operation understands of a patch. */
export function normalisedPatch(operation: string, patch: unknown): Fields {
  const { takes } = operationNamed(operation)
  const sent = isRecord(patch) ? patch : {}
  // A missing member reaches its check as undefined, so the checks themselves decide what is
  // optional.
  if (Object.entries(takes).some(([name, isValid]) => !isValid(sent[name]))) {
    throw new Refusal(422, 'This change of the Shot is incomplete.')
  }
  // A member that wasn't sent stays out instead of becoming undefined, while a null that was sent
  // is kept.
  return Object.fromEntries(Object.keys(takes).flatMap((name) => (name in sent ? [[name, sent[name]]] : [])))
}

/**
 * The shot has to include what earlier actions of the same set changed. Otherwise a second added
 * objective would drop the first and get the same priority.
 */
export function changeByOperation(shot: Fields, operation: string, patch: Fields, actionId: string): Fields {
  return operationNamed(operation).change(shot, patch, actionId)
}

function operationNamed(name: string): Operation {
  // Own entries count, and inherited ones don't: a name such as toString would otherwise be taken
  // for an operation.
  const operation = Object.hasOwn(operations, name) ? operations[name] : undefined
  if (!operation) throw new Refusal(422, 'Shots can’t be changed in this way.')
  return operation
}
