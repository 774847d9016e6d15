import { wait } from '@/frontend/lib/values/wait'
import { endOfDrawing } from './prepare-drawing'
import type { SplatScene } from './splat-scene'

/** Milliseconds. Whoever looks around notices drawings that take longer. */
const longestDrawing = 80
/** Milliseconds without a change, after which all splats are drawn. */
const calm = 250
/** With fewer, a room is no longer recognised. */
const fewestSplats = 25_000

export interface SplatPainter {
  /** Something has changed. */
  ask: () => void
  /** Draws what has changed. To be called with each frame. */
  tick: () => void
  /**
   * Draws all splats in the order in which they lie from here, and gives what is copied of them at once. One of many
   * pictures, as of a film, has fewer splats where all would take too long.
   */
  takePicture: <Copy>(copy: () => Copy, isOfMany?: boolean) => Promise<Copy>
}

/**
 * Draws a set whenever it has changed. Graphics cards do so many times a second, and Spark sorts the splats meanwhile.
 * Without one, a large set takes seconds: there, fewer splats are drawn until all stands still, and each drawing waits
 * for their order, so that none is spent on an old one.
 */
export function createSplatPainter(
  { renderer, spark, splat, scene, camera }: SplatScene,
  signal: AbortSignal,
  paint: (isPicture: boolean) => void,
): SplatPainter {
  let isStale = true
  let isMoving = false
  let isSlow = false
  /** How many splats are drawn while something moves. */
  let fewer = Infinity
  let preparation: Promise<void> | undefined
  let rest: ReturnType<typeof setTimeout> | undefined
  signal.addEventListener('abort', () => clearTimeout(rest))
  // All are in order again, or some have been replaced.
  spark.onDirty = () => (isStale ||= !isSlow)

  /** What is under way. Drawings that wait for each other would only come later. */
  let works = 0
  let last: Promise<unknown> = Promise.resolve()
  const inTurn = <Result>(work: () => Promise<Result>): Promise<Result> => {
    works += 1
    const result = last.then(work).finally(() => (works -= 1))
    last = result.catch(() => {})
    return result
  }

  const drawAtOnce = async () => {
    const begin = performance.now()
    paint(false)
    if (works > 0) return
    await inTurn(() => endOfDrawing(renderer))
    if (performance.now() - begin > longestDrawing) setSlow(true)
  }

  const drawInOrder = async () => {
    const isWhole = !isMoving || fewer === Infinity
    await sort(isWhole ? undefined : fewer)
    const begin = performance.now()
    paint(false)
    await endOfDrawing(renderer)
    if (!isWhole) {
      if (!isStale) rest = setTimeout(drawWhole, calm)
      return
    }
    const time = performance.now() - begin
    if (time < longestDrawing) setSlow(false)
    else preparation ??= prepareFewer(time)
  }

  const setSlow = (value: boolean) => {
    isSlow = value
    spark.autoUpdate = !value
    isStale = true
  }

  const drawWhole = () => {
    isMoving = false
    isStale = true
  }

  const prepareFewer = async (time: number) => {
    const { numSplats } = splat
    const most = Math.max(fewestSplats, Math.round((numSplats * longestDrawing) / time))
    if (most > numSplats / 2 || signal.aborted) return
    try {
      await splat.createLodSplats()
      spark.enableDriveLod = true
      fewer = most
    } catch (failure) {
      console.warn('A large splat can only be drawn whole:', failure)
    }
  }

  /** Spark first chooses, in the background, which splats stand for the others. They are in the next order. */
  const sort = async (most: number | undefined) => {
    spark.enableLod = most !== undefined
    spark.lodSplatCount = most
    for (let attempt = 0; attempt < 8 && !signal.aborted; attempt++) {
      while (spark.sorting && !signal.aborted) await wait(0)
      await spark.update({ scene, camera })
      if (spark.activeSplats <= (most ?? Infinity) * 1.1) return
      await wait(0)
    }
  }

  return {
    ask() {
      isStale = true
      isMoving = true
      clearTimeout(rest)
    },
    tick() {
      if (!isStale || (isSlow && works > 0)) return
      isStale = false
      const drawing = isSlow ? inTurn(drawInOrder) : drawAtOnce()
      // Whatever is under way fails when the view ends.
      drawing.catch((failure) => signal.aborted || console.error('A splat could not be drawn:', failure))
    },
    takePicture: (copy, isOfMany = false) =>
      inTurn(async () => {
        await sort(isOfMany && fewer < Infinity ? fewer : undefined)
        signal.throwIfAborted()
        paint(true)
        // The page shows it for a moment, without guides.
        isStale = true
        return copy()
      }),
  }
}
