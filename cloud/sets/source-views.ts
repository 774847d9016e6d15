import { text } from '@/frontend/lib/language/text'
import type { World } from '../artists/pictures/sets/photograph-world'
import { findAsset } from '../media/stored-assets'
import { Refusal } from '../records/refusal'
import { findSentText } from '../records/sent-values'
import type { StoredRecord } from '../records/store'
import type { Call } from '../requests/family'
import type { DeepView, SetView } from './set-task'
import { fieldsOf, setJobKind } from './stored-set-job'

type OneOrMore<Value> = [Value, ...Value[]]

export interface SourceViews<View = SetView> {
  views: OneOrMore<View>
  /** What those of them show that are in a world. */
  world?: World
  about: { source_job_id: string; source_frames: number[] }
}

const mostViews = 64

/** The views from which a request wants to go on, in the order of their job. */
export function sourceViews({ store, body }: Call, owner: StoredRecord): SourceViews {
  const source = store.find(setJobKind, findSentText(body.source_job_id) ?? '')
  const isHere = source && source.universeId === owner.universeId
  const { views: made = [], world, output } = isHere ? fieldsOf(source) : {}
  const sent: unknown[] = Array.isArray(body.source_frames) ? body.source_frames : []
  const frames = made.flatMap((_view, index) => {
    // People can delete the picture of a view like any other.
    const isThere = findAsset(store, output?.views?.[index]?.media_id)
    return isThere && sent.includes(index) ? index : []
  })
  const [first, ...others] = frames.flatMap((frame) => made[frame] ?? [])
  if (!source || !first || frames.length !== sent.length || frames.length > mostViews) {
    throw new Refusal(422, text('The selected views are gone. Select others.'))
  }
  return { views: [first, ...others], world, about: { source_job_id: source.id, source_frames: frames } }
}

/** The same where all of them must have depth. */
export function deepSourceViews(call: Call, owner: StoredRecord): SourceViews<DeepView> {
  const { views, ...source } = sourceViews(call, owner)
  const [first, ...others] = views.flatMap((view) => (view.depth ? { ...view, depth: view.depth } : []))
  if (!first || others.length + 1 < views.length)
    throw new Refusal(422, text('Register these views first: their depth isn’t known.'))
  return { ...source, views: [first, ...others] }
}
