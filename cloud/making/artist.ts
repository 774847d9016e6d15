import { drawPicture } from './pictures/draw-picture'
import { enlarge } from './pictures/enlarge'
import { shapeModel } from './pictures/shape-model'

/** What can be drawn. Each takes plain data and writes a file. */
const drawings = { drawPicture, enlarge, shapeModel }

export type Drawings = typeof drawings

export interface Answer {
  result?: unknown
  error?: string
}

const answer = (message: Answer) => process.send?.(message)

process.on('message', ({ name, order }: { name: keyof Drawings; order: never }) => {
  drawings[name](order).then(
    (result) => answer({ result }),
    (error: Error) => answer({ error: error.message }),
  )
})
process.once('disconnect', () => process.exit())
