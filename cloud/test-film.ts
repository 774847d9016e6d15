/*
 * Builds a universe, a movie and its scenes by requests, so that a test starts from records which
 * the service itself has made. Everything is sent one after the other, which keeps scenes and
 * Shots in the order given. `shots` leads from a label to an id; `addSequence` fills it and
 * `approve` reads it, and a test can go on calling both afterwards.
 */
import { readFileSync } from 'node:fs'
import { expect } from 'vitest'
import type { Shot, Storyboard } from '@/frontend/lib/films/shots/shot'
import type { TestCloud } from './test-cloud'

type Send = Awaited<ReturnType<TestCloud['signIn']>>

/** Clips that tests use: two of three seconds, one of nine. */
export type TestClip = 'row-at-dusk.mp4' | 'someone-waits.mp4' | 'two-of-her.mp4'

/**
 * A movie of scenes with Shots, given by their names. Each Shot has an approved clip but those whose names end with
 * a question mark.
 */
export async function newTestFilm(send: Send, scenes: Record<string, string[]>) {
  // Stops the test at the first refused request and shows its answer, instead of going on with an
  // id that is missing.
  const ask = async <Body>(method: string, path: string, fields?: object): Promise<Body> => {
    const { status, body } = await send(method, path, fields)
    expect([200, 201, 204], JSON.stringify(body)).toContain(status)
    return body as Body
  }
  const make = async (path: string, fields: object) => (await ask<{ id: string }>('POST', path, fields)).id
  const universe = `/universes/${await make('/universes', { name: 'Arda' })}`
  const movie = `${universe}/movies/${await make(`${universe}/movies`, { name: 'Film' })}`
  // A label used twice keeps only the later id here, though both Shots exist.
  const shots: Record<string, string> = {}

  // Holds promises, not results, so that two approvals at the same time still share one upload of
  // a clip.
  const uploaded = new Map<TestClip, Promise<{ media_id: string; url: string }>>()
  const upload = (clip: TestClip) => {
    const content = new Uint8Array(readFileSync(new URL(`../test/media/${clip}`, import.meta.url)))
    const file = new File([content], clip, { type: 'video/mp4' })
    const sent = uploaded.get(clip) ?? send.upload('/inbox', file).then(({ body }) => body)
    uploaded.set(clip, sent)
    return sent
  }
  // The Shot must already stand in `shots`. Calling this for `Walk?` gives that Shot its clip
  // later.
  const approve = async (shot: string, clip: TestClip = 'row-at-dusk.mp4') => {
    const { media_id: id, url } = await upload(clip)
    const take = { media_asset_id: id, role: 'clip_candidate', status: 'approved' }
    await ask('POST', `${movie}/shots/${shots[shot]}/media`, take)
    return { id, url }
  }
  const addSequence = async (scene: string, labels: readonly string[]) => {
    const { data } = await ask<{ data: Storyboard }>('POST', `${scene}/storyboards`, { name: 'Sequence' })
    for (const label of labels) {
      const path = `${movie}/storyboards/${data.id}/shots`
      shots[label] = (await ask<{ data: Shot }>('POST', path, { label })).data.id
      // The question mark stays in the label and in the key: `shots['Walk?']`.
      if (!label.endsWith('?')) await approve(label)
    }
    return data.id
  }
  for (const [title, labels] of Object.entries(scenes)) {
    const scene = `${movie}/scenes/${await make(`${movie}/scenes`, { title })}`
    // A scene with an empty list is made, but has no sequence.
    if (labels.length > 0) await addSequence(scene, labels)
  }
  return { ask, universe, movie, shots, approve, addSequence }
}
