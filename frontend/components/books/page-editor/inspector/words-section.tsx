/*
 * Manages the text layer that belongs to a bubble. If there is none, a button adds one; otherwise
 * the words can be typed, taken from the script, moved inside the bubble or detached. The bubble
 * is what is selected here, not its words, so the changes to the words name their layer by id. The
 * position is kept as page coordinates and only shown as an offset from the centre of the bubble.
 */
import { MessageSquareText } from 'lucide-react'
import { ChipButton } from '@/frontend/components/ui/chip'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { centerTextInBubble, findBubbleText } from '@/frontend/lib/books/bubbles/bubble-text'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useScriptPanels } from '@/frontend/lib/books/page-editor/use-script-panels'
import { createBubbleTextLayer } from '@/frontend/lib/books/pages/add-layer'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterPage, LayerOf } from '@/frontend/lib/records/page'
import { EditorSection } from '../controls/editor-section'
import { FieldLabelRow } from '../controls/field-label-row'
import { PixelStepper } from '../controls/pixel-stepper'
import { ReadFields } from '../controls/read-fields'
import { SelectRow } from '../controls/select-row'
import { dialogueOptions, hasDialogue, linkedText, linkOf, shortLine } from './dialogue-link'
import { useShownLayer } from './use-shown-layer'

interface WordsSectionProps {
  address: PagesAddress
  page: ChapterPage
  bubble: LayerOf<'bubble'>
}

/** What a bubble says, and where in it the words stand. */
export function WordsSection({ address, page, bubble }: WordsSectionProps) {
  const copy = useStudioCopy()
  const { updateActivePage } = usePageEditorActions()
  // Decides between the two states of the section: the button for adding words, or the fields for
  // editing them.
  const words = findBubbleText(page.layers, bubble.id)
  const addWords = () =>
    updateActivePage((open) => {
      // Looks everything up again in the page as it is when the update runs. If the bubble is gone
      // or already has words, the page is returned unchanged, so a second click does not add a
      // second text.
      const holder = open.layers.find(({ id }) => id === bubble.id)
      if (!holder || findBubbleText(open.layers, bubble.id)) return open
      return { ...open, layers: [...open.layers, createBubbleTextLayer(open, holder)] }
    })
  return (
    <EditorSection title={copy('Words of the bubble')} icon={MessageSquareText} defaultExpanded>
      {words ? (
        <>
          <Dialogue address={address} words={words} />
          <WordsPlace bubble={bubble} words={words} />
        </>
      ) : (
        <StudioButton size="sm" className="w-full" onClick={addWords}>
          {copy('Add words to bubble')}
        </StudioButton>
      )}
    </EditorSection>
  )
}

/**
 * Typing and linking take different ways: typed text goes through the text action, while a chosen
 * line is a patch of the settings.
 */
function Dialogue({ address, words }: Pick<WordsSectionProps, 'address'> & { words: LayerOf<'text'> }) {
  const copy = useStudioCopy()
  // The patch for a chosen line starts from all present settings and lays the linked fields over
  // them, so font, colour and the rest are still in it.
  const { applyLayerTextChange, handleLayerPatch } = usePageEditorActions()
  const { reading, dialoguePanels, scriptRevisionId } = useScriptPanels(address)
  return (
    <>
      <div>
        <FieldLabelRow label={copy('Dialogue')} />
        <Textarea
          rows={3}
          aria-label={copy('Bubble dialogue')}
          value={words.settings.text ?? ''}
          onChange={({ target }) => applyLayerTextChange(words.id, target.value)}
        />
      </div>
      <ReadFields
        query={reading}
        isEmpty={!hasDialogue(dialoguePanels)}
        failed={copy('The script couldn’t be loaded.')}
      >
        <SelectRow
          label={copy('Script dialogue')}
          name={copy('Bubble script dialogue')}
          placeholder={copy('Not linked')}
          value={linkOf(words.settings)}
          options={dialogueOptions(dialoguePanels, shortLine, copy)}
          onChange={(value) =>
            handleLayerPatch(words.id, {
              settings: { ...words.settings, ...linkedText(value, dialoguePanels, scriptRevisionId) },
            })
          }
        />
      </ReadFields>
    </>
  )
}

/**
 * Both layers are read as they are seen, so the offsets keep up while either is dragged on the
 * page.
 */
function WordsPlace(placed: Pick<WordsSectionProps, 'bubble'> & { words: LayerOf<'text'> }) {
  const copy = useStudioCopy()
  const { handleLayerPatch, makeLayerRoot, show } = usePageEditorActions()
  const bubble = useShownLayer(placed.bubble)
  const words = useShownLayer(placed.words)
  // Placing is tied to the id of the bubble, not of the words, so another bubble does not show as
  // being placed. The same button starts it and, by setting undefined, ends it.
  const isPlacing = usePageEditor((editor) => editor.bubbleTextPlacementId === bubble.id)
  // The position at which the words would be centred, and the zero point of both offsets. With a
  // centre x of 120 and words at 135 the field shows 15; entering 20 moves them to 140. The
  // centring button sends this position as the patch, which brings both offsets to 0.
  const centre = centerTextInBubble(bubble, words)
  return (
    <>
      <div className="flex gap-2">
        <ChipButton
          label={copy(isPlacing ? 'Done positioning' : 'Position words on page')}
          selected={isPlacing}
          className="h-7.5 min-w-0 flex-1 justify-center text-ui-13 text-ink"
          onClick={() => show({ bubbleTextPlacementId: isPlacing ? undefined : bubble.id })}
        />
        <StudioButton size="sm" onClick={() => handleLayerPatch(words.id, centre)}>
          {copy('Center the words')}
        </StudioButton>
      </div>
      {isPlacing && (
        <p className="text-ui-12 text-ink-2">
          {copy('Drag the word box on the page. Arrow keys move it 1 px; Shift + arrow moves it 10 px.')}
        </p>
      )}
      <div className="grid grid-cols-2 gap-3">
        <PixelStepper
          label={copy('Horizontal offset')}
          value={words.x - centre.x}
          onChange={(offset) => handleLayerPatch(words.id, { x: centre.x + offset })}
        />
        <PixelStepper
          label={copy('Vertical offset')}
          value={words.y - centre.y}
          onChange={(offset) => handleLayerPatch(words.id, { y: centre.y + offset })}
        />
      </div>
      <StudioButton size="sm" variant="ghost" className="w-full" onClick={() => makeLayerRoot(words.id)}>
        {copy('Detach words as a separate layer')}
      </StudioButton>
    </>
  )
}
