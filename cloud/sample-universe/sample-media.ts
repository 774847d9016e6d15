/*
 * Says which files belong to which record of the sample, and gathers from that the list of all
 * files to store. `mediaFields` in sample-world.ts looks a record up in `mediaOf` by its word and
 * turns the names into addresses. The marks, boards and clips use the same file names, so renaming
 * a file means changing it in every list here, in the storyboards and in the measures.
 */
import { lostRoom } from './lost-room'

/** Which of the files beside this one show what. The first picture is the cover, over which the first clip plays. */
interface ShownMedia {
  /**
   * The first becomes the profile image, and all of them, the first included, fill the gallery.
   */
  pictures: string[]
  /** What of the cover stays visible when it is cropped, in percent. */
  focalPoint?: { x: number; y: number }
  /**
   * Has to be among `pictures` as well, because `named` doesn't collect it from here. It also goes
   * before the cover as the picture that stands in for a model, as with Tove's coat.
   */
  reference?: string
  /**
   * The first becomes the profile video; all go into the gallery of videos.
   */
  clips?: string[]
  /**
   * These only fill a gallery. No sound is singled out as the first picture and clip are.
   */
  sounds?: string[]
  /** Models and splats. */
  shapes?: string[]
}

/**
 * No file of this name is read from the disk: `storeSampleFile` knows it by its name and has
 * `lampBell` compute the content. The test of the measures leaves it out for the same reason.
 */
export const lampBellFile = 'lamp-bell.wav'

/** Milo without the street around him, for a panel that he steps out of. */
export const cutOut = 'comic-milo-steps-out.webp'

/**
 * The keys are the words by which the sample calls its records, and the last five are scene
 * titles, spelled as in screenplay.ts. `mediaFields` takes an unknown word for a record without
 * media, so a misspelt key raises no error but leaves the galleries empty. A file may stand under
 * several keys, as `lantern-row.webp` does under `universe` and `row`.
 */
export const mediaOf: Record<string, ShownMedia> = {
  universe: {
    pictures: ['lantern-row.webp', 'last-sun.webp'],
    focalPoint: { x: 50, y: 55 },
    clips: ['row-at-dusk.mp4'],
    sounds: [lampBellFile],
  },

  tove: {
    pictures: ['tove-on-the-row.webp', 'tove-close.webp', 'tove-from-below.webp', 'tove-costume.webp'],
    focalPoint: { x: 50, y: 30 },
    reference: 'tove-costume.webp',
    clips: ['tove-listens.mp4', 'two-of-her.mp4'],
    sounds: ['tove-good-evening.mp3', 'tove-whose-coat.mp3'],
    shapes: ['tove-in-her-coat.glb'],
  },
  vesper: {
    pictures: ['vesper-at-night.webp', 'film-still.webp'],
    focalPoint: { x: 50, y: 30 },
    clips: ['two-of-her.mp4'],
    sounds: ['vesper-you-got-thin.mp3', 'vesper-happy.mp3'],
  },
  milo: {
    pictures: [
      'milo-on-the-bench.webp',
      'milo-watercolor.webp',
      'milo-pencil-study.webp',
      'milo-comic-cover.webp',
    ],
    focalPoint: { x: 50, y: 45 },
    sounds: ['milo-in-june.mp3'],
  },
  agnes: { pictures: ['agnes-at-the-office.webp'], focalPoint: { x: 50, y: 30 } },

  row: {
    pictures: ['the-row-from-the-roofs.webp', 'lantern-row.webp', 'last-sun.webp'],
    focalPoint: { x: 50, y: 20 },
    clips: ['row-at-dusk.mp4'],
    sounds: [lampBellFile],
    shapes: ['lantern-row.spz'],
  },
  rain: {
    pictures: ['long-rain.webp', 'under-lamp-forty-one.webp'],
    focalPoint: { x: 50, y: 55 },
  },
  violet: {
    pictures: ['the-violet-side.webp', 'film-still.webp'],
    focalPoint: { x: 50, y: 55 },
    shapes: [lostRoom.set],
  },

  lamp: {
    pictures: ['the-hundredth-lamp.webp', 'film-poster.webp'],
    focalPoint: { x: 50, y: 45 },
  },
  barrel: {
    pictures: ['coopers-barrel.webp'],
    focalPoint: { x: 50, y: 50 },
    shapes: ['coopers-barrel.glb'],
  },
  scarf: { pictures: ['mustard-scarf.webp', 'tove-close.webp'], focalPoint: { x: 50, y: 55 } },

  movie: {
    pictures: ['film-poster.webp', 'film-still.webp', 'the-last-match.webp'],
    focalPoint: { x: 50, y: 50 },
    clips: ['someone-waits.mp4', 'two-of-her.mp4'],
  },
  book: { pictures: ['book-cover.webp'], focalPoint: { x: 50, y: 50 } },
  comic: {
    pictures: [
      'milo-comic-cover.webp',
      'comic-march.webp',
      'comic-june.webp',
      'comic-october.webp',
      'comic-november.webp',
      'comic-first-snow.webp',
      'comic-december.webp',
      cutOut,
    ],
    focalPoint: { x: 60, y: 50 },
  },

  'Ninety-nine': {
    pictures: ['tove-from-below.webp', 'tove-turns-home.webp', 'board-wrong-shadow.webp'],
    clips: ['follow-the-lamplighter.mp4', 'row-at-dusk.mp4', 'the-wrong-shadow.mp4'],
  },
  'One too many': {
    pictures: ['board-something-is-off.webp', 'milo-draws.webp'],
    clips: ['someone-waits.mp4', 'the-sketchbook.mp4'],
  },
  'The woman in my coat': { pictures: ['film-still.webp'], clips: ['two-of-her.mp4'] },
  'Under lamp forty-one': { pictures: ['under-lamp-forty-one.webp'] },
  'The last match': { pictures: ['the-last-match.webp'], clips: ['the-last-match.mp4'] },
}

/** What is still in the inbox, waiting for a place. */
const unfiled = 'test-dolly-in.mp4'

/** The film's clips, in the order of the first assembly. */
export const clips = ['row-at-dusk.mp4', 'follow-the-lamplighter.mp4', 'two-of-her.mp4', 'someone-waits.mp4']

/**
 * Optional lists default to empty ones, since `flat` would otherwise leave an undefined among the
 * names.
 */
const named = Object.values(mediaOf).flatMap(({ pictures, clips = [], sounds = [], shapes = [] }) =>
  [pictures, clips, sounds, shapes].flat(),
)

/**
 * The set drops repeats, so `two-of-her.mp4`, which several records and the film share, is listed
 * once. The room's views and the unfiled clip are added by hand, as no record names them. Every
 * name but the bell's needs a file in `media` and an entry in measures.json, or the test beside
 * this fails.
 */
export const sampleFiles = [...new Set([...named, ...lostRoom.views, ...clips, unfiled])]

/** How some of the files are filed already. */
export const marks: { name: string; changes: object; tags?: string[] }[] = [
  {
    name: 'tove-on-the-row.webp',
    changes: { favorite: true, status: 'approved', role: 'final' },
    tags: ['dusk', 'tove'],
  },
  {
    name: 'tove-costume.webp',
    changes: { status: 'approved', role: 'reference' },
    tags: ['costume', 'tove'],
  },
  {
    name: 'the-violet-side.webp',
    changes: { favorite: true, status: 'selected' },
    tags: ['violet side', 'after the rain'],
  },
  {
    name: 'long-rain.webp',
    changes: { notes: 'The light is right. Still one lamp too few.' },
    tags: ['rainy', 'memory'],
  },
  { name: 'board-wrong-shadow.webp', changes: { role: 'storyboard' }, tags: ['shadows'] },
  { name: 'last-sun.webp', changes: {}, tags: ['sunset'] },
]

/**
 * A collection of files that may come from many records.
 */
interface Board {
  name: string
  description: string
  /** Belongs to no universe. */
  isGeneral?: boolean
  /**
   * File names, each of which also occurs in `mediaOf` and so gets stored.
   */
  media: string[]
}

/**
 * One board belongs to the universe and one is general, so both kinds are there to see.
 */
export const boards: Board[] = [
  {
    name: 'One street, six moods',
    description: 'How far can the Row change and still be the Row?',
    media: [
      'the-violet-side.webp',
      'long-rain.webp',
      'the-hundredth-lamp.webp',
      'the-row-from-the-roofs.webp',
      'last-sun.webp',
      'lantern-row.webp',
    ],
  },
  {
    name: 'Camera moves to steal',
    description: 'For any film.',
    isGeneral: true,
    media: ['follow-the-lamplighter.mp4', 'row-at-dusk.mp4', 'the-last-match.mp4'],
  },
]
