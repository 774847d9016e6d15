/*
 * Answers questions about a film's Cut, the open one or else the newest. Requests to change the
 * edit are handed on as an instruction, together with the selected clips, to be made into a plan.
 * The other two only read: one compares the lengths of the visible video clips, the other compares
 * the film's own clips with the media that the timeline uses. All of them find their Cut in the
 * same way, and all ask back if the film has none.
 */
import { movieMedia } from '@/cloud/films/cut-media/movie-media'
import type { StoredRecord } from '@/cloud/records/store'
import { linkTo } from '@/cloud/writing/studio-address'
import { usedMediaIds } from '@/frontend/lib/films/cut-document/cut-media'
import type { CutData } from '@/frontend/lib/films/cut-document/cut-types'
import { formatShortDuration } from '@/frontend/lib/films/cut-document/frame-times'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import { AskBack } from '../ask-back'
import { planFor } from '../cut-plans/edit-open-cut'
import { inLines } from '../world/tell-about'
import { type Asked, prompt } from './studio-prompt'

/**
 * Serves both as the question to recognise and as the instruction for the plan, so the two can't
 * drift apart.
 */
const tighten = 'Tighten the rhythm of this edit'

export const cutPrompts = [
  prompt(tighten, 'card', (asked) => editCut(asked, tighten)),
  prompt('Suggest where a cut would help', 'counted', longClips),
  prompt('Which clips are not used yet?', 'counted', unusedClips),
  prompt(/^Preview a (?:slide|rise) entrance for the selected title in this Cut\.$/, 'card', (asked) =>
    editCut(asked, asked.question.text),
  ),
]

/** The open Cut. A film's composition has none, so there the newest one counts. */
function openCut({ question, about, store }: Asked): StoredRecord {
  const cuts = store.children('cut', about)
  // A Cut that comes with the question wins over the newest one. The sort compares dates as text,
  // so `updatedAt` has to be written in a form whose order as text is its order in time.
  const cut = question.cut ?? cuts.toSorted((one, other) => other.updatedAt.localeCompare(one.updatedAt))[0]
  if (!cut) throw new AskBack('This film has no Cut yet. Make one first, and ask me again.')
  return cut
}

const editCut = (asked: Asked, instruction: string) =>
  planFor(openCut(asked), instruction, asked.question.selectedClipIds, asked.hands)

/**
 * The cast checks nothing at run time. Both readers below rely on the stored data having a
 * `timeline` and a `media` list.
 */
const dataOf = ({ fields }: StoredRecord) => fields.data as CutData

function longClips(asked: Asked) {
  const cut = openCut(asked)
  const { timeline, media } = dataOf(cut)
  // Hidden tracks and those of other kinds are left out, so that sound or titles don't shift the
  // average.
  const clips = normalizeTimeline(timeline)
    .tracks.filter(({ kind, hidden }) => kind === 'video' && !hidden)
    .flatMap((track) => track.clips)
  if (clips.length < 2) return { content: `${linkTo(cut, asked.store)} has too few clips to compare them.` }
  // A clip stands out when it lasts more than 1.4 times the average, itself included. Lengths of
  // 2, 2, 2 and 6 average 3, so the limit is 4.2 and only the last is named.
  const usual = clips.reduce((sum, { duration }) => sum + duration, 0) / clips.length
  const long = clips
    .filter(({ duration }) => duration > usual * 1.4)
    .toSorted((one, other) => other.duration - one.duration)
  const nameOf = (id: string | undefined) => media.find((one) => one.id === id)?.sourceName ?? 'A clip'
  if (long.length === 0) {
    return {
      content: `Nowhere stands out: the ${clips.length} clips last ${formatShortDuration(usual)} on average, and none much longer. If it still drags, cut where somebody has said their line.`,
    }
  }
  // The four longest at most, each with its midpoint as the suggested cut: a clip that starts at
  // 10 and lasts 6 is cut at 13.
  const lines = long
    .slice(0, 4)
    .map(
      ({ mediaId, start, duration }) =>
        `At ${formatShortDuration(start)}, “${nameOf(mediaId)}” lasts ${formatShortDuration(duration)}. A cut at ${formatShortDuration(start + duration / 2)} would halve it.`,
    )
  return {
    content: `The clips last ${formatShortDuration(usual)} on average. These are much longer:\n\n${inLines(lines)}`,
  }
}

function unusedClips(asked: Asked) {
  const { store } = asked
  const cut = openCut(asked)
  // Without a film above the Cut, the list of clips stays empty and the answer is that there are
  // none.
  const movie = store.find('movie', cut.parentId ?? '')
  const clips = movie ? movieMedia(movie, store).filter(({ type }) => type === 'video') : []
  const { timeline, media } = dataOf(cut)
  // One clip can be known by several keys, so each used id adds the id, the asset id and the
  // address of its media entry. An id without an entry stands for itself.
  const used = new Set(
    [...usedMediaIds(timeline)].flatMap((id) => {
      const known = media.find((one) => one.id === id)
      return known ? [known.id, known.assetId, known.url] : id
    }),
  )
  const left = clips.filter(({ id, url }) => !used.has(id) && !used.has(url))
  // Has to come before the next check: with no clips at all, none are left over either, and the
  // answer would claim that all 0 are used.
  if (clips.length === 0) return { content: 'This film has no clips yet.' }
  if (left.length === 0)
    return { content: `${linkTo(cut, store)} uses all ${clips.length} clips of the film.` }
  // Names eight clips at most and counts the rest: of eleven unused ones, the last line says “And
  // 3 more.” The source is linked only if its record is found.
  const lines = left.slice(0, 8).map(({ sourceName, sourceId, duration }) => {
    const place = store.find(['scene', 'movie', 'character', 'place', 'item'], sourceId ?? '')
    return `“${sourceName}”, ${formatShortDuration(duration ?? 0)}${place ? `, of ${linkTo(place, store)}` : ''}`
  })
  const more = left.length > lines.length ? `\n\nAnd ${left.length - lines.length} more.` : ''
  return {
    content: `${linkTo(cut, store)} leaves out ${left.length} of ${clips.length} clips:\n\n${inLines(lines)}${more}`,
  }
}
