import type { Fields } from '@/cloud/records/store'
import { acceptedFields } from '@/cloud/requests/sent-fields'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { ShotGenerationPreferences } from '@/frontend/lib/films/shots/shot-generation'

const choice = { key: 'custom', custom_label: '' } as const

/** What a Shot may hold. Prompts, clips and sheets are made from all of it, and would fail over a value of another type. */
export const shotExamples: Partial<Shot & ShotGenerationPreferences> = {
  start_state: '',
  end_state: '',
  action_timing: '',
  positive_locks: '',
  references: [],
  objectives: [{ id: '', statement: '', strength: 'present', priority: 1 }],
  performance_intents: [{ entity_id: '', action_note: '', emotion_note: '' }],

  purpose: { statement: '' },
  shot_size: '',
  shot_size_custom: '',
  camera_intent: { angle: { ...choice, roll_degrees: 0 } },
  lens_intent: { focal_length_mm: 50, depth_intent: choice, notes: '' },
  movement_intent: { path: choice, speed: { key: 'slow' }, behavior: { key: 'smooth' } },
  composition_intent: { balance: { key: 'balanced' }, depth_layering: { key: 'deep' } },
  lighting_intent: { key_quality: { key: 'soft' }, contrast: { key: 'low' }, notes: '' },
  atmosphere_intent: { inherit_scene: true, notes: '' },
  temporal_intent: { kind: '', implementation_preference: '' },
  normalized_directing_fields: ['camera'],

  shot_type: '',
  lens: '',
  camera_mode: '',
  movement: '',
  movement_detail: '',
  lighting: '',

  generation_model: '',
  frame_generation_model: '',
  generation_resolution: '',
  frame_generation_image_size: '',
  generation_tier: 'standard',
  generation_audio_prompt: '',
  generation_audio_enabled: true,
  generation_input_mode: '',
}

/** The same fields, unless one of them can't be part of a Shot. */
export const acceptedOfShot = (fields: Fields): Fields => acceptedFields(fields, { examples: shotExamples })
