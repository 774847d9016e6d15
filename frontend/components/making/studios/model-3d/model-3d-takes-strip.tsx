/*
 * Lists the generated 3D outputs as tiles that can be selected, deleted or opened in a larger
 * viewer. Selection belongs to the owner, whereas the opened entry is local state, so previewing a
 * take does not select it.
 */
import { useState } from 'react'
import { threeDLabels, ThreeDStill } from '@/frontend/components/media/viewers/three-d-still'
import { ThreeDViewerDialog } from '@/frontend/components/media/viewers/three-d-viewer-dialog'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { takeItems } from '@/frontend/lib/making/generations/takes'
import { detect3DKind } from '@/frontend/lib/media/detect-3d-kind'
import type { Gallery3dEntry } from '@/frontend/lib/records/entity-records'
import { TakesStrip } from '../takes-strip'
import type { Model3DStudioProps } from './studio-props'

/** All models or places made since the dialog opened. */
export function Model3DTakesStrip(props: Model3DStudioProps) {
  const { kind, generatedOutputs, onDeleteGenerated } = props
  const copy = useStudioCopy()
  const [opened, setOpened] = useState<Gallery3dEntry>()
  const items = takeItems(generatedOutputs, kind)
  // Labels, deletion and the viewer all ask this for the kind of an address, so they agree on it
  // even where it differs from the studio's own `kind`.
  const kindOf = (url: string) => detect3DKind(url, kind)
  return (
    <>
      <TakesStrip
        items={items}
        emptyHint={copy('Nothing made so far.')}
        selectedOutputUrl={props.selectedOutputUrl}
        onSelect={props.setSelectedOutputUrl}
        onPreview={(index) => items[index] && setOpened(viewerEntry(items[index].url, index, kindOf))}
        onDelete={({ entryId, url }) => void onDeleteGenerated(entryId, url, kindOf(url))}
        nameOf={({ url }) => copy(threeDLabels[kindOf(url)])}
        tileClassName="relative size-24 pb-6"
        renderTile={({ url }) => (
          <>
            <ThreeDStill />
            <span className="absolute inset-x-0 bottom-2 truncate px-2 text-ui-11 font-medium">
              {copy(threeDLabels[kindOf(url)])}
            </span>
          </>
        )}
      />
      <ThreeDViewerDialog entry={opened} entityName={props.entityName} onClose={() => setOpened(undefined)} />
    </>
  )
}

/**
 * Wraps a bare address in the record that the viewer dialog takes. The id joins position and kind,
 * so the first take of kind `glb` becomes `generated-0-glb`; it shifts with the list and is no
 * lasting key. `created_at` is the moment of opening, not of making.
 */
function viewerEntry(
  url: string,
  index: number,
  kindOf: (url: string) => Gallery3dEntry['kind'],
): Gallery3dEntry {
  const kind = kindOf(url)
  return {
    id: `generated-${index}-${kind}`,
    kind,
    url,
    source: 'generated',
    provider: 'fal',
    created_at: new Date().toISOString(),
  }
}
