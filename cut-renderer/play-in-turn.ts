import type { Readable } from 'node:stream'
import type { Stretch } from './film-plan'

/** A stretch of a film on its way to the encoder. */
export interface Playing {
  output: Readable
  /** Settles when it has been played to its end. */
  finished: Promise<void>
}

/** So many stretches are started before their turn at most. */
const mostEarly = 3

/**
 * Plays one stretch after the other. Opening a source and finding a clip's first frame can take longer than the clip
 * plays, so the next ones start early: at least `early` frames are on their way while one is playing.
 */
export async function* playInTurn<Played>(
  stretches: readonly Stretch<Played>[],
  play: (stretch: Stretch<Played>) => Playing,
  early = 0,
): AsyncGenerator<Uint8Array> {
  const started: Playing[] = []
  for (const turn of stretches.keys()) {
    for (const stretch of stretches.slice(started.length, endOfStarted(stretches, turn, early))) {
      const playing = play(stretch)
      // What went wrong before its turn is told when the turn comes.
      playing.finished.catch(() => undefined)
      started.push(playing)
    }
    const playing = started[turn]
    if (!playing) break
    yield* playing.output as AsyncIterable<Uint8Array>
    await playing.finished
  }
}

function endOfStarted(stretches: readonly { length: number }[], turn: number, early: number): number {
  let end = turn + 1
  for (let length = 0; length < early && end <= turn + mostEarly; end += 1) {
    length += stretches[end]?.length ?? early
  }
  return end
}
