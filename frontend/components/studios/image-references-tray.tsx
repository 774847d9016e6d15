/*
 * Shows the pictures that will guide the next image as tiles, each with a button that takes it out
 * again. ImageReferencesTray reads the image settings and the scene's known references from
 * context, and referenceTiles turns them into tiles. Every tile carries its own clear callback,
 * which writes to the same store the URLs came from. Without a store or a filled reference the
 * whole section stays away, heading included.
 */
import { X } from 'lucide-react'
import { MediaPicture } from '@/frontend/components/media/media-picture'
import { useImageSettingsContext } from '@/frontend/lib/generation-settings/settings-providers'
import type { ImageSettingsStore } from '@/frontend/lib/generation-settings/use-image-settings'
import type { ReferenceImage } from '@/frontend/lib/generations/frame-references'
import { useGenerationContext } from '@/frontend/lib/generations/generation-context'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { isCurrentImageModel } from '@/frontend/lib/models/image-models'
import { TraySection } from './tray-section'

interface ReferenceTile {
  url: string
  label: string
  clear: () => void
}

/** The pictures that guide the next one. */
export function ImageReferencesTray() {
  const copy = useStudioCopy()
  const store = useImageSettingsContext()
  const { sceneData } = useGenerationContext()
  const tiles = store ? referenceTiles(store, sceneData?.shotReferencePrefill ?? [], copy) : []
  if (tiles.length === 0) return null
  return (
    <TraySection label={copy('References')}>
      <ul className="flex flex-wrap gap-2">
        {tiles.map(({ url, label, clear }) => (
          <li key={url} className="relative w-18">
            <span className="block aspect-square overflow-hidden rounded-control bg-surface-2">
              <MediaPicture src={url} alt="" />
            </span>
            <button
              type="button"
              aria-label={copy('Remove {0}', label)}
              onClick={clear}
              className="absolute top-1 right-1 grid size-5 place-items-center rounded-full bg-black/55 text-white backdrop-blur-md hover:bg-black/75"
            >
              <X className="size-3" aria-hidden />
            </button>
            <span className="mt-1 block truncate text-ui-11 text-ink-2">{label}</span>
          </li>
        ))}
      </ul>
    </TraySection>
  )
}

function referenceTiles(
  { settings, actions }: ImageSettingsStore,
  known: readonly ReferenceImage[],
  copy: StudioCopy,
): ReferenceTile[] {
  const { flux2EditCharacterImageUrls, flux2EditItemImageUrls, flux2EditBackgroundImageUrl } = settings
  // Both addresses are normalised before comparing, so different spellings of one picture can
  // still match. Without a match the result is undefined and the callers fall back to a generic
  // label.
  const nameOf = (url: string) =>
    known.find(({ imageUrl }) => normalizeMediaUrl(imageUrl) === normalizeMediaUrl(url))?.entityName
  // A setting that holds one URL gives a tile even when it is empty; the filter at the end drops
  // it.
  const single = (url: string, label: string, update: (url: string) => void): ReferenceTile => ({
    url,
    label: nameOf(url) ?? copy(label),
    clear: () => update(''),
  })
  // The label counts from one, so the picture at index 0 becomes number 1 unless a known name
  // replaces it.
  const slots = (urls: string[], label: string, update: (urls: string[]) => void) =>
    urls.map((url, slot) => ({
      url,
      label: nameOf(url) ?? copy(label, slot + 1),
      // Removal goes by position rather than by URL: clearing slot 1 of [a, b, c] stores [a, c].
      clear: () => update(urls.filter((_, index) => index !== slot)),
    }))
  // The model decides which settings are read. References stored for the other kind of model are
  // not shown, but they are not erased here either.
  const tiles = isCurrentImageModel(settings.model)
    ? [
        ...slots(
          flux2EditCharacterImageUrls,
          text('Character {0}'),
          actions.updateFlux2EditCharacterImageUrls,
        ),
        ...slots(flux2EditItemImageUrls, text('Item {0}'), actions.updateFlux2EditItemImageUrls),
        single(flux2EditBackgroundImageUrl, text('Background'), actions.updateFlux2EditBackgroundImageUrl),
      ]
    : [
        single(settings.imagePromptUrl, text('Composition'), actions.updateImagePromptUrl),
        single(settings.styleReferenceUrl, text('Style'), actions.updateStyleReferenceUrl),
      ]
  // Blank entries go only now, after numbering, so for ['', b] the remaining tile is still number
  // 2 and its clear callback still points at index 1 of the stored list.
  return tiles.filter(({ url }) => url.trim())
}
