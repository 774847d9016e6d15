/*
 * Checks the way from form state to request body, and from a sent order to its final result.
 * `build` completes a partial form and runs `buildGenerationRequest`; the body builders for
 * pictures, clips and sounds then turn that request into what is sent, so a case states just the
 * fields that matter to it. The job tests go through `follow`, which replaces `fetch` with a queue
 * of answers and runs the orchestrator on a faked clock, so that the pauses between looks take no
 * real time.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import { DEFAULT_AUDIO_GENERATION_SETTINGS } from '@/frontend/lib/making/generation-settings/audio-settings'
import { settingsOfEdit } from '@/frontend/lib/making/generation-settings/edit-settings'
import { getDefaultImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import { getDefaultTextGenerationSettings } from '@/frontend/lib/making/generation-settings/text-settings'
import { DEFAULT_VIDEO_GENERATION_SETTINGS } from '@/frontend/lib/making/generation-settings/video-settings'
import { audioRequestBody } from './audio-generation-service'
import { buildGenerationRequest } from './build-generation-request'
import type { GenerationFormState } from './form-state'
import type {
  AudioGenerationRequest,
  ImageGenerationRequest,
  VideoGenerationRequest,
} from './generation-request'
import { imageRequestBody } from './image-generation-service'
import { orchestrator } from './orchestrator'
import { videoRequestBody } from './video-request-body'

const image = getDefaultImageGenerationSettings('character')
const video = DEFAULT_VIDEO_GENERATION_SETTINGS
const audio = DEFAULT_AUDIO_GENERATION_SETTINGS

/**
 * Fields in `form` replace the defaults one by one, so a case that changes `type` must bring the
 * settings of that medium too, or it would keep those of a picture.
 */
const build = (form: Partial<GenerationFormState>) =>
  buildGenerationRequest({ type: 'image', settings: image, template: '', ...form })

/**
 * Runs both steps, building the request and then the body, so a failure here can come from either.
 * The cast holds because `type` is fixed to `video`.
 */
const videoBody = (settings: Partial<typeof video>, template = '', context = '') => {
  const form = { type: 'video' as const, settings: { ...video, ...settings }, template, context }
  return videoRequestBody(build(form) as VideoGenerationRequest)
}

describe('prompts', () => {
  const scope = { context: 'A lamplighter.', entityType: 'character' }

  // The expected strings fix an order of precedence: typed words replace a composed prompt whole
  // and are not merged with it. The 3D case ends with an empty prompt although a context is given,
  // and still passes, because its picture is input enough.
  test.each([
    [
      'the context leads',
      { template: 'At dawn', ...scope },
      'Context — character:\nA lamplighter.\n\nUser intent:\nAt dawn',
    ],
    [
      'typed words win over composed ones',
      { template: 'Mine', settings: { ...image, structuredPrompt: { scene: 'Theirs' } } },
      'Mine',
    ],
    [
      'a composed prompt is enough',
      { settings: { ...image, structuredPrompt: { scene: 'Rain', mood: 'Calm' } } },
      'Rain. Calm mood',
    ],
    [
      'a model needs only its picture',
      { purpose: 'gallery_3d', settings: { ...image, imageUrl: '/a.png' }, ...scope },
      '',
    ],
    [
      'lips speak no context',
      {
        type: 'video' as const,
        template: 'Hello',
        settings: { ...video, model: 'kwaivgi/kling-lip-sync' },
        ...scope,
      },
      'Hello',
    ],
  ])('%s', (_name, form, prompt) => {
    expect(build(form).prompt).toBe(prompt)
  })

  // Both forms fail while the request is built, before anything is sent. The upscale has no words
  // either, yet its message must name the missing picture and not the prompt.
  test.each([
    ['nothing typed', {}, /enter a prompt/],
    [
      'an upscale without a picture',
      { settings: { ...image, model: 'tembrel/crystal-upscaler' } },
      /image URL to upscale/,
    ],
  ])('%s is refused with a sentence', (_name, form, sentence) => {
    // The call is wrapped in a function so that `toThrow` can catch the error itself.
    expect(() => build(form)).toThrow(sentence)
  })

  test('a long clip prompt is cut, but no emoji in half', () => {
    // A moon takes two UTF-16 units, so the input is 2502 units long. Keeping one unit more than
    // the 2498 letters would leave half a moon, so the whole sign goes and the ellipsis follows
    // the last letter.
    const { prompt } = videoBody({}, `${'a'.repeat(2498)}🌙🌙`)
    expect(prompt).toBe(`${'a'.repeat(2498)}…`)
  })

  test("a scene's script is asked for in panels", () => {
    const settings = getDefaultTextGenerationSettings()
    // This template has a place for its context, so `rain` lands inside the sentence; a template
    // without `{context}` gets the labelled blocks of the first prompt case instead.
    const request = build({
      type: 'content',
      settings,
      template: 'Write {context}',
      entityType: 'scene',
      context: 'rain',
    })
    expect(request).toMatchObject({ context: 'Write rain', settings: { systemPrompt: /# Panel N: Title/ } })
  })
})

describe('what is sent', () => {
  test('a picture: its references in order, no more than the model makes, no lettering in scenes', () => {
    const settings = {
      ...image,
      model: 'google/nano-banana-3/edit',
      numImages: 10,
      flux2EditBackgroundImageUrl: '/place.png',
      flux2EditCharacterImageUrls: ['', '/tove.png', '/walk.mp4'],
    }
    const request = build({ settings, template: 'Tove, @image_2, waits', entityType: 'scene' })
    expect(imageRequestBody(request as ImageGenerationRequest)).toMatchObject({
      prompt: expect.stringMatching(/^Tove, image 2, waits\. No text/),
      settings: { num_images: 4, image_urls: ['/place.png', '/tove.png'] },
    })
  })

  // The first model gets the mask as the last picture, the second in a field of its own.
  // `toMatchObject` compares arrays in full length, so the second case also proves that the mask
  // is not in the list as well.
  test.each([
    ['google/nano-banana-3/edit', { image_urls: ['/tove.png', 'data:mask'] }],
    ['openai/gpt-image-2.6/flare/edit', { image_urls: ['/tove.png'], mask_url: 'data:mask' }],
  ])('a painted area, as %s takes it', (model, sent) => {
    const settings = { ...image, model, flux2EditCharacterImageUrls: ['/tove.png'], editMaskUrl: 'data:mask' }
    const request = build({ settings, template: 'A red scarf' })
    expect(imageRequestBody(request as ImageGenerationRequest)).toMatchObject({
      prompt: expect.stringMatching(/^A red scarf\n\nUse the last reference image as a black-and-white mask/),
      settings: sent,
    })
  })

  // The source measures 2000 × 1500. The last model is given a size in pixels, whose height
  // becomes 1504, which is 94 × 16, while 1500 is no multiple of 16.
  test.each([
    ['google/nano-banana-3/edit', { aspect_ratio: 'auto', resolution: '2K' }],
    ['blackforestlabs/flux-3.1/fast/edit-image', { aspect_ratio: undefined, resolution: '2k' }],
    ['openai/gpt-image-2.6/flare/edit', { image_size: { width: 2000, height: 1504 } }],
  ])('an edit by %s: one picture like its source, whatever new ones are like', (model, sent) => {
    // None of these wishes for new pictures may reach the edit: the count must fall to 1, and
    // shape and resolution must follow the source.
    const forNewOnes = { numImages: 4, aspectRatio: '1:8', imageSize: 'portrait_16_9', imageResolution: '4K' }
    const chosen = { ...image, ...forNewOnes, model, flux2EditCharacterImageUrls: ['/tove.png'] }
    const settings = settingsOfEdit(chosen, { width: 2000, height: 1500 })
    const request = build({ settings, template: 'A red scarf' })
    const body = imageRequestBody(request as ImageGenerationRequest)
    expect(body.settings).toMatchObject({ num_images: 1, image_urls: ['/tove.png'], ...sent })
  })

  test.each([
    [
      'a sound file',
      { model: 'kwaivgi/kling-lip-sync', lipSyncAudioFile: '/a.mp3' },
      { audio_file: '/a.mp3', text: undefined },
    ],
    [
      'a video after another',
      { model: 'kling/v4/reference-to-video', videoUrl: '/a.mp4', klingO3Tier: 'pro' },
      { video_urls: ['/a.mp4'], resolution: '1080p', keep_audio: true },
    ],
    [
      'subtitles',
      { model: 'veed/subtitles', videoUrl: '/a.mp4', veedBaselineWeight: 700 },
      { customization: { text_customizations: { baseline: { weight: 700 } } } },
    ],
    [
      'frames in place of references',
      { model: 'bytedance/seedance-2.0/image-to-video', startImageUrl: '/a.png' },
      { image_urls: ['/a.png'] },
    ],
  ])('a clip: %s', (_name, settings, sent) => {
    // Every case has `Go` as its words, yet the one with a sound file expects no `text`.
    // `keep_audio` is not set by its case, so it comes from the default settings.
    expect(videoBody(settings, 'Go').settings).toMatchObject(sent)
  })

  test('shared notes are spoken in the first shot alone', () => {
    // The prompt mode is left alone, since more than one shot is enough to send shots. The middle
    // one is blank and drops out, so two prompts remain. `$&` means "the matched text" in a
    // JavaScript replacement string; the spoken words must come through with it unchanged.
    const { prompt, settings } = videoBody({
      klingMultiPrompt: ['Tove waits', '', 'The lamp burns'].map((words) => ({
        prompt: words,
        duration: '5',
      })),
      structuredPrompt: { audioNotes: 'Music: a harp\nSpoken words: "It is $& late"' },
    })
    const shots = (settings as { multi_prompt: { prompt: string }[] }).multi_prompt.map((shot) => shot.prompt)
    // The shots carry the words, so a clip without a template is accepted and its own prompt stays
    // empty.
    expect(prompt).toBe('')
    // `[^]*` also matches line breaks, which `.` does not.
    expect(shots).toEqual([
      expect.stringMatching(/^SPOKEN SCRIPT.*\nSpoken words: "It is \$& late"[^]*Tove waits[^]*a harp/),
      expect.stringMatching(/^The lamp burns[^]*a harp\nDo not repeat spoken words/),
    ])
  })

  // The first case gives no sound of its own in the settings, so the template must decide. The
  // second has the same words in the template and in `musicPrompt`, and they must not be sent
  // twice.
  test.each([
    [
      'the sample sound is no order',
      { model: 'mirelo-ai/sfx2.0/video-to-audio', videoUrl: '/a.mp4' },
      { text_prompt: 'A bell' },
    ],
    [
      'music is described once',
      { model: 'minimax/music-2.6', musicPrompt: 'A bell', lyrics: 'La' },
      { prompt: 'A bell' },
    ],
  ])('a sound: %s', (_name, settings, sent) => {
    const request = build({ type: 'audio', settings: { ...audio, ...settings }, template: 'A bell' })
    expect(audioRequestBody(request as AudioGenerationRequest).settings).toMatchObject(sent)
  })
})

/** Answers one request after another; `Error` stands for a lost connection. */
async function follow(...answers: (object | Error)[]) {
  // The clock is faked before the order starts, so that its time limits and pauses are set on the
  // fake one.
  vi.useFakeTimers()
  // Once the queue is empty, further requests fail too, with `undefined` thrown. A ready
  // `Response` is passed on as it is, which lets a case choose the status code.
  const fetch = vi.fn(async () => {
    const answer = answers.shift()
    if (answer === undefined || answer instanceof Error) throw answer
    if (answer instanceof Response) return answer
    return Response.json(answer)
  })
  vi.stubGlobal('fetch', fetch)
  // The failure is turned into its message before the clock moves, so a rejection during that time
  // is already handled.
  const result = orchestrator.generate(build({ template: 'A lamp' })).then(
    (value) => value,
    (failure: Error) => failure.message,
  )
  // The longest case needs two pauses of 5 seconds, well within these 30. The async form lets
  // promise callbacks run between the timers.
  await vi.advanceTimersByTimeAsync(30_000)
  return result
}

describe('a job', () => {
  afterEach(() => vi.useRealTimers())

  // The status and the id lead to polling. The cost stands in this first answer alone and must
  // survive into the final result.
  const started = { status: 'generating', generationId: '7', usage: { cost: 0.04 } }

  test('is followed past a lost answer until its files stand', async () => {
    const done = { status: 'completed', result_urls: ['/a.png', '/b.png'] }
    await expect(follow(started, new Error('lost'), { status: 'generating' }, done)).resolves.toMatchObject({
      urls: ['/a.png', '/b.png'],
      usage: { cost: 0.04, model: 'google/nano-banana-3' },
    })
  })

  test('may have written words, which stand in no file', async () => {
    const done = { status: 'completed', text: 'She lights it.' }
    await expect(follow(started, done)).resolves.toMatchObject({ text: 'She lights it.' })
  })

  test('ends without an error when it was cancelled', async () => {
    await expect(follow(started, { status: 'canceled' })).resolves.toMatchObject({ status: 'canceled' })
  })

  test('may go on when its first answer was lost on the way', async () => {
    // A 502 does not tell whether the job was started, so the message must send the person to the
    // results.
    const lost = Response.json({ message: 'Couldn’t connect to Tembrel.' }, { status: 502 })
    await expect(follow(lost)).resolves.toContain('Check AI Generations for the result')
  })

  test('says why it failed', async () => {
    await expect(follow(started, { status: 'failed' })).resolves.toMatch(/^Generation failed\./)
    const failure = 'No words could be heard.'
    await expect(follow(started, { status: 'failed', failure })).resolves.toBe(failure)
  })
})
