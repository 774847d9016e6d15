/*
 * Shows the image picker that a form's field has asked for and hands on the chosen picture. The
 * open flag and the target come from the generation context; ImageBrowser reads both, takes one of
 * two pickers by the form's image source, and turns a choice into a pick that carries the target's
 * name. That pick goes to the handler from usePicks, and then the flag is cleared.
 */
import { useState } from 'react'
import { lazyScreen } from '@/frontend/components/route-switch/lazy-screen'
import { overlayZIndex } from '@/frontend/components/ui/layers'
import {
  type GenerationContextValue,
  useGenerationContext,
} from '@/frontend/lib/generations/generation-context'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toProxyMediaUrlForKind } from '@/frontend/lib/media/media-urls'
import { entityTypeFilterForImageTarget } from '@/frontend/lib/pick-targets/image-targets'
import { imageSourceOf } from '@/frontend/lib/pick-targets/media-sources'
import type { Pick } from '@/frontend/lib/pick-targets/pick'
import { usePicks } from './use-picks'

const AddToCollectionModal = lazyScreen(
  () => import('@/frontend/components/media-pickers/add-to-collection-modal'),
  'AddToCollectionModal',
  '',
)

const UniverseImageBrowser = lazyScreen(
  () => import('@/frontend/components/media-pickers/universe-image-browser'),
  'UniverseImageBrowser',
  '',
)

interface BrowsersProps {
  /** Takes a prompt that suits a pick, unless a person has written their own. */
  onTemplateUpdate?: (text: string) => void
}

/** The pickers of a form: its fields open them, and one click fills the field that asked. */
export function ContextAwareBrowsers({ onTemplateUpdate }: BrowsersProps) {
  const form = useGenerationContext()
  const onPick = usePicks(onTemplateUpdate)
  return <ImageBrowser form={form} onPick={onPick} />
}

interface BrowserProps {
  form: GenerationContextValue
  onPick: (pick: Pick) => void
}

/** Once opened, a picker stays, with all that somebody searched and filtered in it. */
function useWasOpened(isOpen: boolean) {
  const [wasOpened, setWasOpened] = useState(isOpen)
  // Setting state while rendering makes React run the component again at once with the new value,
  // before anything from this pass is shown. The check of wasOpened keeps that from repeating.
  // Nothing sets it back to false, so it holds until the component unmounts.
  if (isOpen && !wasOpened) setWasOpened(true)
  return wasOpened
}

function ImageBrowser({ form, onPick }: BrowserProps) {
  const { universeImageBrowserOpen: isOpen, universeImageBrowserTarget: name } = form
  const copy = useStudioCopy()
  // Before the first opening nothing is rendered. Afterwards a closed picker stays mounted and is
  // merely told that it isn't open.
  if (!useWasOpened(isOpen)) return null
  const close = () => form.setUniverseImageBrowserOpen(false)
  const pick = (address: string, sourceEntityType?: string) => {
    onPick({ kind: 'image', name, address, sourceEntityType })
    close()
  }
  switch (imageSourceOf(form)) {
    // An asset's address is turned into a proxy address for its type, while one entered by hand is
    // only trimmed. Neither call names a source entity type.
    case 'inbox':
      return (
        <AddToCollectionModal
          open={isOpen}
          onClose={close}
          destinationLabel={form.collectionName ?? copy('this generation')}
          defaultTab="inbox"
          mediaTypeFilter="image"
          panelZClass={overlayZIndex.browserOverlay}
          backdropZClass={overlayZIndex.browserOverlay}
          onAddAsset={({ canonical_url, type }) => pick(toProxyMediaUrlForKind(canonical_url, type))}
          onAddByUrl={(address) => pick(address.trim())}
        />
      )
    // Gallery images are passed only when the form is for a scene. A browser mode other than
    // 'references' is treated as 'all'.
    case 'universe':
      return (
        <UniverseImageBrowser
          isOpen={isOpen}
          onCloseAction={close}
          onSelectImageAction={pick}
          confirm={false}
          universeId={form.universeId ?? ''}
          sceneGalleryImages={form.entityType === 'scene' ? form.sceneData?.gallery_images : undefined}
          sceneName={form.sceneData?.title}
          entityTypeFilter={entityTypeFilterForImageTarget(name)}
          imageMode={form.universeImageBrowserMode === 'references' ? 'references' : 'all'}
        />
      )
    default:
      return null
  }
}
