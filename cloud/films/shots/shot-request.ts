/*
 * Turns a stored shot and the settings sent with a call into an order for a picture or a clip. The
 * scene, storyboard, references and direction are gathered once and shared by both branches, so
 * the prompt and the pictures rest on the same state of the store. Each branch settles its model,
 * pictures and settings and returns a preview beside a body with the same prompt. What can't be
 * ordered ends in a Refusal with status 422.
 */
import { portraitsOf } from '@/cloud/media/portraits'
import { findAsset } from '@/cloud/media/stored-assets'
import { Refusal } from '@/cloud/records/refusal'
import { findSentText, sentNumber, sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import type { Shot, ShotMedia } from '@/frontend/lib/films/shots/shot'
import type { ShotGenerationPreview } from '@/frontend/lib/films/shots/shot-generation'
import { type ClipSource, isSeedanceClip, sentPictures } from '@/frontend/lib/films/takes/sent-pictures'
import { clipResolution } from '@/frontend/lib/films/takes/take-price'
import { variedDirection } from '@/frontend/lib/films/takes/take-revision'
import { text } from '@/frontend/lib/language/text'
import {
  type EntityReferenceCandidate,
  resolveEntityReferenceCandidates,
} from '@/frontend/lib/making/generations/entity-references'
import {
  frameModelForReferences,
  toReferenceImages,
} from '@/frontend/lib/making/generations/frame-references'
import { getVideoModelCapability, listDurations } from '@/frontend/lib/making/models/video-capabilities'
import { getVideoAudioCapability } from '@/frontend/lib/making/prompts/audio-direction'
import type { Scene } from '@/frontend/lib/records/scene'
import { saidBefore } from './said-before'
import { continuityOf } from './shot-continuity'
import { shotPrompt } from './shot-prompt'
import { sceneOfShot, shownShot } from './stored-shots'

/** What a model is asked for a take: in short for people, and in the form in which pictures and clips are ordered. */
export interface ShotRequest {
  preview: ShotGenerationPreview
  /**
   * Holds the same model and prompt as the preview, with most choices nested under settings.
   */
  body: Fields
  shot: Shot
}

/** Composes the request for a shot's next take out of all that is stored of the shot now. */
export function composeShotRequest(record: StoredRecord, sent: Fields, store: Store): ShotRequest {
  // Anything other than 'video' or 'image', a missing type included, is refused before the store
  // is read.
  const isClip = sent.media_type === 'video'
  if (!isClip && sent.media_type !== 'image') throw new Refusal(422, 'Choose a Frame or a Clip.')
  const scene = sceneOfShot(record, store)
  const shot = shownShot(record, store) as unknown as Shot
  // sceneOfShot has already thrown if the storyboard is gone, so a shot without one never gets
  // this far.
  const storyboard = store.find('storyboard', record.parentId ?? '')
  const references = referencesOf(shot, scene, store)
  const settings = sentRecord(sent.settings)
  // Worked out before the rest because saidBefore has to look at the very words that the prompt
  // will contain.
  const direction = variedDirection(sentText(shot.notes), sentText(sent.direction_override))
  const told = {
    shot,
    direction,
    isClip,
    scene: scene.fields,
    ...saidBefore(record, direction, references, store),
    artDirection: sentText(storyboard?.fields.art_direction),
    references,
  }
  const take = { shot, record, references, settings, model: sentText(sent.model), store }
  // A clip gets a function instead of a finished prompt, since only clipRequest finds out whether
  // the model will make sound.
  const request = isClip
    ? clipRequest(take, (audio) => shotPrompt({ ...told, audio }))
    : frameRequest(take, shotPrompt(told))
  const { start_image, video_urls } = request.preview
  // This has to wait for the request, which alone knows whether a start picture or a clip to
  // continue was found. Either can stand in for words. The preview of a frame has neither, so a
  // frame needs a direction even when it has reference pictures.
  if (!told.direction && !start_image && !video_urls?.length) {
    throw new Refusal(422, text('Describe what happens in this Shot first.'))
  }
  return { ...request, shot }
}

/**
 * Carries the shot twice: `record` as it is stored, for continuity, and `shot` as it is shown, for
 * everything else.
 */
interface Take {
  shot: Shot
  record: StoredRecord
  references: readonly EntityReferenceCandidate[]
  settings: Fields
  model: string
  store: Store
}

function frameRequest(
  { shot, references, settings, model: base }: Take,
  prompt: string,
): Omit<ShotRequest, 'shot'> {
  const image_urls = toReferenceImages(references).map(({ imageUrl }) => imageUrl)
  // The model can differ from the one asked for, depending on whether there are reference
  // pictures. Preview and body must both use this result.
  const model = frameModelForReferences(base, image_urls.length > 0)
  const image_size = sentText(settings.image_size) || 'landscape_16_9'
  const { max_cost_usd } = settings
  return {
    preview: { shot_id: shot.id, model, prompt, image_urls },
    body: { model, prompt, settings: { image_size, image_urls, shows_references: true, max_cost_usd } },
  }
}

function clipRequest(take: Take, promptWith: (audio: string) => string): Omit<ShotRequest, 'shot'> {
  const { shot, record, references, settings, model, store } = take
  // The length of the shot itself is the fallback. A new shot has 3 seconds, so without a sent
  // duration it is refused for a model that doesn't list 3.
  const duration = sentNumber(settings.duration, shot.duration ?? 0)
  if (!listDurations(getVideoModelCapability(model)).includes(duration)) {
    throw new Refusal(422, text('Choose a supported whole-second Shot duration for this model.'))
  }
  const wanted = {
    mediaType: 'video' as const,
    model,
    clipSource: sentText(settings.input_mode) as ClipSource,
  }
  const sent = sentPictures(shot, wanted, continuityOf(record, store))
  // Only a Seedance clip is stopped for want of a clip to continue. Other models go on with
  // whatever sentPictures chose.
  if (wanted.clipSource === 'continue_clip' && isSeedanceClip(wanted) && !sent.continuedClip) {
    throw new Refusal(422, text('Approve a Clip before continuing it.'))
  }
  const addressOf = (media: ShotMedia | undefined) => findAsset(store, media?.media_asset_id)?.url
  const continued = addressOf(sent.continuedClip)
  // A start frame with a stored asset wins over the chained one, which is used as it comes,
  // without a lookup.
  const start_image = addressOf(sent.startFrame) ?? sent.chainedFrame
  const end_image = addressOf(sent.endFrame)
  const image_urls = sent.sendsReferences ? toReferenceImages(references).map(({ imageUrl }) => imageUrl) : []
  const video_urls = continued ? [continued] : []

  const tier = sentText(settings.tier)
  const audio = getVideoAudioCapability(model)
  // A model with 'always' ignores the setting. With 'toggle', sound is on unless the setting is
  // exactly false, so leaving it out means sound. Otherwise the clip is silent, and an audio
  // prompt is dropped on the next line.
  const generate_audio = audio === 'always' || (audio === 'toggle' && settings.generate_audio !== false)
  const prompt = promptWith(generate_audio ? sentText(settings.audio_prompt) : '')
  // Stands in for the references of a Seedance clip when there are none: a start picture without
  // an end picture gives a list of one.
  const frames = [start_image, end_image].filter(Boolean)
  return {
    preview: {
      shot_id: shot.id,
      model,
      prompt,
      start_image,
      end_image,
      image_urls,
      video_urls,
      duration,
      generate_audio,
    },
    body: {
      model,
      prompt,
      start_image,
      end_image,
      settings: {
        duration,
        generate_audio,
        resolution: clipResolution({ model, resolution: sentText(settings.resolution), tier }),
        tier,
        aspect_ratio: findSentText(settings.aspect_ratio),
        // These models take all pictures in one list.
        ...(isSeedanceClip(wanted) && {
          image_urls: image_urls.length > 0 ? image_urls : frames,
          video_urls,
        }),
        continues: continued,
        shows_references: sent.sendsReferences,
      },
    },
  }
}

/** The entities that a shot shows, as they are now. */
export function referencesOf(shot: Shot, scene: StoredRecord, store: Store): EntityReferenceCandidate[] {
  const { context } = scene.fields as unknown as Scene
  return resolveEntityReferenceCandidates(context, shot.references).flatMap(({ entity_type, entity }) => {
    // An entity that is no longer stored drops out here, and with it its name and pictures.
    const known = store.find(entity_type, entity.id)
    if (!known) return []
    // The order matters: portraits replace stored fields of the same name, and the id comes last
    // so that no field can replace it.
    const now = { ...known.fields, ...portraitsOf(known), id: entity.id } as unknown as typeof entity
    return [{ entity_type, entity: now }]
  })
}
