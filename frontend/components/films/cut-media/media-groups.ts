import type { TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { text } from '@/frontend/lib/language/text'

export type MediaTab = 'video' | 'audio'

export interface NamedMedia {
  media: TimelineMedia
  name: string
}

export interface MediaGroup {
  source: string
  title: string
  /** What each of its entries is called beside its length. */
  label: string
  entries: readonly NamedMedia[]
}

const otherMedia = { title: text('Other media'), label: text('Other media') }

/** In the order in which they are listed. */
const sources: Record<string, { title: string; label: string }> = {
  scene: { title: text('Scenes'), label: text('Scene') },
  character: { title: text('Characters'), label: text('Character') },
  place: { title: text('Places'), label: text('Place') },
  item: { title: text('Items'), label: text('Item') },
  project: { title: text('Movie'), label: text('Movie') },
  'final-cut': { title: text('Final Cuts'), label: text('Final Cut') },
  extracted: { title: text('Extracted Audio'), label: text('Extracted audio') },
  universe: { title: text('Universes'), label: text('Universe') },
  unknown: otherMedia,
}
const order = Object.keys(sources)
const placeOf = ({ source }: MediaGroup) => (order.includes(source) ? order.indexOf(source) : order.length)

/** The media by the kind of record that they come from. */
export function groupMedia(media: readonly TimelineMedia[]): MediaGroup[] {
  const groups = new Map<string, NamedMedia[]>()
  for (const entry of media) {
    const source = entry.sourceType || 'unknown'
    const entries = groups.get(source) ?? []
    const unnamed = `${entry.type === 'audio' ? 'Audio' : 'Video'} ${entries.length + 1}`
    entries.push({ media: entry, name: entry.sourceName?.trim() || unnamed })
    groups.set(source, entries)
  }
  return [...groups]
    .map(([source, entries]) => ({ source, ...(sources[source] ?? otherMedia), entries }))
    .toSorted((one, other) => placeOf(one) - placeOf(other))
}

/** What a tab shows of them while somebody searches for these words. */
export function findMedia(groups: readonly MediaGroup[], tab: MediaTab, query: string): MediaGroup[] {
  const wanted = query.trim().toLowerCase()
  const isFound = ({ media: { type, sourceType }, name }: NamedMedia) =>
    type === tab && [name, sourceType, type].filter(Boolean).join(' ').toLowerCase().includes(wanted)
  return groups
    .map((group) => ({ ...group, entries: group.entries.filter(isFound) }))
    .filter(({ entries }) => entries.length > 0)
}

/** The groups that stand open until somebody opens or closes one: scenes, and the first one with a video or sound. */
export function openFromTheStart(groups: readonly MediaGroup[], tab: MediaTab): ReadonlySet<string> {
  const listed = findMedia(groups, tab, '')
  const first = listed.find(({ source }) => source === 'scene') ?? listed[0]
  return new Set(['scene', ...(first ? [first.source] : [])])
}
