/*
 * Checks the choice of connection row by row. Each row becomes a real request, whose traits are
 * judged once with a direct route and once without. Where there is none, whatever isn't sent
 * exactly once must go over the cloud session.
 */
import { expect, test } from 'vitest'
import { connectionFor, traitsOf } from './request-connection'

const once = { kind: 'once' }
const cloud = { kind: 'cloud' }
const recovered = (primaryMs: number, alternateMs: number) => ({ kind: 'recovered', primaryMs, alternateMs })
/**
 * The times follow from the base of 2500 passed below: min(1250, 2500) for reads, 2 * 2500 for
 * media, min(2500, 2500) for jobs.
 */
const read = recovered(1250, 4000)
const media = recovered(5000, 15_000)
const job = recovered(2500, 7000)
/**
 * The ids are hex digits, since the pattern for inspections refuses an id such as `u`.
 */
const inspection = '/universes/1a/movies/2b/storyboards/3c/clip-batches/inspect'

test.each([
  ['POST', '/ai/generate-video', {}, once],
  ['POST', '/universes/u/movies/m/cuts/c/export', {}, once],
  ['POST', '/credits/checkout-session', {}, once],
  ['POST', '/ai/generate-text', {}, cloud],
  ['GET', '/ai/generations/0a-1b', {}, job],
  ['GET', '/universes/u/movies/m/cuts/c/export/quote', {}, job],
  ['POST', '/universes/u/movies/m/cuts/c/export/quote', {}, cloud],
  ['GET', '/universes', {}, read],
  ['GET', '/universes', { accept: 'text/event-stream' }, cloud],
  ['GET', '/agent/Stream/7', {}, cloud],
  ['GET', '/agent/streams', {}, read],
  ['HEAD', '/images/a.png', {}, cloud],
  ['PUT', '/universes/1', {}, cloud],
  ['GET', '/images/a.png', {}, media],
  ['GET', '/video-proxy?url=x', {}, media],
  ['GET', '/media/exports/7/download', {}, media],
  ['GET', '/universes/1', { range: 'bytes=0-' }, media],
  ['GET', '/splats/a.spz?__tembrel_spz_retry=1', {}, { kind: 'direct first', deadlineMs: 5000 }],
  ['GET', '/splats/a.spz?__tembrel_spz_retry=1', { range: 'bytes=0-' }, media],
  ['POST', inspection, {}, read],
])('%s %s %o', (method, path, headers, connection) => {
  const request = new Request(`tembrel-studio://app/api${path}`, { method, headers })
  expect(connectionFor(traitsOf(request), true, 2500)).toEqual(connection)
  // `once` is compared by identity, so a row must hold the shared constant and not an equal
  // object.
  expect(connectionFor(traitsOf(request), false, 2500)).toEqual(connection === once ? once : cloud)
})
