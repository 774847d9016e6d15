import { drawPicture } from './pictures/draw-picture'
import { enlarge } from './pictures/enlarge'
import { filmScene } from './pictures/moving/film-scene'
import { reworkFilm } from './pictures/moving/rework-film'
import { shapeModel } from './pictures/models/shape-model'
import { playEffect } from './sounds/play-effect'
import { playMusic } from './sounds/play-music'

/** What can be drawn or played. Each takes plain data, writes a file and may report how far it is, from 0 to 1. */
const drawings = { drawPicture, enlarge, filmScene, playEffect, playMusic, reworkFilm, shapeModel }

export type Drawings = typeof drawings

export interface Answer {
  /** Comes again and again before the others. */
  progress?: number
  result?: unknown
  error?: string
}

const answer = (message: Answer) => process.send?.(message)

process.on('message', ({ name, order }: { name: keyof Drawings; order: never }) => {
  drawings[name](order, (progress) => answer({ progress })).then(
    (result) => answer({ result }),
    (error: Error) => answer({ error: error.message }),
  )
})
process.once('disconnect', () => process.exit())
