import { listIn, recordIn, textIn } from '../values/stored-values'
import type { CharacterParams, ItemParams, PlaceParams, ProjectParams, UniverseParams } from './entity-params'
import type { Character } from './entity-records'

type Described =
  | keyof (UniverseParams & CharacterParams & PlaceParams & ItemParams & ProjectParams)
  | keyof Pick<Character, 'name' | 'description' | 'voice_id' | 'kling_voice_id'>

/** How the Studio shows what people describe, whatever a client has stored there. */
export const describedFields: Record<Described, (stored: unknown) => unknown> = {
  name: (stored) => textIn(stored) ?? '',
  description: textIn,
  abilities: textIn,
  affiliation: textIn,
  age_range: textIn,
  ai_profile: recordIn,
  archetype: textIn,
  atmosphere: textIn,
  audience: textIn,
  canon_scope: textIn,
  canon_status: textIn,
  category: textIn,
  climate: textIn,
  current_phase: textIn,
  current_state: textIn,
  custom_category: textIn,
  custom_format: textIn,
  custom_place_type: textIn,
  custom_role: textIn,
  custom_setting_type: textIn,
  custom_status: textIn,
  era: textIn,
  fear: textIn,
  format: textIn,
  gender: textIn,
  genre: textIn,
  influences: listIn,
  kling_voice_id: textIn,
  material: textIn,
  motivation: textIn,
  narrative_structure: textIn,
  notable_features: textIn,
  occupation: textIn,
  openai_voice: textIn,
  origin: textIn,
  place_type: textIn,
  population: textIn,
  rarity: textIn,
  role: textIn,
  rules_summary: textIn,
  scale: textIn,
  setting_type: textIn,
  species: textIn,
  speech_style: textIn,
  status: textIn,
  target_length: textIn,
  temperament: textIn,
  themes: listIn,
  tone: textIn,
  traits: listIn,
  visual_identity: recordIn,
  voice_id: textIn,
}

/**
 * An entity with every description in a form that pages can show. Other clients store what they like, and one odd
 * value would stop each page that lists its record.
 */
export function readEntity<Entity extends object>(entity: Entity): Entity {
  const fields = Object.entries(entity).map(([field, stored]) => [
    field,
    Object.hasOwn(describedFields, field) ? describedFields[field as Described](stored) : stored,
  ])
  // Every page shows names.
  return { name: '', ...Object.fromEntries(fields) }
}
