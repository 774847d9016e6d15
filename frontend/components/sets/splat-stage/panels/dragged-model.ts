import { isRecord } from '@/frontend/lib/values/json-record'

const dataType = 'application/tembrel-splat-playground'

/** The model itself is seen on the set, so nothing hangs on the pointer. */
const noPicture = Object.assign(new Image(1, 1), {
  src: 'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7',
})

export function carryModel(data: DataTransfer, propKey: string) {
  data.setData(dataType, JSON.stringify({ propKey }))
  data.effectAllowed = 'copy'
  data.setDragImage(noPicture, 0, 0)
}

/** The key of the model that was dropped, if it was one. */
export function droppedModel(data: DataTransfer): string | undefined {
  try {
    const dropped: unknown = JSON.parse(data.getData(dataType))
    return isRecord(dropped) && typeof dropped.propKey === 'string' ? dropped.propKey || undefined : undefined
  } catch {
    return undefined
  }
}
