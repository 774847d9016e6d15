/*
 * Runs the updating of Cuts through the real routes, against one test cloud that both tests share.
 * Each test signs in, makes a film of its own, compiles it and turns the result into a Cut, then
 * changes the film and checks how the Cut stands to it. The first goes on through preview,
 * refusals, update and undo. Its steps build on each other, since each save raises the version
 * that the next one has to name.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'
import { newTestFilm } from '@/cloud/test-film'
import type { CompositionCompileResult } from '@/frontend/lib/films/compositions/composition'
import type {
  CompositionUpdatePreview,
  CutCompositionCompatibility,
} from '@/frontend/lib/films/compositions/composition-update'
import type { Cut, TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'

let cloud: TestCloud
beforeAll(async () => {
  cloud = await startTestCloud()
})
afterAll(() => cloud.close())

const clipsOf = ({ data }: Cut) => normalizeTimeline(data.timeline).tracks.flatMap(({ clips }) => clips)

/** As a person would: the first clip is silent now, the second one shorter. */
function edit(clip: TimelineClip): TimelineClip {
  // Muting counts as an edit of the mix and the shorter length as a trim, which is what the
  // compatibility is asked for below. Later clips are not moved up.
  if (clip.sourceName === 'Gate') return { ...clip, muted: true }
  return clip.sourceName === 'Lamp' ? { ...clip, out: 2, duration: 2 } : clip
}

test('a Cut takes up a new Take and keeps what the person edited', async () => {
  const send = await cloud.signIn()
  const { ask, movie, approve } = await newTestFilm(send, { Dawn: ['Gate', 'Lamp', 'Sea'] })
  await ask('POST', `${movie}/compositions/seed`, {})
  const { render } = await ask<CompositionCompileResult>('POST', `${movie}/compositions/main/compile`)
  const made = await ask<{ cut_id: string }>('POST', `${movie}/render-compositions/${render.id}/cut`, {
    name: 'Cut',
  })
  const path = `${movie}/cuts/${made.cut_id}`
  const compatibility = () => ask<CutCompositionCompatibility>('GET', `${path}/composition-compatibility`)
  expect(await compatibility()).toMatchObject({ state: 'current', classification: { class: 'linked' } })

  const cut = await ask<Cut>('GET', path)
  const timeline = normalizeTimeline(cut.data.timeline)
  const tracks = timeline.tracks.map((track) => ({ ...track, clips: track.clips.map(edit) }))
  // Sends the same edited timeline each time, so a second save changes the version and nothing
  // that a person would see.
  const save = (version: number) =>
    ask('PUT', path, { data: { ...cut.data, timeline: { ...timeline, tracks } }, expected_version: version })
  await save(1)
  // Both Shots get a new Take, but just the trim of Lamp conflicts with it. Muting Gate has
  // nothing to do with which file plays.
  const newer = [await approve('Gate', 'two-of-her.mp4'), await approve('Lamp', 'two-of-her.mp4')]
  expect(await compatibility()).toMatchObject({
    state: 'conflict',
    classification: { overrides: { mix: 1, trims: 1 } },
  })

  const preview = () => ask<CompositionUpdatePreview>('POST', `${path}/composition-update/preview`, {})
  const seen = await preview()
  const [conflict] = seen.report?.conflicts ?? []
  expect(seen).toMatchObject({
    up_to_date: false,
    cut_version: 2,
    base_compile_record_id: render.id,
    semantic_changes: [{ kind: 'source_changed' }, { kind: 'source_changed' }],
  })
  // The one conflict is named by the id of its clip, and the titles turn that into words.
  expect(seen.titles[conflict?.item_id ?? '']).toBe('Lamp')
  const apply = (shown: CompositionUpdatePreview, more: object = {}) =>
    send('POST', `${path}/composition-update/apply`, {
      expected_cut_version: shown.cut_version,
      expected_base_compile_record_id: shown.base_compile_record_id,
      target_compile_record_id: shown.target_compile_record_id,
      preview_hash: shown.preview_hash,
      resolutions: {},
      ...more,
    })
  // Nothing was decided and open conflicts were not accepted, so the update is refused and the Cut
  // stays at version 2.
  expect((await apply(seen)).body.error).toBe('unresolved_conflicts')
  // Raises the version to 3, while the preview seen before still names 2. Open conflicts are
  // accepted here, so they can't be the reason for the refusal.
  await save(2)
  expect((await apply(seen, { accept_unresolved: true })).body.error).toBe('cut_version_conflict')

  // Needs a fresh preview for the new version. The clamped choice plays the new file for the two
  // seconds that the person left of Lamp.
  const resolutions = { [conflict?.id ?? '']: 'keep_mine_clamped' }
  const { body } = await apply(await preview(), { resolutions })
  const updated = body as Cut & { base_compile_record_id: string }
  expect(updated.base_compile_record_id).toBe(seen.target_compile_record_id)
  // Gate now lasts 9 seconds, so Lamp begins at 9 and ends at 11. Sea begins at 12 because
  // shortening Lamp had left a gap of one second before it, which is kept.
  expect(
    clipsOf(updated).map(({ sourceName, mediaId, start, duration, muted }) => ({
      sourceName,
      isNew: newer.some(({ id }) => id === mediaId),
      start,
      duration,
      muted,
    })),
  ).toEqual([
    { sourceName: 'Gate', isNew: true, start: 0, duration: 9, muted: true },
    { sourceName: 'Lamp', isNew: true, start: 9, duration: 2 },
    { sourceName: 'Sea', isNew: false, start: 12, duration: 3 },
  ])
  expect(updated.data.media).toHaveLength(2)
  expect(await compatibility()).toMatchObject({ state: 'current' })
  expect(await preview()).toMatchObject({ up_to_date: true })

  // Who undoes the update says so with the next save.
  const undo = (expected: string) =>
    send('PUT', path, {
      data: cut.data,
      expected_version: updated.version,
      base_compile_record_id: render.id,
      expected_base_compile_record_id: expected,
    })
  // The Cut is based on the newer film by now, so an undo that expects the old one is refused.
  expect((await undo(render.id)).body.error).toBe('cut_base_changed')
  expect((await undo(updated.base_compile_record_id)).body.source_compile_record_id).toBe(render.id)
  // Stale and not in conflict: the undo put back the data read before the edits, so no edit stands
  // against the new Takes.
  expect(await compatibility()).toMatchObject({ state: 'stale' })
})

test('a Cut hears of a Shot that is added later, also while nobody looks at the composition', async () => {
  const send = await cloud.signIn()
  // Dusk starts without Shots and gets its first one below, as the second scene.
  const { ask, movie, addSequence } = await newTestFilm(send, { Dawn: ['Gate'], Dusk: [] })
  await ask('POST', `${movie}/compositions/seed`, {})
  const { render } = await ask<CompositionCompileResult>('POST', `${movie}/compositions/main/compile`)
  const cuts = `${movie}/render-compositions/${render.id}/cut`
  const { cut_id: id } = await ask<{ cut_id: string }>('POST', cuts, { name: 'Cut' })
  const compatibility = `${movie}/cuts/${id}/composition-compatibility`
  expect(await ask('GET', compatibility)).toMatchObject({ state: 'current' })
  const scenes = await ask<{ id: string }[]>('GET', `${movie}/scenes`)
  await addSequence(`${movie}/scenes/${scenes[1]?.id}`, ['Sea'])
  // Nothing has opened or compiled the composition since the Shot was added. Asking for the
  // compatibility is enough to bring it up to date with its scenes.
  expect(await ask('GET', compatibility)).toMatchObject({ state: 'stale' })
})
