/*
 * Turns the preview of a composition update into lists of titled sentences, one list for each
 * thing that can happen to a clip. The semantic changes become the `fromComposition` list whether
 * or not a report came with them, while the other lists are filled from the report alone. Both
 * paths take their titles from `updateItemTitle`, and kept edits get their sentence from
 * `describePreservedEdit`. Conflicts pass through untouched, because they carry options to choose
 * from and not a finished text. Nothing here changes its input.
 */
import type {
  CompositionUpdateChange,
  CompositionUpdateConflict,
  CompositionUpdatePreview,
  CompositionUpdateReport,
  UpdateFacet,
  UpdateReportItem,
} from './composition-update'

/** One line of the review: what, and what happens to it. */
export interface UpdateReportEntry {
  /**
   * Joined from several parts with "|", because one item can appear in more than one entry.
   */
  key: string
  title: string
  text: string
}

export interface GroupedUpdateReport {
  decisions: CompositionUpdateConflict[]
  preserved: UpdateReportEntry[]
  review: UpdateReportEntry[]
  added: UpdateReportEntry[]
  removed: UpdateReportEntry[]
  fromComposition: UpdateReportEntry[]
}

/**
 * The value type admits undefined because a change's kind is an open string, so a reader has to
 * bring its own fallback text.
 */
export const UPDATE_CHANGE_TEXTS: Readonly<Record<string, string | undefined>> = {
  item_added: 'Added to the composition.',
  item_removed: 'Removed from the composition.',
  source_changed: 'Now uses a different Take.',
  timing_changed: 'Its timing changed.',
  relation_changed: 'A relation with another shot changed.',
  item_split: 'Now plays its picture and its sound separately.',
  item_joined: 'Its picture and sound now play together.',
}

/**
 * Each phrase starts in lower case so that it can stand anywhere in a joined list;
 * `describePreservedEdit` raises the first letter of the finished sentence.
 */
export const EDIT_CLASS_PHRASES: Readonly<Record<string, string | undefined>> = {
  trim: 'your trim',
  position: 'your move',
  audio_offset: 'your audio timing',
  mix: 'your volume changes',
  effect: 'your effects',
  transform: 'your framing',
  visibility: 'your visibility settings',
  media_replacement: 'the media you swapped in',
  order: 'your ordering',
  structure: 'your track layout',
  deleted_clip: 'the clip you deleted',
  missing_source: 'a missing source',
  item_removed: 'a removed item',
}

/**
 * Stands in for a preview without a report. Its arrays are shared between results, since the
 * spread copies references, so callers must not push into them.
 */
const nothing: Omit<GroupedUpdateReport, 'fromComposition'> = {
  decisions: [],
  preserved: [],
  review: [],
  added: [],
  removed: [],
}

export function groupCompositionUpdateReport({
  report,
  titles,
  semantic_changes: changes,
}: CompositionUpdatePreview): GroupedUpdateReport {
  // The index enters the key where a change has no item id, so two such changes of one kind stay
  // apart, as "source_changed|0|" and "source_changed|1|". An empty `detail` also falls back to
  // the text for its kind.
  const fromComposition = changes.map((change, index) => ({
    key: [change.kind, change.item_id ?? index, change.facet ?? ''].join('|'),
    title: updateItemTitle(titles, change.item_id),
    text: change.detail || (UPDATE_CHANGE_TEXTS[change.kind] ?? 'Changed in the composition.'),
  }))
  return { ...(report ? groupReport(report, titles, changes) : nothing), fromComposition }
}

function groupReport(
  report: CompositionUpdateReport,
  titles: CompositionUpdatePreview['titles'],
  changes: readonly CompositionUpdateChange[],
): typeof nothing {
  // The text is part of the key, so a clip listed both as preserved and as detached yields two
  // different keys.
  const entry = (item: UpdateReportItem, text: string): UpdateReportEntry => ({
    key: [item.key, item.clip_id ?? '', text].join('|'),
    title: updateItemTitle(titles, item.item_id, item.facet),
    text,
  })
  // Their clips are replaced by others, so nothing of them is gone or new.
  const rearranged = new Set(
    changes.flatMap(({ kind, item_id: id }) => (kind === 'item_split' || kind === 'item_joined' ? [id] : [])),
  )
  // Any number of overlaps adds a single entry to `review`. An inserted item that was split or
  // joined stays in `added` with its own wording, while its removal is dropped.
  return {
    decisions: report.conflicts,
    preserved: [
      ...report.preserved.map((item) => entry(item, describePreservedEdit(item))),
      ...report.manual_kept.map(({ clip_id: clipId, key }) => ({
        key: `manual|${clipId || key}`,
        title: 'Your added clip',
        text: 'Kept exactly as you placed it.',
      })),
      ...report.detached.map((item) => entry(item, 'Edited by hand; the composition leaves it alone.')),
    ],
    review: [
      ...report.review.map((item) => entry(item, item.detail || item.reason || 'Please check this one.')),
      ...(report.overlaps.length > 0 ? [overlapping] : []),
    ],
    added: report.inserted.map((item) =>
      entry(item, rearranged.has(item.item_id) ? ownClipText(item.facet) : 'New from the composition.'),
    ),
    removed: [
      ...report.removed
        .filter((item) => !rearranged.has(item.item_id))
        .map((item) => entry(item, 'No longer in the composition.')),
      ...report.user_deleted.map((item) => entry(item, 'You deleted this earlier; it stays deleted.')),
    ],
  }
}

const overlapping: UpdateReportEntry = {
  key: 'video-overlap',
  title: 'Overlapping pictures',
  text: 'This update would overlap visible video clips. Keep your current positions or adjust the timeline before applying.',
}

const ownClipText = (facet?: UpdateFacet) =>
  facet === 'audio' ? 'Its sound now plays on its own clip.' : 'Its picture now plays on its own clip.'

/**
 * An unfamiliar facet gives an empty string, which keeps `updateItemTitle` from adding a part that
 * has no wording.
 */
export function describeUpdateFacet(facet?: UpdateFacet): string {
  return facet === 'audio' || facet === 'picture' ? facet : ''
}

export function updateItemTitle(
  titles: CompositionUpdatePreview['titles'],
  itemId?: string,
  facet?: UpdateFacet,
): string {
  // Without an item id the clip is spoken of as the person's own; an id that has no title becomes
  // "A shot".
  const title = itemId ? (titles[itemId] ?? 'A shot') : 'Your clip'
  const part = describeUpdateFacet(facet)
  // A title that already ends with "(audio)" gets no second note: "Dawn" with facet audio reads
  // "Dawn · audio", but "Dawn (audio)" stays as it is.
  return part && !title.endsWith('(audio)') ? `${title} · ${part}` : title
}

/** "Your trim and your move kept, adjusted to the new timing." */
export function describePreservedEdit({
  classes = [],
  adapted,
}: Pick<UpdateReportItem, 'classes' | 'adapted'>): string {
  // Doubles are dropped after the lookup, so two unknown classes give "your edit" once, not twice.
  const phrases = new Set(classes.map((edit) => EDIT_CLASS_PHRASES[edit] ?? 'your edit'))
  const kept = joinWithAnd([...phrases]) || 'your edit'
  const sentence = `${kept.charAt(0).toUpperCase()}${kept.slice(1)} kept`
  return adapted ? `${sentence}, adjusted to the new timing.` : `${sentence}.`
}

/**
 * Puts commas between all but the last phrase: a, b, c gives "a, b and c". With one phrase the
 * empty first part is filtered out, so no stray "and" appears, and an empty list gives an empty
 * string.
 */
function joinWithAnd(phrases: readonly string[]): string {
  const others = phrases.slice(0, -1)
  return [others.join(', '), ...phrases.slice(-1)].filter(Boolean).join(' and ')
}
