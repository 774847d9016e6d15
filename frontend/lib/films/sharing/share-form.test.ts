/*
 * Checks both ends of sharing a film: the payload built from the form, and the reading of the
 * service's answer. A table of durations and resolutions in between pins down what counts as a
 * Short. The answers are real Response objects, so no request is made.
 */
import { expect, test } from 'vitest'
import type { FinalCut } from '../cuts/use-final-cuts'
import { readSocialShareResponse } from './post-film'
import { buildSocialPostPayload, isYouTubeShortFormat, newSharePost } from './share-form'

/**
 * The name is longer than a title may be: of its 120 characters the form keeps 100.
 */
const film = { name: 'A'.repeat(120), export_settings: {} } as FinalCut

test('a post names its files where the service can fetch them, and its hashtags without signs', () => {
  // Commas and runs of spaces both separate tags, and one leading sign is removed from each, so
  // "##c" becomes "#c".
  const form = { ...newSharePost(film, 'youtube'), hashtags: '#a, b  ##c' }
  // One path comes without a leading slash and one with it; both must end up as full addresses
  // under /api.
  expect(buildSocialPostPayload('youtube', 'videos/u/a.mp4', '/temp/u/b.jpg', form)).toMatchObject({
    post_type: 'video',
    video_url: 'https://studio.tembrel.example/api/videos/u/a.mp4',
    thumbnail_url: 'https://studio.tembrel.example/api/temp/u/b.jpg',
    hashtags: ['a', 'b', '#c'],
    privacy: 'private',
  })
  // A missing thumbnail stays empty and must not turn into an address that leads nowhere.
  expect(buildSocialPostPayload('youtube', '/videos/u/a.mp4', '', form).thumbnail_url).toBe('')
  expect(form.title).toHaveLength(100)
})

// Square counts as well as upright, and "×" separates the sides as "x" does. A duration of zero,
// one of 181 seconds and a resolution without two numbers are all turned down.
test.each([
  [45, '1080x1920', true],
  [45, '1080×1080', true],
  [45, '1920x1080', false],
  [181, '1080x1920', false],
  [0, '1080x1920', false],
  [45, 'HD', false],
])('%d seconds at %s are a Short: %s', (duration, resolution, isShort) =>
  expect(isYouTubeShortFormat(duration, resolution)).toBe(isShort),
)

// One case for each way to fail: a refusal with a reason, a refusal without a body, and a success
// whose JSON is not an object.
test.each([
  [Response.json({ error: 'No channel.' }, { status: 400 }), 'No channel.'],
  [new Response(null, { status: 502 }), 'Could not share this video (502). Please try again.'],
  [Response.json('ok'), 'The sharing service returned an invalid response.'],
])('a refused post says why', (answer, message) =>
  expect(readSocialShareResponse(answer)).rejects.toThrow(message),
)
