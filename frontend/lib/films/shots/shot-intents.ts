/** What a director wants of a shot, in terms that every model's prompt can be made from. */
export interface ShotIntents {
  purpose?: { statement: string; recognized_key?: ShotPurposeKey | null } | null
  objectives?: ShotObjective[]
  shot_size?: FramingKey | ''
  /** What "custom" means. */
  shot_size_custom?: string
  camera_intent?: {
    angle?:
      | (Choice<'eye_level' | 'low' | 'high' | 'overhead' | 'ground_level'> & { roll_degrees?: number })
      | null
  } | null
  lens_intent?: {
    v?: 1
    focal_length_mm?: number | null
    depth_intent?: Choice<'deep' | 'selective' | 'shallow'> | null
    notes?: string
  } | null
  movement_intent?: {
    v?: 1
    path?: Choice<MovementPath>
    speed?: { key: 'slow' | 'moderate' | 'fast' }
    behavior?: { key: 'locked' | 'organic' | 'smooth' | 'kinetic' }
  } | null
  composition_intent?: {
    v?: 1
    balance?: { key: 'balanced' | 'asymmetric' | 'radial' }
    depth_layering?: { key: 'deep' }
  } | null
  lighting_intent?: {
    v?: 1
    key_quality?: { key: 'soft' | 'hard' | 'mixed' | 'none' }
    contrast?: { key: 'low' | 'medium' | 'high' | 'silhouette' }
    notes?: string
  } | null
  atmosphere_intent?: { v?: 1; inherit_scene?: boolean; notes?: string } | null
  temporal_intent?: { kind?: string; implementation_preference?: string } | null
  /** The intents in force. For the others, the texts below hold. */
  normalized_directing_fields?: DirectingFamily[]

  shot_type?: string
  lens?: string
  camera_mode?: string
  movement?: string
  movement_detail?: string
  lighting?: string
}

export type DirectingFamily = 'camera' | 'lens' | 'composition' | 'lighting' | 'movement' | 'temporal'

export type ShotPurposeKey = 'establishing' | 'reveal' | 'reaction' | 'insert'

export type FramingKey =
  | 'extreme_close_up'
  | 'close_up'
  | 'medium_close_up'
  | 'medium'
  | 'full'
  | 'wide'
  | 'custom'

export type MovementPath =
  | 'dolly_in'
  | 'dolly_out'
  | 'zoom_in'
  | 'zoom_out'
  | 'pan_left'
  | 'tilt_up'
  | 'crane_up'
  | 'orbit_left'
  | 'tracking'
  | 'handheld'
  | 'steadicam'
  | 'static'

/** One of the known keys, or "custom" with the person's own words. */
export interface Choice<Key extends string> {
  key: Key | 'custom'
  custom_label?: string
}

/** What the audience should feel or learn. */
export interface ShotObjective {
  id: string
  statement: string
  strength: 'subtle' | 'present' | 'strong'
  /** Lower comes first. */
  priority: number
  recognized_key?: string | null
  target_type?: string | null
  target_id?: string | null
}
