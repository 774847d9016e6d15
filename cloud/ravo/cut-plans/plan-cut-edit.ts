/*
 * Turns an instruction into a stored preview of an edited Cut and leaves the Cut itself alone. The
 * wish that is read from the words leads to a new entrance for a title, to tighter clips or to an
 * earlier film. Each way yields the whole film as it would be, with the changes to show and the
 * operations behind them, or refuses with a reason. Plans are records below their Cut, and a
 * restore depends on the film that the last applied one has kept.
 */
import { randomUUID } from 'node:crypto'
import { isDeepStrictEqual } from 'node:util'
import { contentHash } from '@/cloud/records/content-hash'
import { Refusal } from '@/cloud/records/refusal'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { Cut, CutData, Timeline, TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { clipEnd } from '@/frontend/lib/films/cut-document/edit-result'
import { formatShortDuration } from '@/frontend/lib/films/cut-document/frame-times'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import { updateClip } from '@/frontend/lib/films/cut-document/update-clips'
import type { CutEditPlan } from '@/frontend/lib/ravo/chat/agent-records'
import { namedClips } from './named-clips'
import { type CutWish, readCutWish } from './read-cut-wish'
import { picturesOf, tightenClips } from './tighten-clips'

type Plan = CutEditPlan['plan']

export interface StoredCutPlan {
  plan: Plan
  /** The Cut as the plan would leave it. */
  after: CutData | null
  /** Of an applied plan: the Cut as it was before, and what was answered. */
  former?: CutData | null
  answer?: { applied_version: number; after_hash: string }
}

export const storedCutPlan = ({ fields }: StoredRecord) => fields as unknown as StoredCutPlan

/**
 * A preview can be applied for half an hour. After that, the next plan that is made for the Cut
 * deletes it.
 */
const holdsMs = 30 * 60_000

/** Prepares an edit of a Cut as it is now, which waits until the person applies it. */
export function planCutEdit(
  cut: StoredRecord,
  { instruction, selected }: { instruction: string; selected: readonly string[] },
  store: Store,
): StoredRecord {
  const wish = readCutWish(instruction)
  if (!wish) {
    throw new Refusal(
      422,
      'Ask for a title’s entrance, for tighter clips, or to restore the Cut as it was before the last edit.',
    )
  }
  const { data, content_hash: baseHash = '' } = cut.fields as unknown as Cut
  const edit = plannedEdit(wish, { cut, instruction, data, selected }, store)
  const plan: Plan = {
    id: randomUUID(),
    preview_hash: contentHash([baseHash, edit.after]),
    kind: wish.do === 'restore' ? 'restore' : 'edit',
    status: 'ready',
    base_version: cut.version,
    base_hash: baseHash,
    expires_at: new Date(Date.now() + holdsMs).toISOString(),
    instruction,
    changes: edit.changes,
    operations: edit.operations,
  }
  // Comes after the edit is planned: a wish that is refused throws before this and leaves the
  // older plans as they are.
  forgetFilms(cut, store)
  const fields: StoredCutPlan = { plan, after: edit.after }
  return store.create('cutEditPlan', { ...fields }, { parent: cut, id: plan.id })
}

/** Each holds a whole film, which only the last one that was applied still needs. */
function forgetFilms(cut: StoredRecord, store: Store): void {
  const last = lastApplied(cut, store)
  for (const record of store.children('cutEditPlan', cut)) {
    const { plan, answer, former } = storedCutPlan(record)
    // A preview that was never applied goes with its expiry. An applied one keeps its record and
    // answer for repeated requests and loses only its films; asking for `former` spares those that
    // were emptied before.
    if (!answer && hasExpired(plan)) store.remove(record)
    else if (answer && former && record.id !== last?.id) store.change(record, { former: null, after: null })
  }
}

/**
 * Having an answer is what marks a plan as applied. The order is that of the versions the Cut
 * reached, so the last one is the latest edit by Ravo.
 */
const lastApplied = (cut: StoredRecord, store: Store) =>
  store
    .children('cutEditPlan', cut)
    .filter((record) => storedCutPlan(record).answer)
    .toSorted((one, other) => versionAfter(one) - versionAfter(other))
    .at(-1)

const versionAfter = (record: StoredRecord) => storedCutPlan(record).answer?.applied_version ?? 0

export const hasExpired = ({ expires_at: end = '' }: Plan) => Date.parse(end) <= Date.now()

interface Asked {
  cut: StoredRecord
  instruction: string
  data: CutData
  selected: readonly string[]
}

type Edit = { after: CutData } & Required<Pick<Plan, 'changes' | 'operations'>>

function plannedEdit(wish: CutWish, asked: Asked, store: Store): Edit {
  if (wish.do === 'restore') return restoredCut(asked, store)
  return wish.do === 'tighten' ? tightened(asked) : withEntrance(wish.motion, asked)
}

const entrances = { none: 'Stands still', rise: 'Rises', slide: 'Slides in' }

function withEntrance(motion: keyof typeof entrances, { data, selected }: Asked): Edit {
  const timeline = normalizeTimeline(data.timeline)
  const titles = timeline.tracks.flatMap(({ clips }) =>
    clips.filter((clip) => clip.text && clip.clipType === 'text'),
  )
  // A selected title goes first, and without one the only title of the Cut is meant. Two selected
  // titles, or several with none selected, leave it open which is meant, so that is refused. Other
  // selected clips don't count.
  const chosen = titles.filter(({ id }) => selected.includes(id))
  const meant = chosen.length > 0 ? chosen : titles
  const [title] = meant
  if (!title || meant.length > 1) {
    throw new Refusal(
      422,
      title ? 'Select the title that you mean, and ask me again.' : 'This Cut has no title yet.',
    )
  }
  const { timeline: after, changed } = updateClip(timeline, title.id, { text: { style: { motion } } })
  const now = entrances[title.text?.style.motion ?? 'none']
  // No change can have two reasons, so the entrance that the title had before decides which of
  // them is told.
  if (!changed) {
    throw new Refusal(
      422,
      now === entrances[motion]
        ? 'The title enters like this already.'
        : 'This title is locked. Unlock it first.',
    )
  }
  return {
    after: { ...data, timeline: after },
    changes: [
      {
        op: 'setMotion',
        clip_id: title.id,
        before: `“${title.text?.content}”: ${now}`,
        after: entrances[motion],
      },
    ],
    operations: [{ op: 'setMotion', clipId: title.id, motion }],
  }
}

/**
 * “Two seconds” and “12 frames” are lengths, but the number in “tighten clip 2” is not, as no unit
 * follows it.
 */
const exactLength = /\d\s*(?:s|sec|seconds?|frames?|%)\b|\b(?:one|two|three|half a|a) seconds?\b/i

const idsOf = (clips: readonly TimelineClip[]) => clips.map(({ id }) => id)

function tightened({ instruction, data, selected }: Asked): Edit {
  if (exactLength.test(instruction)) {
    throw new Refusal(
      422,
      'I take about a fifth off a clip. For an exact length, drag the end of the clip on the timeline.',
    )
  }
  const nameOf = ({ mediaId, sourceName }: TimelineClip) =>
    sourceName ?? data.media.find(({ id }) => id === mediaId)?.sourceName ?? 'Clip'
  const film = normalizeTimeline(data.timeline)
  const pictures = picturesOf(film)
  const named = namedClips(instruction, pictures, nameOf)
  // Clips named in the words go before selected ones. If there are neither, `meant` stays empty
  // and `tightenClips` picks the clips that last at least the average.
  const meant = named.length > 0 ? named : pictures.filter(({ id }) => selected.includes(id))
  const first = tightenClips(film, idsOf(meant))
  // Where the long ones can't, or are short already, the others can.
  const isLeftToMe = first.trims.length === 0 && meant.length === 0
  // Clips that the person named or selected are never swapped for others: if none of them can be
  // trimmed, the wish is refused below.
  const { timeline, trims } = isLeftToMe ? tightenClips(film, idsOf(pictures)) : first
  if (trims.length === 0) {
    throw new Refusal(
      422,
      'I can’t make these clips any tighter without cutting into a title or a sound. Trim them by hand.',
    )
  }
  return {
    after: { ...data, timeline },
    changes: trims.map(({ clip, duration }) => ({
      op: 'trim',
      clip_id: clip.id,
      before: `“${nameOf(clip)}”: ${formatShortDuration(clip.duration)}`,
      after: formatShortDuration(duration),
    })),
    operations: trims.map(({ clip, duration }) => ({ op: 'trim', clipId: clip.id, duration })),
  }
}

/** The Cut as it was before the last plan that was applied to it. */
function restoredCut({ cut, data }: Asked, store: Store): Edit {
  // A restore is itself applied as a plan and keeps the film that it replaced. If an edit led from
  // film A to B and a restore back to A, the next restore therefore leads to B again.
  const record = lastApplied(cut, store)
  const last = record && storedCutPlan(record)
  if (!last?.former) {
    throw new Refusal(422, 'I haven’t changed this Cut yet, so there is nothing to restore.')
  }
  const { former, plan, after } = last
  // Without this, a preview would be shown that changes nothing, for example after the edit was
  // taken back by hand.
  if (isSameFilm(data, former)) {
    throw new Refusal(422, `The Cut is already as it was before “${plan.instruction}”.`)
  }
  // Whoever has gone on working since must know that it goes, too.
  const now = after && isSameFilm(data, after) ? 'Now' : 'Now, with all that you have edited since'
  return {
    after: former,
    changes: [
      {
        op: 'restore',
        before: `${now}: ${sizeOf(data)}`,
        after: `Before “${plan.instruction}”: ${sizeOf(former)}`,
      },
    ],
    operations: [{ op: 'restore', planId: plan.id }],
  }
}

/** An editor that opens a Cut fills in what it lacks, which is no edit. */
const isSameFilm = (one: CutData, other: CutData) =>
  isDeepStrictEqual(normalizeTimeline(one.timeline), normalizeTimeline(other.timeline))

function sizeOf({ timeline }: CutData): string {
  const clips = clipsOf(normalizeTimeline(timeline))
  // The length is the latest end on any track, not the sum of the clips. The 0 is for a film
  // without clips, where the maximum of nothing would be minus infinity.
  const seconds = Math.max(0, ...clips.map(clipEnd))
  return `${clips.length} ${clips.length === 1 ? 'clip' : 'clips'}, ${formatShortDuration(seconds)}`
}

const clipsOf = ({ tracks }: Timeline) => tracks.flatMap(({ clips }) => clips)
