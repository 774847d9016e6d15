/*
 * Holds a fixed list of film techniques, each with a definition, its effect and the settings it
 * asks of a shot. The entries are written as short positional rows and turned once, on loading,
 * into the objects that are exported. The settings have the shapes of a shot's own intents, so
 * they can be read in the same way as those.
 */
import type { CinematicTechnique } from '@/frontend/lib/films/shots/shot-details'
import type { Choice, FramingKey, MovementPath, ShotIntents } from '@/frontend/lib/films/shots/shot-intents'

/** A technique with what it asks of a shot. One that relates several shots asks nothing of a single one. */
export interface Technique extends CinematicTechnique {
  /**
   * Present even for a technique that asks nothing, as an empty object, so readers needn't check
   * for undefined.
   */
  direction: TechniqueDirection
  /** It is aimed at somebody or something in the shot. */
  isAimed: boolean
}

/**
 * A technique fills in only what it is about. An absent part means that it has no wish there, not
 * that the shot should lose what it has.
 */
export interface TechniqueDirection {
  /**
   * A bare key, unlike the parts below, which are objects.
   */
  framing?: FramingKey
  /**
   * Just the angle, not the whole camera intent. A tilt is given as a roll beside the key: the
   * Dutch angle is eye_level with 12 degrees, which shotPrompt words as "eye level, dutch angle"
   * once it is in a shot's camera intent.
   */
  angle?: NonNullable<ShotIntents['camera_intent']>['angle']
  /**
   * In a prompt, 85 millimetres with a shallow depth becomes "85 mm, shallow focus".
   */
  lens?: ShotIntents['lens_intent']
  /**
   * Prompts name speed before path and behaviour last, so a slow push reads "slow dolly in,
   * smooth". They do so for clips only; a frame's prompt leaves movement out.
   */
  movement?: ShotIntents['movement_intent']
  /**
   * The prompt uses the key of the balance as it stands, but for depth_layering it says "layered
   * in depth" whatever the key is.
   */
  composition?: ShotIntents['composition_intent']
  /**
   * Quality and contrast are worded separately: hard and high become "hard light, high contrast",
   * while a silhouette gives a contrast alone.
   */
  lighting?: ShotIntents['lighting_intent']
}

/**
 * The order has to agree with the destructuring in `techniques`. The first five are all strings,
 * so the type checker wouldn't notice two that were swapped.
 */
type Row = [
  slug: string,
  name: string,
  kind: string,
  definition: string,
  effect: string,
  direction?: TechniqueDirection,
]

/**
 * Matched by exact slug. A slug that is renamed in the rows but not here raises no error; its
 * technique just stops being aimed.
 */
const aimed = new Set(['short_siding', 'dolly_zoom', 'rack_focus', 'tracking_follow', 'slow_push'])

/**
 * Returns a whole direction, which a row can spread to add more, as the crane reveal does with its
 * framing. A path with the key 'custom' needs a custom_label, since that label is the only wording
 * a prompt has for it.
 */
const moving = (
  path: Choice<MovementPath>,
  speed: 'slow' | 'moderate' | 'fast',
  behavior: 'locked' | 'organic' | 'smooth' | 'kinetic',
): TechniqueDirection => ({ movement: { path, speed: { key: speed }, behavior: { key: behavior } } })

/**
 * The exported list keeps this order. Leaving out the last element is meaningful: it marks a
 * technique between shots, as the editing rows do.
 */
const rows: Row[] = [
  [
    'slow_push',
    'Slow push',
    'camera_movement',
    'The camera moves almost unnoticed towards its subject.',
    'Tension grows and a thought gains weight.',
    moving({ key: 'dolly_in' }, 'slow', 'smooth'),
  ],
  [
    'pull_back',
    'Pull back',
    'camera_movement',
    'The camera withdraws and shows more and more of the surroundings.',
    'A figure grows small or lonely, or the truth of a place comes out.',
    moving({ key: 'dolly_out' }, 'slow', 'smooth'),
  ],
  [
    'dolly_zoom',
    'Dolly zoom',
    'camera_movement',
    'The camera moves in while the lens zooms out, so that the background stretches behind a steady subject.',
    'The ground seems to give way: a shock or a sudden insight.',
    moving({ key: 'custom', custom_label: 'Dolly in while zooming out' }, 'moderate', 'smooth'),
  ],
  [
    'tracking_follow',
    'Tracking follow',
    'camera_movement',
    'The camera keeps pace with a moving subject.',
    'The audience goes along and shares the subject’s aim.',
    moving({ key: 'tracking' }, 'moderate', 'smooth'),
  ],
  [
    'arc_shot',
    'Arc shot',
    'camera_movement',
    'The camera circles its subject.',
    'A moment is lifted out of time, or somebody is surrounded.',
    moving({ key: 'orbit_left' }, 'moderate', 'smooth'),
  ],
  [
    'crane_reveal',
    'Crane reveal',
    'camera_movement',
    'The camera rises over an obstacle and opens the view.',
    'The scale of a place is understood at once.',
    { ...moving({ key: 'crane_up' }, 'slow', 'smooth'), framing: 'wide' },
  ],
  [
    'whip_pan',
    'Whip pan',
    'camera_movement',
    'The camera is thrown from one point to the next, with everything between blurred.',
    'Two things belong together, and quickly.',
    moving({ key: 'custom', custom_label: 'Whip pan' }, 'fast', 'kinetic'),
  ],
  [
    'handheld_urgency',
    'Handheld urgency',
    'camera_movement',
    'The camera is carried and breathes with its operator.',
    'The event feels witnessed and unsafe.',
    moving({ key: 'handheld' }, 'moderate', 'organic'),
  ],
  [
    'locked_frame',
    'Locked frame',
    'camera_movement',
    'The camera doesn’t move at all.',
    'The eye searches the picture, and small motions count.',
    moving({ key: 'static' }, 'slow', 'locked'),
  ],
  [
    'low_angle',
    'Low angle',
    'camera_angle',
    'The camera looks up at its subject.',
    'The subject gains power or menace.',
    { angle: { key: 'low' } },
  ],
  [
    'high_angle',
    'High angle',
    'camera_angle',
    'The camera looks down on its subject.',
    'The subject looks small or exposed.',
    { angle: { key: 'high' } },
  ],
  [
    'birds_eye_view',
    'Bird’s-eye view',
    'camera_angle',
    'The camera looks straight down.',
    'People become figures on a map.',
    { angle: { key: 'overhead' } },
  ],
  [
    'dutch_angle',
    'Dutch angle',
    'camera_angle',
    'The horizon is tilted.',
    'Something is out of balance.',
    { angle: { key: 'eye_level', roll_degrees: 12 } },
  ],
  [
    'rack_focus',
    'Rack focus',
    'focus',
    'Sharpness moves from one thing to another within the shot.',
    'Attention is handed over without a cut.',
    { lens: { depth_intent: { key: 'selective' }, notes: 'Shift the focus during the shot.' } },
  ],
  [
    'deep_focus',
    'Deep focus',
    'focus',
    'Foreground and background are equally sharp.',
    'Several actions can be read at once.',
    {
      lens: { focal_length_mm: 24, depth_intent: { key: 'deep' } },
      composition: { depth_layering: { key: 'deep' } },
    },
  ],
  [
    'isolating_close_up',
    'Isolating close-up',
    'framing',
    'A face fills the picture and everything else is blurred.',
    'Only this feeling counts now.',
    { framing: 'close_up', lens: { focal_length_mm: 85, depth_intent: { key: 'shallow' } } },
  ],
  [
    'short_siding',
    'Short siding',
    'composition',
    'The subject looks out of the picture on its near side and has the empty space behind.',
    'Unease: something may come from behind.',
    { composition: { balance: { key: 'asymmetric' } } },
  ],
  [
    'centred_symmetry',
    'Centred symmetry',
    'composition',
    'Both halves of the picture mirror each other around the subject.',
    'Order, ceremony or control.',
    { composition: { balance: { key: 'balanced' } } },
  ],
  [
    'silhouette',
    'Silhouette',
    'lighting',
    'The subject stands dark before a bright ground.',
    'A figure becomes a sign, and its face a secret.',
    { lighting: { contrast: { key: 'silhouette' } } },
  ],
  [
    'low_key_light',
    'Low-key light',
    'lighting',
    'One hard light leaves most of the picture in shadow.',
    'Danger and secrecy.',
    { lighting: { key_quality: { key: 'hard' }, contrast: { key: 'high' } } },
  ],
  [
    'high_key_light',
    'High-key light',
    'lighting',
    'Soft light from everywhere leaves hardly a shadow.',
    'Openness, lightness, or a too perfect world.',
    { lighting: { key_quality: { key: 'soft' }, contrast: { key: 'low' } } },
  ],
  [
    'match_cut',
    'Match cut',
    'editing',
    'Two shots are joined where their shapes or motions agree.',
    'Distant things turn out to be one.',
  ],
  [
    'shot_reverse_shot',
    'Shot and reverse shot',
    'editing',
    'The view changes between two people who face each other.',
    'A dialogue is followed from both sides.',
  ],
  [
    'cross_cutting',
    'Cross-cutting',
    'editing',
    'The film goes back and forth between actions at different places.',
    'They happen at the same time and will meet.',
  ],
  [
    'split_edit',
    'Split edit',
    'editing',
    'The sound of the next shot begins before its picture, or the last one’s goes on.',
    'The cut is felt less, and curiosity more.',
  ],
]

/**
 * The layer depends on whether a row has a direction, not on its kind: short siding is of the kind
 * 'composition' but gets the layer 'direct', while a match cut, which has no direction, gets
 * 'composition'.
 */
export const techniques: readonly Technique[] = rows.map(
  ([slug, name, kind, definition, statement, direction]) => ({
    slug,
    version: 1,
    name,
    kind,
    definition,
    applicable_layers: [direction ? 'direct' : 'composition'],
    common_effects: [{ statement }],
    direction: direction ?? {},
    isAimed: aimed.has(slug),
  }),
)
