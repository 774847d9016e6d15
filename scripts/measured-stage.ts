/** Runs in a browser of its own: shows a set, and measures how it is drawn. `bench/stage.ts` bundles it. */
import { endOfDrawing } from '@/frontend/components/media/viewers-3d/prepare-drawing'
import { openSplatView, type SplatView } from '@/frontend/components/media/viewers-3d/splat-view'
import { openStage } from '@/frontend/components/media/viewers-3d/stage/open-stage'
import { levelFloorAt } from '@/frontend/lib/sets/stages/ground-plane'
import { newPlacement } from '@/frontend/lib/sets/stages/stage-placement'
import { floorSamples } from '@/frontend/lib/sets/stages/work-floor'
import { rayThrough } from '@/frontend/lib/space/view-ray'

export interface StageTimes {
  /** A drawing of all splats, alone and with ten models and guides. */
  bare: number
  furnished: number
  /** One while the camera moves. */
  moving: number
  /** How many drawings a set gets that stands still, and one that is hidden while something changes. */
  still: number
  hidden: number
  /** Sorting the splats once, and finding the points of the floor. */
  sorting: number
  picking: number
}

const models = 10

async function measureStage(set: string, model: string): Promise<StageTimes> {
  const { signal } = new AbortController()
  const box = document.createElement('div')
  box.style.cssText = 'width: 960px; height: 540px'
  document.body.append(box)
  // Sets that were built in the Studio stand upright.
  const view = await openSplatView(box, `${set}#/splats/atlas/`, { signal, onLost() {} })
  view.lookFrom({ position: [0, 1.6, 2.9], target: [0, 1, -1] })
  const drawings = watchDrawings(view)
  await drawings.whole()
  const bare = await drawings.fastestWhole()

  const seen = view.readView()
  const pick = () => {
    const start = performance.now()
    for (const { x, y } of floorSamples) {
      view.pick(rayThrough(seen, { x: x * seen.width, y: y * seen.height }))
    }
    return performance.now() - start
  }
  const sorting = pick()
  const picking = pick()

  const begin = drawings.count()
  for (let step = 0; step < 6; step++) {
    view.lookFrom({ position: [step / 10, 1.6, 2.9], target: [step / 10, 1, -1] })
    await drawings.next()
  }
  const moving = drawings.fastest(begin + 1)
  await drawings.whole()

  const stage = openStage(view, signal, () => reports)
  drawings.watch()
  const placements = Array.from({ length: models }, (_, index) => {
    const owner = {
      entityType: 'character',
      entityId: '',
      entityName: '',
      entryId: '',
      glbUrl: model,
    } as const
    return newPlacement(owner, [(index % 5) - 2, 0, -Math.floor(index / 5)])
  })
  const isReady = new Promise<void>((resolve) => {
    reports.onModelsStatusChange = ({ status }) => status === 'ready' && resolve()
  })
  stage.show({
    placements,
    selectedPlacementId: placements[0]?.id,
    stageMode: 'direct',
    transformMode: 'move',
    groundPlane: levelFloorAt(0),
  })
  await isReady
  await drawings.whole()
  const furnished = await drawings.fastestWhole()

  const stood = drawings.count()
  await pause(2000)
  const still = drawings.count() - stood
  view.setResting(true)
  view.redraw()
  await pause(1000)
  const hidden = drawings.count() - stood - still

  return { bare, furnished, moving, still, hidden, sorting, picking }
}

const nothing = () => {}
const reports: Parameters<typeof openStage>[2] extends () => infer Reports ? Reports : never = {
  onSelectPlacement: nothing,
  onDeselectPlacement: nothing,
  onMovePlacement: nothing,
  onPatchPlacement: nothing,
  onModelFailed: nothing,
}

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time))

/** Times what is drawn from now on, until the graphics are done with it. */
function watchDrawings(view: SplatView) {
  const context = view.canvas.getContext('webgl2') as WebGL2RenderingContext
  const renderer = { getContext: () => context }
  const times: number[] = []
  let begun = 0
  const watch = () => {
    const prepare = view.prepareDrawing
    view.prepareDrawing = () => {
      prepare?.()
      begun += 1
      const start = performance.now()
      queueMicrotask(() => void endOfDrawing(renderer).then(() => times.push(performance.now() - start)))
    }
  }
  watch()
  const next = async () => {
    const { length } = times
    while (times.length === length) await pause(5)
  }
  /** All splats are drawn once nothing has moved for a while. */
  const whole = async () => {
    for (let last = -1; last !== begun || times.length < begun;) {
      last = begun
      await pause(1000)
    }
    return times.at(-1) ?? 0
  }
  return {
    watch,
    next,
    whole,
    count: () => begun,
    fastest: (from: number) => Math.min(...times.slice(from)),
    /** Other programs make some take longer. */
    async fastestWhole() {
      let fastest = Infinity
      for (let round = 0; round < 4; round++) {
        view.redraw()
        fastest = Math.min(fastest, await whole())
      }
      return fastest
    },
  }
}

Object.assign(window, { measureStage })
