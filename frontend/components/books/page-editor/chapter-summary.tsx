/*
 * Edits the description of the open document directly: the text area shows the store's value and
 * writes each change back, so there is no draft to save or discard, and 'Done' merely closes the
 * view. The count below the field advises, but nothing shortens or refuses a long text.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { usePagesTitle } from './use-pages-title'

/** As much as the reader's header has room for. */
const briefLength = 280

/** What readers are told of the chapter before they open it. */
export function ChapterSummary({ address }: { address: PagesAddress }) {
  const { copy, language } = useLanguage()
  const title = usePagesTitle(address)
  const summary = usePageEditor(({ document }) => document.description)
  // Each change of the text passes the same key, 'summary', so that a run of typing can be undone
  // as one step instead of letter by letter.
  const { applyDocumentEdit, show } = usePageEditorActions()
  // Trimmed for the count alone. The stored text keeps its spaces, or a space typed at the end
  // would vanish before the next word. ' Dawn ' counts as 4; exactly 280 characters bring no
  // advice yet, 281 do.
  const { length } = summary.trim()
  return (
    <section className="mx-auto flex w-full max-w-2xl flex-col gap-3 overflow-y-auto p-8">
      <div className="flex items-start justify-between gap-4">
        <div>
          <h2 className="text-ui-18">{title}</h2>
          <p id="chapter-summary-hint" className="mt-1 text-ui-13 text-ink-2">
            {copy('A short blurb for the reader, not the chapter itself.')}
          </p>
        </div>
        <StudioButton size="sm" onClick={() => show({ isSummaryOpen: false })}>
          {copy('Done')}
        </StudioButton>
      </div>
      <Textarea
        rows={8}
        autoFocus
        aria-label={copy('Summary')}
        aria-describedby="chapter-summary-hint"
        placeholder={copy('One or two sentences that set the scene…')}
        value={summary}
        onChange={({ target }) =>
          applyDocumentEdit((document) => ({ ...document, description: target.value }), { key: 'summary' })
        }
      />
      <p className="text-ui-12 text-ink-2 tabular-nums">
        {copy('{0} characters', length.toLocaleString(language))}
        {length > briefLength && ` · ${copy('keep it brief for the reader header')}`}
      </p>
    </section>
  )
}
