/*
 * Shows the one image picker that suits the source of a form's pictures, as imageSourceOf decides.
 * The pickers share one open flag, one way to close and one pick function, which files the address
 * under the field that opened the browser. The inbox library stands apart: its props have other
 * names, and a choice in it also closes it.
 */
import { overlayZIndex } from '@/frontend/components/ui/layers'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { entityTypeFilterForImageTarget } from '@/frontend/lib/making/pick-targets/image-targets'
import { imageSourceOf } from '@/frontend/lib/making/pick-targets/media-sources'
import { toProxyMediaUrlForKind } from '@/frontend/lib/media/media-urls'
import type { FormBrowserProps } from './use-picks'

const AddToCollectionModal = lazyScreen(
  () => import('@/frontend/components/media/pickers/add-to-collection-modal'),
  'AddToCollectionModal',
  '',
)
const CollectionMediaPicker = lazyScreen(
  () => import('@/frontend/components/media/pickers/collection-media-picker'),
  'CollectionMediaPicker',
  '',
)
const UniverseImageBrowser = lazyScreen(
  () => import('@/frontend/components/media/pickers/universe-image-browser'),
  'UniverseImageBrowser',
  '',
)

/** The pictures that a form can take: from the inbox, from its board, or from the universe. */
export function FormImageBrowser({ form, onPick, closeOnEscape }: FormBrowserProps) {
  const { universeImageBrowserOpen: isOpen, universeImageBrowserTarget: name } = form
  const copy = useStudioCopy()
  const close = () => form.setUniverseImageBrowserOpen(false)
  // The inbox passes an address alone, so sourceEntityType stays undefined there. The other
  // pickers call this function directly, and whatever they give as second argument goes into the
  // pick.
  const pick = (address: string, sourceEntityType?: string) =>
    onPick({ kind: 'image', name, address, sourceEntityType })
  const picker = { isOpen, onCloseAction: close, confirm: false, closeOnEscape }

  switch (imageSourceOf(form)) {
    case 'inbox': {
      // For a gallery this library stays open; a form needs only one picture.
      const pickAndClose = (address: string) => {
        pick(address)
        close()
      }
      // Both ways to add a picture end in pickAndClose: an asset's canonical address goes through
      // the proxy helper together with its type, while an address entered by hand is only trimmed.
      // The label names the collection only if it has members, because a length of 0 is falsy and
      // lets 'this generation' take over.
      return (
        <AddToCollectionModal
          open={isOpen}
          onClose={close}
          // The inbox itself is no board to add to.
          destinationLabel={
            (form.collectionMembers?.length && form.collectionName) || copy('this generation')
          }
          defaultTab="inbox"
          mediaTypeFilter="image"
          panelZClass={overlayZIndex.browserOverlay}
          backdropZClass={overlayZIndex.browserOverlay}
          onAddAsset={({ canonical_url, type }) => pickAndClose(toProxyMediaUrlForKind(canonical_url, type))}
          onAddByUrl={(address) => pickAndClose(address.trim())}
        />
      )
    }
    case 'collection':
      return (
        <CollectionMediaPicker
          {...picker}
          onSelectImageAction={pick}
          collectionName={form.collectionName ?? ''}
          members={form.collectionMembers ?? []}
        />
      )
    // The gallery of the scene is handed over only in a scene's form. The target field's name
    // decides which entity types are offered, and every browser mode other than 'references'
    // counts as 'all'.
    case 'universe':
      return (
        <UniverseImageBrowser
          {...picker}
          onSelectImageAction={pick}
          universeId={form.universeId ?? ''}
          sceneGalleryImages={form.entityType === 'scene' ? form.sceneData?.gallery_images : undefined}
          sceneName={form.sceneData?.title}
          entityTypeFilter={entityTypeFilterForImageTarget(name)}
          imageMode={form.universeImageBrowserMode === 'references' ? 'references' : 'all'}
        />
      )
    // A form without a known source draws nothing, whatever its open flag says.
    default:
      return null
  }
}
