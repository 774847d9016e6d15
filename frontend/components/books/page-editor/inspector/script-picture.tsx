/*
 * Links a picture layer to a script panel and offers the picture of that panel. The panels come
 * from the script and the pictures from the chapter, and the two are matched by position in the
 * list. Choosing a panel stores only the link; the picture of the layer changes when the button is
 * pressed, which is shown only while the two differ.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useChapter } from '@/frontend/lib/books/chapters/use-chapter'
import type { ChapterPagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useScriptPanels } from '@/frontend/lib/books/page-editor/use-script-panels'
import type { Frame } from '@/frontend/lib/books/pages/frame-outline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ReadFields } from '../controls/read-fields'
import { SelectRow } from '../controls/select-row'
import { notLinked } from './dialogue-link'

/** Ties a layer to a panel of the chapter's script, to show the picture that was chosen there. */
export function ScriptPicture({ address, layer }: { address: ChapterPagesAddress; layer: Frame }) {
  const copy = useStudioCopy()
  const { updateLayerSettings } = usePageEditorActions()
  const { reading, scriptPanels, scriptRevisionId } = useScriptPanels(address)
  const { data: chapter } = useChapter(address.universeId, address.projectId, address.chapterId)
  // A number is a link, and null is a link that was taken away on purpose.
  const { sourcePanelIndex: linked, imageUrl } = layer.settings
  const pictures = chapter?.panel_images ?? {}
  // The type check lets index 0 count as linked. There is no latest picture while the chapter is
  // loading or when the panel has none.
  const latest = typeof linked === 'number' ? pictures[linked] : undefined
  // The option value is the zero-based position, the same key that finds the picture; the panel's
  // own number is only for the label. A missing title drops out of the label together with its
  // separator.
  const panels = scriptPanels.map(({ number, headerTitle }, index) => {
    const state = copy(pictures[index] ? 'Image ready' : 'No image yet')
    return {
      value: String(index),
      label: [copy('Panel {0}', number), headerTitle, state].filter(Boolean).join(' · '),
    }
  })
  // Index and script revision are written in one change, and both become null when the link is
  // removed.
  const link = (value: string) =>
    updateLayerSettings(
      value === notLinked
        ? // Left out, it would be missing from what is stored, and the panel would link itself again.
          { sourcePanelIndex: null, sourceScriptRevisionId: null }
        : { sourcePanelIndex: Number(value), sourceScriptRevisionId: scriptRevisionId ?? null },
    )
  return (
    <ReadFields
      query={reading}
      isEmpty={scriptPanels.length === 0}
      failed={copy('The script couldn’t be loaded.')}
    >
      <SelectRow
        label={copy('Script panel image')}
        name={copy('Link image to script panel')}
        placeholder={copy('Not linked')}
        value={typeof linked === 'number' ? String(linked) : notLinked}
        options={[{ value: notLinked, label: copy('Not linked') }, ...panels]}
        onChange={link}
      />
      {latest && latest !== imageUrl && (
        <StudioButton size="sm" className="w-full" onClick={() => updateLayerSettings({ imageUrl: latest })}>
          {copy('Use latest script image')}
        </StudioButton>
      )}
    </ReadFields>
  )
}
