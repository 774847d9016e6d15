/*
 * Shows the reference pictures of the next image as removable tiles, in a compact tray and in a
 * larger workspace section that can also open the library. Both draw their tiles from
 * useReferenceTiles, which gathers addresses, names and clear actions from the settings, the
 * shared prompt and the scene data. The model decides the source: current image models use subject
 * and background references, other models a composition and a style picture. Clearing a tile
 * changes that source, and the tiles follow from it at the next render.
 */
import { ImagePlus, X } from 'lucide-react'
import { PromptEditorSection } from '@/frontend/components/making/prompt-fields/prompt-editor-section'
import { MediaPicture } from '@/frontend/components/media/tiles/media-picture'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useImageSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { isCurrentImageModel } from '@/frontend/lib/making/models/image-models'
import type { SubjectKind } from '@/frontend/lib/making/prompts/subject-references'
import { normalizeMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'
import { TraySection } from '../tray-section'
import { useImageStudioPrompt } from './image-prompt'

interface ReferenceTile {
  /** Its place among the settings. */
  key: string
  /**
   * May be blank while the list is being built; blank ones are dropped before it is returned.
   */
  url: string
  label: string
  clear: () => void
}

/** The pictures that guide the next one, where there are any. */
export function ImageReferencesTray() {
  const copy = useStudioCopy()
  const tiles = useReferenceTiles()
  if (tiles.length === 0) return null
  return (
    <TraySection label={copy('References')}>
      <ReferenceTiles tiles={tiles} />
    </TraySection>
  )
}

/** The same in the workspace, where more can be added. */
export function ImageReferencesSection() {
  const copy = useStudioCopy()
  // Without a settings store the model is an empty string, which is then tested like any other
  // model name.
  const model = useImageSettingsContext()?.settings.model ?? ''
  const { openUniverseImageBrowser, canBrowseUniverseImages } = useGenerationContext()
  const tiles = useReferenceTiles()
  // The target tells the browser what the picked picture is for, and it follows the same model
  // test as the tiles.
  const add = () => openUniverseImageBrowser(isCurrentImageModel(model) ? 'flux-2-edit-any' : 'prompt')
  return (
    <PromptEditorSection title={copy('References')}>
      <p className="text-ui-13 text-ink-2">
        {copy('Optional. Add an image from your library to guide the composition or appearance.')}
      </p>
      <ReferenceTiles tiles={tiles} isLarge />
      <StudioButton className="self-start" disabled={!canBrowseUniverseImages()} onClick={add}>
        <ImagePlus aria-hidden />
        {copy('Add a reference image')}
      </StudioButton>
    </PromptEditorSection>
  )
}

function ReferenceTiles({ tiles, isLarge = false }: { tiles: readonly ReferenceTile[]; isLarge?: boolean }) {
  const copy = useStudioCopy()
  if (tiles.length === 0) return null
  return (
    <ul className="flex flex-wrap gap-2">
      {tiles.map(({ key, url, label, clear }) => (
        <li key={key} className={cn('relative', isLarge ? 'w-32' : 'w-18')}>
          <span className="block aspect-square overflow-hidden rounded-control bg-surface-2">
            <MediaPicture src={url} alt="" className={isLarge ? 'object-contain' : undefined} />
          </span>
          <button
            type="button"
            aria-label={copy('Remove {0}', label)}
            onClick={clear}
            className="absolute top-1 right-1 grid size-5 place-items-center rounded-full bg-glass text-white backdrop-blur-md hover:bg-black/75"
          >
            <X className="size-3" aria-hidden />
          </button>
          <span className="mt-1 block truncate text-ui-11 text-ink-2">{label}</span>
        </li>
      ))}
    </ul>
  )
}

function useReferenceTiles(): ReferenceTile[] {
  const copy = useStudioCopy()
  const store = useImageSettingsContext()
  const { prompt, references } = useImageStudioPrompt()
  const { sceneData } = useGenerationContext()
  if (!store) return []
  const { settings, actions } = store

  // Both addresses are normalized before they are compared, so two spellings that normalize alike
  // count as one picture. Without a match the result is undefined and the next source of a name is
  // tried.
  const nameOf = (url: string) =>
    sceneData?.shotReferencePrefill?.find(
      ({ imageUrl }) => normalizeMediaUrl(imageUrl) === normalizeMediaUrl(url),
    )?.entityName
  // The name comes from the scene data, then from the words in the prompt, then from the generic
  // label. The closing || also catches an empty name, so a tile is not left with a blank caption.
  // The untranslated label serves as key and does not change with the language.
  const single = (url: string, label: string, clear: () => void, told?: string): ReferenceTile => ({
    key: label,
    url,
    label: (nameOf(url) ?? told) || copy(label),
    clear,
  })
  // The slot is the position in the address list and also the index into the prompt's characters
  // or items, so picture and name belong together by position. People see it counted from one:
  // slot 0 without a name reads Character 1.
  const subjects = (kind: SubjectKind, urls: readonly string[], label: string) =>
    urls.map((url, slot) => ({
      key: `${kind} ${slot}`,
      url,
      label:
        (nameOf(url) ?? prompt[kind === 'character' ? 'characters' : 'items']?.[slot]?.[kind]) ||
        copy(label, slot + 1),
      // Needs the original slot, not the position among the visible tiles.
      clear: () => references.removeReference(kind, slot),
    }))
  const tiles = isCurrentImageModel(settings.model)
    ? [
        ...subjects('character', references.characterImageUrls, text('Character {0}')),
        ...subjects('item', references.itemImageUrls, text('Item {0}')),
        single(
          references.backgroundImageUrl,
          text('Background'),
          references.tellBackground,
          prompt.background,
        ),
      ]
    : [
        single(settings.imagePromptUrl, text('Composition'), () => actions.updateImagePromptUrl('')),
        single(settings.styleReferenceUrl, text('Style'), () => actions.updateStyleReferenceUrl('')),
      ]
  // Blank slots are removed last, after slots have been given out. With character addresses '' and
  // 'b', one tile remains; it still has slot 1, is labelled Character 2 if unnamed, and clears the
  // second character. Filtering earlier would make it clear the first.
  return tiles.filter(({ url }) => url.trim())
}
