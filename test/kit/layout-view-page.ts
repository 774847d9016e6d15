/*
 * Opens a layout view on a canvas in a box that fills the window, and puts it with some helpers on
 * window.page, where a test can reach it. Reports from the view are only logged in told. All this
 * happens as soon as the module is loaded.
 */
import { openLayoutView, type ShownLayout } from '@/frontend/components/sets/layout/view/open-layout-view'
import { cameraLookingAt } from '@/frontend/lib/sets/building/atlas-camera'
import { layoutShapes } from '@/frontend/lib/sets/building/layout-document'
import { buildRoomObjects, newModel, newShape } from '@/frontend/lib/sets/building/layout-objects'
import { wait } from '@/frontend/lib/values/wait'

/** What people see of a layout, without the editor around it, for tests. */
const box = document.createElement('div')
box.style.cssText = 'position: fixed; inset: 0; display: grid; place-items: center'
const canvas = document.createElement('canvas')
box.append(canvas)
document.body.append(box)

const told: unknown[][] = []
/**
 * Calling tell('select')(a, b) logs ['select', a, b].
 */
const tell =
  (name: string) =>
  (...what: unknown[]) =>
    void told.push([name, ...what])
const view = openLayoutView(box, canvas, {
  signal: new AbortController().signal,
  onLost: tell('lost'),
  reports: () => ({
    onSelect: tell('select'),
    onTransform: tell('transform'),
    onModelsStatus: tell('models'),
  }),
})
const shown: ShownLayout = {
  objects: [{ ...newShape('box', 1), id: 'box', position: [0, 0, 0] }],
  mode: 'translate',
  snaps: false,
  isLocked: false,
}

/**
 * Kinds step along x and three rows along z: the kind at index 2 in row 1 lands at [-1.4, 0.5,
 * -2].
 */
const furnishedRoom = () => [
  ...buildRoomObjects(true),
  ...layoutShapes.flatMap((kind, x) =>
    [0, 1, 2].map((row) => ({ ...newShape(kind, 1), position: [1.3 * x - 4, 0.5, 2 * row - 4] as const })),
  ),
]

/**
 * Decoding must finish before the size and pixels are read.
 */
async function readPicture(address = '') {
  const picture = new Image()
  picture.src = address
  await picture.decode()
  const { width, height } = picture
  const surface = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')
  surface?.drawImage(picture, 0, 0)
  const at = (x: number, y: number) => [...(surface?.getImageData(x, y, 1, 1).data ?? [])]
  return { size: [width, height], middle: at(width / 2, height / 2), corner: at(0, 0) }
}

/** Counts the parts that are drawn from now on. */
function countDrawings() {
  const context = canvas.getContext('webgl2') as WebGL2RenderingContext
  // Bound because draw is called without its context, which a WebGL method refuses.
  const draw = context.drawElements.bind(context)
  let count = 0
  context.drawElements = (...part) => {
    count += 1
    draw(...part)
  }
  // A function, so that the caller reads the count as it stands at that moment.
  return () => count
}

const page = {
  view,
  told,
  shown,
  cameraLookingAt,
  newModel,
  furnishedRoom,
  readPicture,
  countDrawings,
  pause: wait,
}
export type LayoutViewPage = typeof page
Object.assign(window, { page })
