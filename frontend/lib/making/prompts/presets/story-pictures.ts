/*
 * Holds the picture prompts for stories and their parts, from a single scene to a whole universe,
 * plus a still for general use. Each is data that picturePreset, as the module loads, marks as an
 * image and stores under structuredPrompt. Look, light and camera are set in each, while
 * characters and items are left out where no fixed subject fits. The entity type decides where a
 * preset is offered, since offeredTemplates matches on it.
 */
import { object, person, picturePreset, shotWith } from './preset-rows'

/**
 * Continuity is stated separately for people, props and set, because each field describes its own
 * part of the picture; dropping it from one leaves that part free to change between shots. People
 * take the midground and props the foreground, so the two subjects don't claim the same spot.
 */
export const sceneKeyframe = picturePreset({
  id: 'preset-img-scene-keyframe',
  title: 'Scene Keyframe',
  chipLabel: 'Keyframe',
  category: 'Scene',
  entityType: 'scene',
  prompt: {
    scene:
      'Finished film still of the current beat, taken at the moment when the scene turns. Where people stand, what they look at and what they avoid tells the conflict without a word. Faces, costumes, props and set stay as they were in the shots before',
    characters: person('The characters of this scene', {
      details: 'the same faces and wardrobe as before, expressions that fit this very line of the script',
      pose: 'Caught in the action of the beat',
      position: 'midground',
    }),
    items: object('The props that matter to this beat', {
      details: 'wear and size as before, and nothing beside them that the action does not need',
      pose: 'In use or just put down',
      position: 'foreground',
    }),
    style: 'Cinematic',
    mood: 'Charged, unresolved',
    background: 'The scene’s own set, with the same doors, windows and landmarks as in the other shots',
    lighting: 'Motivated practical',
    camera: shotWith(
      'Eye-level',
      '35mm',
      'Medium shot',
      'f/2.8',
      '400',
      'sharp on whoever the beat belongs to',
    ),
    effects: 'Film grain, Atmospheric haze',
  },
})

/**
 * The number of thumbnails follows the script: of three lines, one blank and one reading "CUT TO:
 * the cellar", two become thumbnails below the single hero frame. Pose and position refer to each
 * panel's line instead of a fixed value, since one entry has to serve all panels.
 */
export const storyboardProductionBoard = picturePreset({
  id: 'preset-img-storyboard-production-board',
  title: 'Storyboard Production Board',
  category: 'Storyboard',
  entityType: 'storyboard',
  prompt: {
    scene:
      'Production board of one sequence on a single sheet. On top, across the whole width, one polished, painted hero frame sets look, light and cast. Below it, in reading order, one loose pencil thumbnail for each line of the script in the context that isn’t empty, lines that begin with "CUT TO:" included. No line is skipped, merged or invented. Arrows show how people and camera move; there are no written labels, numbers or timestamps',
    characters: person('The characters named in the script', {
      details: 'silhouette, hair and costume that stay recognizable in every thumbnail',
      pose: 'Staged anew in each panel, as its line says',
      position: 'place that each panel’s line gives them',
    }),
    items: object('The props named in the script', {
      details: 'one and the same shape throughout, drawn only in panels whose line needs them',
      pose: 'As each panel’s line says',
      position: 'place where the action uses them',
    }),
    style: 'Film storyboard',
    mood: 'Dramatic, legible',
    background: 'Clean off-white paper with even gutters between the frames',
    lighting: 'Cinematic hero-frame',
    camera: shotWith('Eye-level', '35mm', 'Medium shot', 'f/4.0', '200', 'the main subject of each frame'),
    effects: 'Graphite texture in the thumbnails, film finish in the hero frame only',
  },
})

/**
 * The quiet lower third leaves room for lettering set later, while lettering in the picture itself
 * is ruled out unless requested. One bold shape and high contrast keep the image readable when it
 * is shown small.
 */
export const movieKeyArt = picturePreset({
  id: 'preset-img-movie-key-art',
  title: 'Movie Key Art',
  chipLabel: 'Key Art',
  category: 'Movie',
  entityType: 'movie',
  prompt: {
    scene:
      'Theatrical key art that sells the whole film in one image: who it is about, what stands against them, and how it will feel to watch. One bold shape carries the picture even at the size of a stamp. The lower third stays quiet. There is no title, credit or other lettering unless it was asked for',
    characters: person('The leading cast', {
      details: 'faces lit to be recognized, costumes that name the genre',
      pose: 'Heroic but human, each looking at what they want',
      position: 'center',
    }),
    style: 'Theatrical film poster',
    mood: 'Epic, uneasy',
    background: 'The film’s defining place or threat, towering behind the cast',
    lighting: 'High-contrast backlit',
    camera: shotWith('Low', '50mm', 'Medium shot', 'f/2.8', '200', 'sharp on the leading face'),
    effects: 'Atmospheric haze, embers, rain or snow, whichever belongs to the story',
  },
})

/**
 * Here the calm part is the upper third, not the lower one as in the movie art, so the two texts
 * can't simply be exchanged. The accent color belongs to the figure alone; repeating it in the
 * background would weaken the pull toward the center.
 */
export const bookCover = picturePreset({
  id: 'preset-img-book-cover',
  title: 'Book Cover Art',
  chipLabel: 'Cover',
  category: 'Book',
  entityType: 'book',
  prompt: {
    scene:
      'Cover illustration that makes somebody pick the book up and turn it over. One figure or symbol holds the story’s central question, and a second look finds a detail that only readers will understand. The upper third is calm enough for a title. There is no title, author or other lettering unless it was asked for',
    characters: person('The figure or symbol at the heart of the book', {
      details: 'a strong silhouette and one accent color that appears nowhere else',
      pose: 'Still, at the edge of a decision',
      position: 'center',
    }),
    style: 'Contemporary illustrated book cover',
    mood: 'Mysterious, inviting',
    background: 'The world of the book, simplified to a few large shapes',
    lighting: 'Soft, glowing',
    camera: shotWith('Eye-level', '50mm', 'Medium shot', 'f/4.0', '200', 'sharp on the central figure'),
    effects: 'Subtle paper and print texture',
  },
})

/**
 * There is no characters entry although the scene lists silhouettes: they are one piece of the
 * collage among several, and a subject with its own pose and position would push itself to the
 * front. The focus covers every piece for the same reason.
 */
export const universeStyleBible = picturePreset({
  id: 'preset-img-universe-style-bible',
  title: 'Universe Style Bible',
  chipLabel: 'Style Bible',
  category: 'Universe',
  entityType: 'universe',
  prompt: {
    scene:
      'Style-bible spread of the whole universe as an ordered collage: two defining locations, a row of character silhouettes, three everyday props, close-ups of the typical materials, and a strip of color swatches. Every piece plainly comes from one world and could come from no other',
    style: 'Art-director’s style bible',
    mood: 'Coherent, promising',
    background: 'Neutral board with generous, even spacing',
    lighting: 'World-defining, consistent',
    camera: shotWith('Eye-level', '35mm', 'Wide shot', 'f/5.6', '200', 'every piece of the collage sharp'),
    effects: 'Clean cut edges, faint shadows under the pieces, no written notes',
  },
})

/**
 * The subject is whatever the current prompt describes, so neither characters nor items are named
 * and the fields set only the manner of the picture. Anything specific added here would compete
 * with that description.
 */
export const generalCinematicStill = picturePreset({
  id: 'preset-img-general-cinematic-still',
  title: 'General Cinematic Still',
  chipLabel: 'Cinematic',
  category: 'General',
  entityType: 'general',
  prompt: {
    scene:
      'Film still of what the current prompt describes, as if the camera had been running for a while. One clear subject, one thing happening, and a composition that leads the eye to it',
    style: 'Cinematic',
    mood: 'Immersive, quietly tense',
    background: 'The surroundings that the subject belongs to, with depth behind it',
    lighting: 'Motivated, soft-edged',
    camera: shotWith('Eye-level', '50mm', 'Medium shot', 'f/2.8', '200', 'sharp on the subject'),
    effects: 'Film grain, natural lens fall-off',
  },
})
