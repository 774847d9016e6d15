/*
 * Shows a filterable list of prompts next to a preview of the chosen one, with an editor that
 * opens over both. Saved prompts go through useLibrarySelection, which gives back the filters, the
 * entries that pass them and the current selection. The same list element sits in a side column on
 * wide windows and in an overlay on narrow ones. Creating and editing share one piece of state,
 * which holds what the editor was opened with.
 */
import { List, Plus, RefreshCw, TextQuote } from 'lucide-react'
import { useState } from 'react'
import { BrowseOverlay } from '@/frontend/components/making/prompt-library/browse-overlay'
import { type EditPrompt, PromptActions } from '@/frontend/components/making/prompt-library/prompt-actions'
import { PromptFilters } from '@/frontend/components/making/prompt-library/prompt-filters'
import { PromptList } from '@/frontend/components/making/prompt-library/prompt-list'
import { PromptPreview } from '@/frontend/components/making/prompt-library/prompt-preview'
import { useLibrarySelection } from '@/frontend/components/making/prompt-library/use-library-selection'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { StudioPageHeader } from '@/frontend/components/ui/page-header'
import { ReadList } from '@/frontend/components/ui/read-list'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useIsAtLeast } from '@/frontend/components/ui/window-width'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PromptFormSource } from '@/frontend/lib/making/prompts/prompt-form'
import { useUserPrompts } from '@/frontend/lib/making/prompts/use-user-prompts'

/**
 * The dynamic import keeps the editor's code out of the page's own imports. The string has to
 * match the name the module exports.
 */
const PromptEditorModal = lazyScreen(
  () => import('@/frontend/components/making/prompt-editor/prompt-editor-modal'),
  'PromptEditorModal',
  '',
)

/** A person's own prompts beside the Studio's, each to be read, copied and changed. */
export function PromptLibraryPage() {
  const copy = useStudioCopy()
  const saved = useUserPrompts()
  // List, filters and preview all work from this one selection, and moveSelection serves the keys
  // of both the search field and the list.
  const { filters, narrow, entries, selected, choose, moveSelection } = useLibrarySelection(saved.data)
  // From a width of 1024 the list has its own column. Below that it shares the space with the
  // preview, so the header gains a browse button and only one of the two is on screen at a time.
  const hasRoomForList = useIsAtLeast(1024)
  const [isBrowsing, setBrowsing] = useState(false)
  // Undefined until the editor is first opened, so the lazy modal isn't rendered before then.
  // Closing only turns isOpen to false and keeps the source, which leaves the modal mounted with
  // its last contents instead of removing it at a stroke.
  const [editor, setEditor] = useState<PromptFormSource & { isOpen: boolean }>()
  const edit: EditPrompt = (source) => setEditor({ ...source, isOpen: true })
  // These two filters seed a new prompt. An entityType of 'all' is a filter choice and becomes
  // 'general' in the seed, while another value is passed on as it is.
  const { type, entityType } = filters

  const unread = copy('Saved prompts could not be loaded.')
  // Built once and placed in either the column or the overlay. With the source filter on 'preset',
  // an error from the saved prompts is withheld, since none of them are wanted there. The list
  // counts as empty while the saved prompts first load, even if entries already holds some, so it
  // doesn't show a part of itself as the whole.
  const list = (
    <>
      <PromptFilters filters={filters} onChange={narrow} onSearchKey={moveSelection} />
      <ReadList
        room="lines"
        query={{
          data: saved.data,
          isLoading: saved.isLoading,
          isFetching: saved.isFetching,
          error: filters.source === 'preset' ? null : saved.error,
          refetch: saved.refetch,
        }}
        isEmpty={saved.isLoading || entries.length === 0}
        waiting={copy('Loading...')}
        failed={unread}
        incomplete={unread}
        empty={copy('No prompts match these filters.')}
      >
        <PromptList
          entries={entries}
          selected={selected}
          onChoose={({ key }) => {
            // Choosing also closes the overlay, which brings the preview into view on a narrow
            // window. Moving by key goes through moveSelection and leaves the overlay open.
            choose(key)
            setBrowsing(false)
          }}
          onKeyDown={moveSelection}
        />
      </ReadList>
    </>
  )
  return (
    <div data-ws-root="" className="mr-(--header-scroll-bar) flex min-h-0 grow flex-col gap-4">
      <StudioPageHeader
        title={copy('Prompt Library')}
        subtitle={copy('Reusable prompts for your creative work.')}
        icon={TextQuote}
        actions={
          <ActionCluster>
            {!hasRoomForList && (
              <ActionClusterButton title={copy('Browse prompts')} onClick={() => setBrowsing(true)}>
                <List aria-hidden />
              </ActionClusterButton>
            )}
            <ActionClusterButton
              title={copy('Refresh prompts')}
              disabled={saved.isRefetching}
              onClick={() => void saved.refetch()}
            >
              {saved.isRefetching ? <Spinner size="sm" /> : <RefreshCw aria-hidden />}
            </ActionClusterButton>
            <StudioButton
              variant="primary"
              title={copy('Create prompt')}
              onClick={() =>
                edit({
                  initialPromptSeed: { type, entityType: entityType === 'all' ? 'general' : entityType },
                })
              }
            >
              <Plus aria-hidden />
              {copy('New prompt')}
            </StudioButton>
          </ActionCluster>
        }
      />
      <div className="flex min-h-0 grow gap-4">
        {hasRoomForList && (
          <aside className="flex w-[clamp(280px,26vw,320px)] shrink-0 flex-col gap-3">{list}</aside>
        )}
        {!hasRoomForList && isBrowsing ? (
          <BrowseOverlay onClose={() => setBrowsing(false)}>{list}</BrowseOverlay>
        ) : (
          <div className="min-w-0 grow overflow-y-auto overscroll-contain rounded-surface border border-hairline bg-surface-1">
            {selected ? (
              <PromptPreview
                key={selected.key}
                entry={selected}
                actions={<PromptActions entry={selected} onEdit={edit} />}
              />
            ) : (
              <EmptyStateMessage
                title={copy('Select a template to preview it.')}
                icon={<TextQuote aria-hidden />}
                className="h-full"
              />
            )}
          </div>
        )}
      </div>
      {editor && <PromptEditorModal {...editor} onClose={() => setEditor({ ...editor, isOpen: false })} />}
    </div>
  )
}
