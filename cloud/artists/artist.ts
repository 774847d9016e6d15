/*
 * Gathers the functions that draw pictures, shape models, film scenes and play sounds into one
 * table and hands it to `serveCrew` as soon as the module is loaded. The keys of the table are the
 * names by which callers ask for work, as `draw('reworkFilm', …)` does, so renaming a function
 * here changes what callers must write.
 */
import { serveCrew } from './crew-member'
import { drawPicture } from './pictures/draw-picture'
import { enlarge } from './pictures/enlarge'
import { shapeModel } from './pictures/models/shape-model'
import { filmScene } from './pictures/moving/film-scene'
import { reworkFilm } from './pictures/moving/rework-film'
import { speakFilm } from './pictures/moving/speak-film'
import { addFigure } from './pictures/references/add-figure'
import { changeWithin } from './pictures/references/change-within'
import { extendPicture } from './pictures/references/extend-picture'
import { rigModel } from './pictures/rigging/rig-model'
import { buildSet } from './pictures/sets/build-set'
import { editView } from './pictures/sets/edit-view'
import { photographWorld } from './pictures/sets/photograph-world'
import { registerPictures } from './pictures/sets/register-pictures'
import { shiftView } from './pictures/sets/shift-view'
import { playEffect } from './sounds/play-effect'
import { playMusic } from './sounds/play-music'

/** What can be drawn or played. Each writes a file. */
const drawings = {
  addFigure,
  buildSet,
  changeWithin,
  drawPicture,
  editView,
  enlarge,
  extendPicture,
  filmScene,
  photographWorld,
  playEffect,
  playMusic,
  registerPictures,
  reworkFilm,
  rigModel,
  shapeModel,
  shiftView,
  speakFilm,
}

export type Drawings = typeof drawings

// Importing this module for its values would start serving; `artists.ts` takes only the type.
serveCrew(drawings)
