/*
 * Defines three ready-made directions for a clip, for speech, for action and for showing a place,
 * together with the buttons that offer them. Each clip goes through clipPreset, which marks it as
 * video and stores the prompt as structuredVideoPrompt. A clip fills just the fields that its
 * pattern calls for: the location map belongs to the place alone, the physics to the action alone.
 * The buttons carry no prompt text, only the id read from the clip, so an id is changed in one
 * spot. The clips must stand before the button list, which reads them as the module loads.
 */
import { text } from '@/frontend/lib/language/text'
import { clipPreset, shotWith } from './preset-rows'

/**
 * Time plan and format line have to agree: half a second of wide view, one second of moving in,
 * then a held frame from 1.5s on. The last step names no end time, so the plan fits clips of
 * different lengths. Lines inside the backticks start at the left margin because indentation would
 * become part of the prompt.
 */
export const dialogueSettle = clipPreset({
  id: 'preset-vid-voskar-dialogue-settle',
  title: 'Dialogue SETTLE',
  chipLabel: 'SETTLE',
  category: 'Voskar',
  entityType: 'storyboard',
  prompt: {
    scene:
      'One beat of dialogue. A brief wide view tells where the two are, then the shot belongs to the face of whoever speaks. What is held back matters as much as what is said',
    formatMode:
      'Dialogue settle: half a second of locating wide, then one close-up that is reached once and held to the end. No further cuts',
    firstFrame:
      'Wide enough to show both speakers, the distance between them and the way out of the room, in the light of the scene',
    actionTiming: `0.0–0.5s: locating wide, nobody speaks
0.5–1.5s: move into the medium close-up of the speaker, who takes a breath
1.5s to the end: hold the frame; the line is spoken, then a beat of silence in which it lands`,
    acting:
      'Small and true: the thought arrives in the eyes before the mouth moves. Lips move only to the given dialogue and close when it is over. The listener listens, blinks and doesn’t nod along',
    cameraMode: 'settle',
    movement: 'Slow dolly in',
    secondaryMovement: 'Breathing, a shift of weight, a little life far in the background',
    pacing: 'Unhurried, with room after the line',
    lighting: 'Soft key from the window side, the far half of the face a stop darker',
    positiveLocks:
      'Faces, hair and wardrobe stay as in the first frame. Screen direction and eyelines hold: whoever looks left goes on looking left. Same lens and same light from start to end',
    camera: shotWith('Eye-level', '50mm', 'Medium close-up', 'f/2.8', '400', 'sharp on the speaker’s eyes'),
    audioNotes: 'The given dialogue close and dry, quiet room tone beneath it, no music',
  },
})

/**
 * The beats last 1.5, 1.5 and 2 seconds, 5 in all; the last also has to hold the half second after
 * the impact. Each begins at the time when the one before ends, so moving a cut means editing two
 * lines. CUT TO stands before the second and third beat, which gives the two cuts that join three
 * shots. The locks let damage add up, so a later beat can't look cleaner than an earlier one.
 */
export const actionMontage = clipPreset({
  id: 'preset-vid-voskar-action-montage',
  title: 'Action Montage',
  chipLabel: 'Montage',
  category: 'Voskar',
  entityType: 'storyboard',
  prompt: {
    scene:
      'Three beats of one action: the decision, the effort and the impact. Each beat shows one thing only, and each begins in the middle of the movement that the last one ended with',
    formatMode: 'Action montage: three shots joined by hard cuts, each closer or lower than the one before',
    actionTiming: `0.0–1.5s: the start, weight thrown forward, the goal in view
CUT TO 1.5–3.0s: the hardest moment, close on hands, feet or face
CUT TO 3.0–5.0s: the impact, and half a second of what it has changed`,
    cameraMode: 'kinetic',
    movement: 'Handheld push',
    secondaryMovement: 'Cloth, hair and loose gear lag behind; dust, water or debris answers every contact',
    pacing: 'Fast, the camera a moment late, with a breath before the last impact',
    physics:
      'Bodies have weight: feet grip before they push, every blow travels through the whole figure, and whatever falls speeds up, lands hard and stays where it lies',
    positiveLocks:
      'The same people, costumes and props in all three beats. The action keeps its direction across the cuts. Damage, dirt and sweat only add up',
    camera: shotWith('Eye-level', '35mm', 'Medium shot', 'f/4.0', '400', 'sharp on the point of contact'),
    audioNotes:
      'Close, heavy effects on every contact, breath between them, low percussion. No spoken words.',
  },
})

/**
 * One unbroken shot has no cuts to time, so a location map takes the place of the time plan and
 * fixes where camera, layers and landmark lie. The first frame builds on it: the foreground object
 * starts by covering a third of the picture, then slides past and proves the depth. A 24mm lens at
 * f/5.6 suits the deep focus, without which the layers could not all be read.
 */
export const establishingGeo = clipPreset({
  id: 'preset-vid-voskar-establishing-geo',
  title: 'Establishing GEO',
  chipLabel: 'GEO',
  category: 'Voskar',
  entityType: 'storyboard',
  prompt: {
    scene:
      'The place introduces itself. One slow move opens its depth layer by layer, until anybody could draw its plan: the way in, the landmark, and the spot where the scene will happen',
    formatMode: 'Establishing geography: one unbroken shot, no cuts, no new subject once the move has begun',
    locationMap: `Camera: at the edge of the place, looking in, and it never crosses to the other side
Foreground: an object at arm’s length on the left that slides past and proves the depth
Middle ground: the open space where the scene will play; people come in from the right
Background: the landmark, a little off center, with the way out beside it`,
    firstFrame:
      'The foreground object covers a third of the frame. Behind it, the landmark can already be made out',
    cameraMode: 'settle',
    movement: 'Tracking shot',
    secondaryMovement: 'Air, water, smoke or foliage moves gently; a few far-off figures go about their day',
    pacing: 'Slow and even, the last second held still',
    lighting: 'Directional daylight that separates near, middle and far',
    positiveLocks:
      'Buildings, landmarks and horizon keep their place and size to each other. The light comes from one side throughout. Nothing appears or vanishes',
    camera: shotWith('Eye-level', '24mm', 'Wide shot', 'f/5.6', '200', 'deep focus through all layers'),
    audioNotes: 'The place’s own air and distance, one nearby sound that belongs to it. No spoken words.',
  },
})

/** Buttons that fill several fields of a clip's direction at once. */
export const SHOT_PATTERN_PRESETS = [
  {
    id: dialogueSettle.id,
    tooltip: text('Dialogue SETTLE — format mode and acting/timing tuned for talking heads.'),
    label: text('Dialogue'),
    description: text('Settle into a steady frame for speech.'),
  },
  {
    id: actionMontage.id,
    tooltip: text('Action montage — faster pacing and cut-friendly motion.'),
    label: text('Action montage'),
    description: text('Build energy with shorter visual beats.'),
  },
  {
    id: establishingGeo.id,
    tooltip: text('Establishing shot with a location map (where camera and subjects sit in space).'),
    label: text('Establishing'),
    description: text('Show the setting and where subjects are.'),
  },
]
