/*
 * Stores the focal point sent for a record's cover and answers with the changed record. The
 * reading of the body is exported apart from the route, so that other code can use the same check.
 */
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { renewCovers } from '../books/book-covers'
import { checkMediaFields } from '../media/sent-media-fields'
import { entityPaths } from '../requests/entity-paths'
import { type Call, type RouteGroup, shownRecord } from '../requests/family'

/** Whatever has a cover has the point of it that stays visible when the picture is cropped. */
export const focalPoints: RouteGroup = {
  routes: [
    {
      method: 'PUT',
      path: entityPaths('focal-point'),
      run(call) {
        const { store } = call
        const record = store.change(call.record, { focal_point: sentFocalPoint(call) })
        // Renewing comes after the change because it works from the changed record.
        if (record.kind === 'book') renewCovers(store, record)
        return shownRecord(record)
      },
    },
  ],
}

/**
 * A body without a point is read as null, the same as one that clears it.
 */
export function sentFocalPoint({ body }: Call): FocalPoint | null {
  const { focal_point } = checkMediaFields({ focal_point: body.focal_point ?? null })
  return focal_point as FocalPoint | null
}
