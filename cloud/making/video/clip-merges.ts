/*
 * Looks up the films that a call names and runs a merge job with their storage keys, in the order
 * sent. The first film sets the width and height of the result, so the order matters for more than
 * the sequence.
 */
import { type OwnFilm, ownFilm } from '@/cloud/media/own-files'
import { Refusal } from '@/cloud/records/refusal'
import { findSentText, sentTexts } from '@/cloud/records/sent-values'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import { mergeJob } from './merge-job'

export const clipMerges: RouteGroup = {
  routes: [{ method: 'POST', path: '/ai/merge-video-clips', runAsync: mergeClips }],
}

async function mergeClips(call: Call) {
  const { store, jobs, body } = call
  const films: OwnFilm[] = []
  // One after the other: a tool for each of many clips at once would keep everybody else waiting.
  for (const address of sentTexts(body.videoUrls)) films.push(await ownFilm(call, address))
  const [first] = films
  // The same film twice counts as two. Testing `first` also assures TypeScript that its size can
  // be read below.
  if (!first || films.length < 2) throw new Refusal(422, 'Choose at least two videos.')
  return jobs.run(store, mergeJob, {
    clips: films.map(({ key }) => key),
    width: first.width,
    height: first.height,
    universeId: findSentText(body.universeId),
    entityId: findSentText(body.entityId),
  })
}
