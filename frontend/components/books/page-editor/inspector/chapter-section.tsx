/*
 * Shows what belongs to the chapter as a whole: its characters, places and items, its summary, and
 * a button that asks Ravo to check continuity. The references and the summary are read from the
 * open document, the lists to choose from come from the universe. A changed choice is written back
 * as a document edit. The summary is not edited here; pressing it only opens it.
 */
import { Sparkles } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { ChapterReferenceBar } from '@/frontend/components/writing/entity-references/chapter-reference-bar'
import { useFreshReferences } from '@/frontend/components/writing/entity-references/use-fresh-references'
import { continuityPrompt } from '@/frontend/lib/books/page-editor/chapter-prompts'
import type { ChapterPagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { readingOf } from '@/frontend/lib/cache/reading'
import { toReferences } from '@/frontend/lib/films/scenes/context-references'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { dispatchAskRavo } from '@/frontend/lib/ravo/chat/ask-ravo'
import { useUniverseOverview } from '@/frontend/lib/worlds/universes/use-universe-overview'
import { useAskedChapter } from '../use-asked-chapter'
import { InspectorSection } from './inspector-section'

/** Who appears in the chapter, and what readers are told of it beforehand. */
export function ChapterSection({ address }: { address: ChapterPagesAddress }) {
  const copy = useStudioCopy()
  const universe = useUniverseOverview(address.universeId)
  // The references in the document pass through this hook before the bar shows them. On the way
  // back toReferences turns the bar's list into what the document keeps, so the two forms should
  // not be mixed.
  const context = useFreshReferences(
    address.universeId,
    usePageEditor(({ document }) => document.context),
  )
  // Trimmed, so that a description of nothing but spaces counts as empty and the invitation to add
  // a summary appears.
  const summary = usePageEditor(({ document }) => document.description.trim())
  const asked = useAskedChapter(address)
  // The edit is a function of the document, so the other fields are kept as they are at that
  // moment. With isSummaryOpen set by show, EditedPages puts the summary in place of the page.
  const { applyDocumentEdit, show } = usePageEditorActions()
  return (
    <InspectorSection title={copy('Chapter')} className="space-y-4 px-4 pt-1 pb-4">
      <ChapterReferenceBar
        context={context}
        characters={universe.characters}
        places={universe.places}
        items={universe.items}
        readingOf={(list) => readingOf(universe, list)}
        onChange={(next) => applyDocumentEdit((document) => ({ ...document, context: toReferences(next) }))}
      />
      <button
        type="button"
        onClick={() => show({ isSummaryOpen: true })}
        className="w-full rounded-control text-left text-ui-13 text-ink-2 hover:text-ink"
      >
        {summary ? (
          <span className="line-clamp-2">{summary}</span>
        ) : (
          <span className="underline underline-offset-2">{copy('Add a short summary')}</span>
        )}
      </button>
      <StudioButton size="sm" onClick={() => dispatchAskRavo(continuityPrompt(asked))}>
        <Sparkles aria-hidden className="text-ravo" /> {copy('Ask Ravo to check continuity')}
      </StudioButton>
    </InspectorSection>
  )
}
