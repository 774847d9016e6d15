/*
 * Describes where the settings of a video form hold their pictures, clips and sounds, so that a
 * picker's name leads to the right field. Reading yields the addresses as shown; writing returns
 * only the fields that change, which the caller lays over the settings. Where a model takes
 * references, its target also keeps the start and end frame in step with the list. Targets for the
 * elements of a clip depend on the settings, so the full list is built anew from them.
 */
import { referencePictures } from '@/frontend/lib/making/generation-settings/start-frame'
import type {
  KlingElement,
  VideoGenerationSettings,
} from '@/frontend/lib/making/generation-settings/video-settings'
import { videoSource, withVideoSource } from '@/frontend/lib/making/generation-settings/video-source'
import type { PickTarget } from './pick-target'
import { singleTarget } from './single-target'

type VideoTarget = PickTarget<VideoGenerationSettings>

export const startImage: VideoTarget = singleTarget('image', 'start', 'startImageUrl')
export const endImage: VideoTarget = singleTarget('image', 'end', 'endImageUrl')
/**
 * The source clip is also named 'input'. The two don't collide because a slot is looked up by kind
 * before its name.
 */
export const veoStartImage: VideoTarget = singleTarget('image', 'input', 'inputImageUrl')

/** Until there are references, the first and last frame serve as such: they are shown, and kept with the next one. */
const orFrames = (references: readonly string[], settings: VideoGenerationSettings) =>
  references.some((address) => address?.trim()) ? references : [settings.startImageUrl, settings.endImageUrl]

export const seedanceImages: VideoTarget = {
  kind: 'image',
  name: 'seedance-ref-',
  // The limit depends on the chosen model, with 9 where nothing is known for it. Whatever goes
  // beyond it is cut from the end of the list.
  most: ({ model }) => referencePictures(model)?.most ?? 9,
  read: (settings) => orFrames(settings.seedanceReferenceImageUrls, settings),
  // The frames must change along with the list. If the last reference were removed and the start
  // frame stayed, reading would fall back to that frame and the picture would reappear. An end
  // frame that was shown as a reference is in the list by now, so its own field can be emptied.
  write: (_, seedanceReferenceImageUrls) => ({
    seedanceReferenceImageUrls,
    startImageUrl: seedanceReferenceImageUrls[0] ?? '',
    endImageUrl: '',
  }),
}

/** One picture begins the clip, a second one ends it, and more of them only guide it. */
export const h3Images: VideoTarget = {
  kind: 'image',
  name: 'h3-ref-',
  most: 9,
  read: (settings) => orFrames(settings.h3ReferenceImageUrls, settings),
  write: (_, h3ReferenceImageUrls) => {
    const [startImageUrl = '', endImageUrl = ''] = h3ReferenceImageUrls
    // The count is taken anew at each write: a third picture clears the end frame, and removing it
    // makes the second one the end again.
    const hasEnd = h3ReferenceImageUrls.length === 2
    return { h3ReferenceImageUrls, startImageUrl, endImageUrl: hasEnd ? endImageUrl : '' }
  },
}

type ListField =
  | 'klingMiddleImageUrls'
  | 'klingV2VImageUrls'
  | 'seedanceReferenceVideoUrls'
  | 'seedanceReferenceAudioUrls'
  | 'h3ReferenceVideoUrls'
  | 'h3ReferenceAudioUrls'

const listTarget = (
  kind: VideoTarget['kind'],
  name: string,
  field: ListField,
  most: number,
): VideoTarget => ({
  kind,
  name,
  most,
  // Some of these lists may be missing from the settings, which counts as empty.
  read: (settings) => settings[field] ?? [],
  write: (_, addresses) => ({ [field]: addresses }),
})

/**
 * The names end in a hyphen because the slot's number is appended and later split off again:
 * 'kling-middle-image-3' is slot 3 of this list. Digits further to the front, as in 'h3-video-',
 * do no harm.
 */
export const klingMiddleImages = listTarget('image', 'kling-middle-image-', 'klingMiddleImageUrls', 8)
export const klingReferenceImages = listTarget('image', 'kling-v2v-image-', 'klingV2VImageUrls', 10)
export const seedanceVideos = listTarget('video', 'seedance-video-', 'seedanceReferenceVideoUrls', 10)
export const seedanceSounds = listTarget('audio', 'seedance-audio-', 'seedanceReferenceAudioUrls', 10)
export const h3Videos = listTarget('video', 'h3-video-', 'h3ReferenceVideoUrls', 3)
export const h3Sounds = listTarget('audio', 'h3-audio-', 'h3ReferenceAudioUrls', 3)

/** The clip that is to be changed, or to guide a new one. */
export const sourceVideo: VideoTarget = {
  kind: 'video',
  name: 'input',
  // Which field holds the clip is left to videoSource and withVideoSource. Both have to be used
  // together, so that a picked clip is read from where it was written.
  read: (settings) => [videoSource(settings)],
  write: (settings, [address = '']) => withVideoSource(settings, address),
}

export const lipSyncSound: VideoTarget = singleTarget('audio', 'song', 'lipSyncAudioFile')

/**
 * This is TypeScript's own Pick, not the interface of that name beside the pickers.
 */
type ElementMedia = Pick<KlingElement, 'frontal_image_url' | 'reference_image_urls' | 'video_url'>

/** The media of one element of a clip, by its place in the list. */
function elementTarget(
  place: number,
  target: Pick<VideoTarget, 'kind' | 'name' | 'most'>,
  read: (element: KlingElement) => readonly string[],
  write: (addresses: string[]) => ElementMedia,
): VideoTarget {
  return {
    ...target,
    // A place beyond the end of the list reads as an element without media. Writing to it matches
    // no element and adds none.
    read: ({ klingElements }) => read(klingElements[place] ?? {}),
    // Only the media are replaced. The element's other fields, such as its voice, and the other
    // elements are carried over unchanged.
    write: ({ klingElements }, addresses) => ({
      klingElements: klingElements.map((element, index) =>
        index === place ? { ...element, ...write(addresses) } : element,
      ),
    }),
  }
}

/**
 * The number at the end is the element's place, not a slot. As there is no `most`, the whole name
 * is compared, so 'kling-element-frontal-1' means the second element.
 */
export const elementFrontalImage = (place: number) =>
  elementTarget(
    place,
    { kind: 'image', name: `kling-element-frontal-${place}` },
    ({ frontal_image_url = '' }) => [frontal_image_url],
    ([frontal_image_url = '']) => ({ frontal_image_url }),
  )

/**
 * Two numbers are needed here: 'kling-element-ref-0-1' is the second reference of the first
 * element. With Infinity the list is never cut.
 */
export const elementReferenceImages = (place: number) =>
  elementTarget(
    place,
    { kind: 'image', name: `kling-element-ref-${place}-`, most: Infinity },
    ({ reference_image_urls = [] }) => reference_image_urls,
    (reference_image_urls) => ({ reference_image_urls }),
  )

export const elementVideo = (place: number) =>
  elementTarget(
    place,
    { kind: 'video', name: `kling-element-video-${place}` },
    ({ video_url = '' }) => [video_url],
    ([video_url = '']) => ({ video_url }),
  )

/** An element that has become a video meanwhile takes no picture any more. */
const elementTargets = ({ klingElements }: VideoGenerationSettings) =>
  klingElements.flatMap(({ kind }, place) =>
    kind === 'video' ? [elementVideo(place)] : [elementFrontalImage(place), elementReferenceImages(place)],
  )

/**
 * With one element of pictures and then a video, the list ends with frontal and reference targets
 * for place 0 and a video target for place 1. A picture picked for place 1 finds no target and
 * changes nothing.
 */
export const videoTargets = (settings: VideoGenerationSettings): readonly VideoTarget[] => [
  startImage,
  endImage,
  veoStartImage,
  seedanceImages,
  h3Images,
  klingMiddleImages,
  klingReferenceImages,
  seedanceVideos,
  seedanceSounds,
  h3Videos,
  h3Sounds,
  sourceVideo,
  lipSyncSound,
  ...elementTargets(settings),
]
