/*
 * Holds the ready-made video prompts as one ordered list and finds the structured prompt of a
 * preset by its id. Three entries come from the shot patterns; the others are built here by
 * clipPreset, one for each kind of record plus a general one. Their texts speak of "the selected
 * item" or "the current beat" rather than of a certain record, so they fit whichever one is
 * chosen. Fields of a prompt must agree: the universe montage has four glimpses at one every two
 * seconds, about eight seconds in all, so a fifth glimpse would lengthen the clip to ten.
 */
import { clipPreset, shotWith, type VideoPreset } from './preset-rows'
import { actionMontage, dialogueSettle, establishingGeo } from './shot-patterns'

/** In the order in which lists show them. */
export const VIDEO_PROMPT_PRESETS: readonly VideoPreset[] = [
  dialogueSettle,
  actionMontage,
  establishingGeo,
  clipPreset({
    id: 'preset-vid-character-performance',
    title: 'Character Performance Beat',
    category: 'Acting',
    entityType: 'character',
    prompt: {
      scene:
        'The selected character takes something in, and it changes them. The face begins in one feeling and ends in another; the turn happens in the eyes, in the middle of the shot, before anything else moves',
      movement: 'Slow dolly in',
      secondaryMovement: 'Breath in the shoulders, a swallow, a strand of hair in the draft',
      pacing: 'Patient, with a still second after the turn',
      colorGrading: 'Warm-skin, cool-room',
      effects: 'Film grain, Bokeh',
      framing: 'Head and shoulders, looking room on the side of the gaze',
      camera: shotWith('Eye-level', '85mm', 'Medium close-up', 'f/2.0', '400', 'sharp on the nearer eye'),
      audioNotes: 'Breath, cloth and quiet room tone. No spoken words.',
    },
  }),
  clipPreset({
    id: 'preset-vid-place-establishing-move',
    title: 'Place Establishing Move',
    category: 'Environment',
    entityType: 'place',
    prompt: {
      scene:
        'The selected place opens up. From behind something close, the view widens to show the way in, the heart of the place and the land it lies in. Its layout stays exactly the same throughout',
      movement: 'Crane up',
      secondaryMovement: 'Smoke, leaves, water or flags in one steady wind',
      pacing: 'Slow and even, coming to rest on the widest view',
      colorGrading: 'Natural, slightly warm',
      effects: 'Light haze that grows with the distance',
      framing: 'Something close at the edge of the frame at first, the landmark on a third at the end',
      camera: shotWith('Eye-level', '24mm', 'Wide shot', 'f/5.6', '200', 'deep focus'),
      audioNotes: 'Open air, and two or three sounds that could only be heard here. No spoken words.',
    },
  }),
  clipPreset({
    id: 'preset-vid-item-product-motion',
    title: 'Item Product Motion',
    category: 'Prop',
    entityType: 'item',
    prompt: {
      scene:
        'The selected item rests on a plain surface while the view travels around it and shows what it is made of. Design, proportions, markings and size stay exactly as they are; the item itself doesn’t move, bend or change',
      movement: 'Orbit around subject',
      secondaryMovement: 'A highlight glides along the edges as the angle changes',
      pacing: 'Smooth, one slow quarter turn without a stop',
      colorGrading: 'Clean, neutral',
      effects: 'Controlled reflections, Dust particles',
      framing: 'The whole item at first, its finest detail at the end, always centered',
      camera: shotWith('Eye-level', '85mm', 'Close-up', 'f/5.6', '100', 'sharp on the item’s front edge'),
      audioNotes: 'A soft, low tone and the faint sound of the material. No spoken words.',
    },
  }),
  clipPreset({
    id: 'preset-vid-scene-coverage',
    title: 'Scene Coverage Shot',
    category: 'Scene',
    entityType: 'scene',
    prompt: {
      scene:
        'The current beat of the scene, played through in one continuous shot. The characters enter the beat wanting something and leave it knowing whether they get it. Faces, wardrobe, props and set continue from the shots before',
      movement: 'Steadicam follow',
      secondaryMovement: 'People in the background go on with their own business',
      pacing: 'The natural rhythm of the scene',
      colorGrading: 'Scene-matched',
      effects: 'Film grain',
      framing: 'Everybody who matters to the beat in the frame, on the same side of the line as before',
      camera: shotWith(
        'Eye-level',
        '35mm',
        'Medium shot',
        'f/2.8',
        '400',
        'sharp on whoever drives the beat',
      ),
      audioNotes: 'Production sound: the given dialogue if there is any, steps, props and the room itself',
    },
  }),
  clipPreset({
    id: 'preset-vid-storyboard-board-to-motion',
    title: 'Storyboard Board To Motion',
    category: 'Storyboard',
    entityType: 'storyboard',
    prompt: {
      scene:
        'Turn the attached production board into one finished sequence. The large hero frame sets the look: cast, costumes, place, light and color. The numbered panels below it are the shots, played in their order, each once. Arrows are directions for people and camera. The board itself, its paper, frames, pencil lines, arrows, numbers and notes never appear on screen',
      movement: 'Arrow-led, otherwise calm and steady',
      secondaryMovement: 'Cloth, hair and surroundings move as the action of each panel would move them',
      pacing: 'Even weight for every panel, a little longer on the last',
      colorGrading: 'Hero-frame',
      effects: 'Those that the hero frame shows, and no others',
      framing: 'Shot size and screen direction of each panel as drawn, filling the whole picture',
      transitions: 'Hard cuts between the panels, on movement where two panels share one',
      shotDuration: '8 to 15 seconds in all, unless the board gives other times',
      camera: shotWith(
        'Eye-level',
        '35mm',
        'Medium shot',
        'f/4.0',
        '200',
        'sharp on the subject of each panel',
      ),
      audioNotes: 'Sound of each panel’s action and place, carried across the cuts. No spoken words.',
    },
  }),
  clipPreset({
    id: 'preset-vid-movie-trailer-beat',
    title: 'Movie Trailer Beat',
    category: 'Movie',
    entityType: 'movie',
    prompt: {
      scene:
        'One beat of the film’s trailer: a promise and a threat. A person we want to follow sees, for the first time, how large the thing is that stands against them. It ends an instant before the answer',
      movement: 'Pull back reveal',
      secondaryMovement: 'The air changes first: dust lifts, lights flicker, birds go up',
      pacing: 'Slow build to a sudden stop',
      colorGrading: 'High-contrast, single-accent',
      effects: 'Atmospheric haze, Lens flare',
      framing: 'Close on the face at first, then small against what it sees',
      camera: shotWith(
        'Eye-level',
        '35mm',
        'Medium shot',
        'f/2.8',
        '400',
        'from the face to what stands behind it',
      ),
      audioNotes: 'One low note that swells, a heartbeat of silence, one hit. No spoken words.',
    },
  }),
  clipPreset({
    id: 'preset-vid-book-mood-beat',
    title: 'Book Mood Beat',
    category: 'Book',
    entityType: 'book',
    prompt: {
      scene:
        'What the book feels like between two chapters. A place from its pages shortly after somebody has left: the chair still turned, the lamp still on. Nothing happens, and one small thing moves',
      movement: 'Static locked-off',
      secondaryMovement: 'A page, a curtain or a thread of steam stirs by itself',
      pacing: 'Slow, like reading aloud',
      colorGrading: 'Soft, faded, warm',
      effects: 'Dust particles, Film grain',
      framing: 'Plenty of quiet space, the telling object on a third',
      camera: shotWith(
        'Eye-level',
        '35mm',
        'Medium shot',
        'f/2.8',
        '400',
        'sharp on the object that was left',
      ),
      audioNotes: 'A quiet room, weather outside, one sparse piano phrase. No spoken words.',
    },
  }),
  clipPreset({
    id: 'preset-vid-universe-tone-montage',
    title: 'Universe Tone Montage',
    category: 'Universe',
    entityType: 'universe',
    prompt: {
      scene:
        'Four glimpses of one world: where its people live, what they do with their hands, what they fear, and what they look up to. No hero and no plot, only the feeling of being there. Materials, signs, clothing and light plainly belong together',
      movement: 'Tracking shot',
      secondaryMovement: 'Crowds, weather, fire and water, all in one tempo',
      pacing: 'Calm, one glimpse every two seconds, the movement going on across the cuts',
      colorGrading: 'Shared, world-defining',
      effects: 'Atmospheric haze, Film grain',
      framing: 'Wide and layered, with a person or a door for scale in each',
      camera: shotWith('Eye-level', '35mm', 'Wide shot', 'f/4.0', '400', 'deep focus'),
      audioNotes: 'The four places flow into one soundscape over a long, low chord. No spoken words.',
    },
  }),
  clipPreset({
    id: 'preset-vid-general-cinematic-motion',
    title: 'General Cinematic Motion',
    category: 'General',
    entityType: 'general',
    prompt: {
      scene:
        'Bring what the current prompt describes to life in one believable shot. The subject keeps its face, shape and number of limbs from the first frame to the last; nothing melts, doubles or turns into something else. No text, captions or logos appear',
      movement: 'Slow dolly in',
      secondaryMovement: 'Wind, cloth and light move the way the surroundings would make them',
      pacing: 'Natural',
      colorGrading: 'Balanced, filmic',
      effects: 'Motion blur, Film grain',
      framing: 'The subject clearly readable, with room in the direction of its movement',
      camera: shotWith('Eye-level', '50mm', 'Medium shot', 'f/2.8', '400', 'sharp on the subject'),
      audioNotes: 'The sounds that the action and the place would make',
    },
  }),
]

/**
 * Built once at load from the finished list, so a preset added above can be found by its id
 * without further work. It has to stay below the list, because reading a const before its
 * declaration has run throws. Ids must be unique: with two equal ones the list would show both
 * presets, but the map would keep just the later prompt. An id that isn't in the list gives
 * undefined, which callers have to handle. The map holds the same prompt objects as the list, so
 * changing a result in place would alter that preset for everybody until the module is loaded
 * again.
 */
const prompts = new Map(VIDEO_PROMPT_PRESETS.map((preset) => [preset.id, preset.structuredVideoPrompt]))

/** The preset itself: copy what is to be changed. */
export const getVideoPresetPrompt = (id: string) => prompts.get(id)
