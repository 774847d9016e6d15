/*
 * Checks the crop point sent for a cover and stores it on the record that the address names.
 * `sentFocalPoint` is exported, so that other routes can apply the same check to their own records
 * and answer in their own form.
 */
import type { FocalPoint } from '@/frontend/lib/entities/entity-records'
import { type Call, type RouteGroup, shownRecord } from '../records/family'
import { Refusal } from '../refusal'
import { entityPaths } from './entity-paths'

/** Whatever has a cover has the point of it that stays visible when the picture is cropped. */
export const focalPoints: RouteGroup = {
  routes: [
    {
      method: 'PUT',
      path: entityPaths('focal-point'),
      run: (call) => shownRecord(call.store.change(call.record, { focal_point: sentFocalPoint(call) })),
    },
  ],
}

export function sentFocalPoint({ body }: Call): FocalPoint | null {
  // Sending null, or leaving the field out, clears the point. Null has to be caught here, because
  // `isPoint` takes its argument apart and would throw on it.
  const point = body.focal_point ?? null
  if (point === null || isPoint(point)) return point
  throw new Refusal(400, 'A focal point is a place in the picture, x and y in percent.')
}

function isPoint(value: unknown): value is FocalPoint {
  const { x, y } = value as { x?: unknown; y?: unknown }
  return [x, y].every((part) => typeof part === 'number')
}
