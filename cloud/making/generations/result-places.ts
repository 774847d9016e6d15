import { addToGallery, coverField } from '@/cloud/media/entity-media'
import { findAssetByUrl } from '@/cloud/media/stored-assets'
import { linkedKinds } from '@/cloud/records/linked-fields'
import { findSentText, sentRecord, sentText, sentTexts } from '@/cloud/records/sent-values'
import type { Fields, Store } from '@/cloud/records/store'
import { addImageTakes } from '@/frontend/lib/books/pages/image-takes'
import { SPEECH_MODEL } from '@/frontend/lib/making/models/audio-models'
import type { ChapterPage, PanelSettings } from '@/frontend/lib/records/page'

/** Where results also go once they stand. Most dialogs place their own; what Ravo or a workflow begins may end when nobody is there. */
export interface ResultPlaces {
  /** The records in whose galleries they lie. */
  galleries: string[]
  /** The first of them becomes the cover of these records. */
  isCover?: true
  /** The panel of a chapter that they fill. */
  panel?: { chapterId: string; layerId: string }
}

export function readResultPlaces(body: Fields): ResultPlaces | undefined {
  const { result_places: sent } = body
  if (!sent) return isForGallery(body) ? { galleries: sentTexts([body.entityId]) } : undefined
  const { galleries, isCover, panel } = sentRecord(sent)
  const { chapterId, layerId } = sentRecord(panel)
  const isPanel = findSentText(chapterId) && findSentText(layerId)
  return {
    galleries: sentTexts(galleries),
    ...(isCover === true && { isCover }),
    ...(isPanel && { panel: { chapterId: sentText(chapterId), layerId: sentText(layerId) } }),
  }
}

/** What somebody says aloud in a chat is asked for in the same way, but names no kind of sound. */
const isForGallery = ({ purpose, model, audioType }: Fields) =>
  purpose === 'gallery' && (model !== SPEECH_MODEL || audioType !== undefined)

/** Whatever was deleted while the work went on is left out, and so are samples of voices. */
export function placeResults(
  { galleries, isCover, panel }: ResultPlaces,
  urls: readonly string[],
  store: Store,
): void {
  const assets = urls.flatMap((url) => (url.startsWith('/voices/') ? [] : (findAssetByUrl(store, url) ?? [])))
  for (const id of galleries) {
    for (const { url, summary } of assets) {
      const record = store.find(linkedKinds, id)
      if (record) addToGallery(store, record, summary.type, url)
    }
    const shown = isCover && store.find(linkedKinds, id)
    if (shown && urls[0]) store.change(shown, { [coverField('image')]: urls[0] })
  }
  const chapter = panel && store.find('chapter', panel.chapterId)
  if (!chapter) return
  const pages = (chapter.fields.pages as ChapterPage[]).map((page) => ({
    ...page,
    layers: page.layers.map((layer) =>
      layer.type === 'placeholder' && layer.id === panel.layerId
        ? { ...layer, settings: withPictures(layer.settings, urls) }
        : layer,
    ),
  }))
  const shown = pages.flatMap(({ layers }) => layers).find(({ id }) => id === panel.layerId)
  const place = shown?.settings.sourcePanelIndex
  const pictures = chapter.fields.panel_images as Record<string, string>
  // The script shows the pictures of its panels, too.
  const isShown = typeof place === 'number' && urls[0] && !pictures[place]
  store.change(chapter, { pages, ...(isShown && { panel_images: { ...pictures, [place]: urls[0] } }) })
}

/** A picture that somebody has chosen meanwhile stays; the new ones can be chosen in its place. */
function withPictures(settings: PanelSettings, urls: readonly string[]): PanelSettings {
  const imageUrl = settings.imageUrl || urls[0]
  return { ...settings, ...addImageTakes(settings, urls), imageUrl }
}
