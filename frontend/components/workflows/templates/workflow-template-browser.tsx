/*
 * Shows the kept templates as a searchable list beside a preview of the chosen one, and hands that
 * one to the caller. What is loaded gets its estimates first and is then narrowed by the search
 * text; the result feeds the list, the count, the preview and the footer alike. Of a choice only
 * the id is kept, and the template is looked up again on each render. The footer button and Enter
 * in the search field both end in onUseTemplate, after which closing is up to the caller.
 */
import { LayoutTemplate, X } from 'lucide-react'
import { useMemo } from 'react'
import { menuZIndex } from '@/frontend/components/ui/layers'
import {
  StudioModalFooter,
  studioModalHeaderClass,
  studioModalIconClass,
  StudioModalShell,
} from '@/frontend/components/ui/modal-shell'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { formatEstimatedCost } from '@/frontend/lib/workflows/prices'
import { useWorkflowTemplates } from '@/frontend/lib/workflows/use-workflow-templates'
import type { WorkflowTemplate } from '@/frontend/lib/workflows/workflow-templates'
import { type EstimatedTemplate, findTemplates, useEstimatedTemplates } from './estimated-templates'
import { TemplatePreview } from './template-preview'

interface WorkflowTemplateBrowserProps {
  /**
   * Besides showing the dialog, this is passed to the templates query and keys the search text and
   * the choice.
   */
  isOpen: boolean
  onClose: () => void
  /**
   * Receives the bare template without its estimate. The browser doesn't close itself after the
   * call; the canvas does so by clearing its dialog state.
   */
  onUseTemplate: (template: WorkflowTemplate) => void
}

/** Shows what each kept workflow does and costs, before one of them is used. */
export function WorkflowTemplateBrowser({ isOpen, onClose, onUseTemplate }: WorkflowTemplateBrowserProps) {
  const copy = useStudioCopy()
  // Search and choice are both held under isOpen turned into text, so the key is either 'true' or
  // 'false'.
  const [search, setSearch] = useStateOf(String(isOpen), '')
  // An id can still be matched when the list has been loaded again, which a kept object might not.
  const [chosenId, setChosenId] = useStateOf(String(isOpen), '')
  const query = useWorkflowTemplates(isOpen)
  // This runs before the query has any data too. The code below reads the length without a guard,
  // so a list has to come back even then.
  const templates = useEstimatedTemplates(query.data)
  // Choosing another entry renders again but doesn't filter again, as long as templates stays the
  // same list.
  const found = useMemo(() => findTemplates(templates, search), [templates, search])
  // The preview follows what the list shows. With A, B and C found and B chosen, a search that
  // leaves A and C previews A; clearing the search brings B back, because chosenId was not
  // touched. A chosen template that has been deleted falls back in the same way. With no match
  // chosen is undefined, which disables Use template and shows a hint in place of the preview.
  const chosen = found.find(({ template }) => template.id === chosenId) ?? found[0]
  return (
    <StudioModalShell
      isOpen={isOpen}
      onClose={onClose}
      layout="dialog"
      fillDialogBody
      panelZClass={menuZIndex.nested}
      backdropZClass={menuZIndex.nested}
      shellClassName="max-w-5xl"
      renderHeader={({ titleId }) => <BrowserHeader titleId={titleId} onClose={onClose} />}
      footer={
        <StudioModalFooter onCancel={onClose} aside={chosen?.title ?? copy('Choose a template')}>
          <StudioButton
            variant="primary"
            disabled={!chosen}
            onClick={() => chosen && onUseTemplate(chosen.template)}
          >
            {copy('Use template')}
          </StudioButton>
        </StudioModalFooter>
      }
    >
      <div className="flex items-center gap-4 border-b border-hairline px-5 py-3">
        <StudioSearchField
          query={search}
          onQueryChange={(text) => setSearch(() => text)}
          label={copy('Search workflow templates')}
          placeholder={copy('Search workflow templates…')}
          onKeyDown={(event) => {
            // While an input method is composing, Enter confirms the characters being written and
            // must not pick a template. Without a match the key is left alone.
            if (event.key !== 'Enter' || event.nativeEvent.isComposing || !chosen) return
            // The key would go on to the button that gets the focus back, and open the templates again.
            event.preventDefault()
            // Takes the previewed template, so typing a search and pressing Enter uses the first
            // match unless another match had been chosen.
            onUseTemplate(chosen.template)
          }}
        />
        <p role="status" className="shrink-0 text-ui-12 text-ink-2 tabular-nums">
          {found.length === 1 ? copy('1 template') : copy('{0} templates', found.length)}
        </p>
      </div>
      <div className="flex min-h-0 flex-1 max-md:flex-col">
        <nav
          aria-label={copy('Workflow templates')}
          className="shrink-0 overflow-y-auto overscroll-contain border-hairline p-2 max-md:max-h-48 max-md:border-b md:w-72 md:border-r"
        >
          <ReadList
            query={query}
            isEmpty={found.length === 0}
            waiting={copy('Loading templates…')}
            failed={copy('The templates couldn’t be loaded.')}
            empty={
              templates.length > 0
                ? copy('No templates match your search.')
                : copy('No workflow templates yet.')
            }
          >
            <ul className="flex flex-col gap-1">
              {found.map((each) => (
                <li key={each.template.id}>
                  <TemplateEntry
                    {...each}
                    isChosen={each === chosen}
                    onChoose={() => setChosenId(() => each.template.id)}
                  />
                </li>
              ))}
            </ul>
          </ReadList>
        </nav>
        <div className="min-w-0 flex-1 overflow-y-auto overscroll-contain p-5">
          {chosen ? (
            <TemplatePreview key={chosen.template.id} {...chosen} />
          ) : (
            <p className="py-12 text-center text-ui-13 text-ink-2">
              {query.isSuccess && templates.length === 0
                ? copy(
                    'Choose “{0}” in the menu of a workflow, and begin the next one with it.',
                    copy('Save as template'),
                  )
                : copy('Select a template to preview it.')}
            </p>
          )}
        </div>
      </div>
    </StudioModalShell>
  )
}

/**
 * The shell hands over titleId through renderHeader, and it has to end up on the heading so that
 * the shell can refer to it.
 */
function BrowserHeader({ titleId, onClose }: { titleId: string; onClose: () => void }) {
  const copy = useStudioCopy()
  return (
    <header className={studioModalHeaderClass}>
      <div className="flex min-w-0 items-center gap-3">
        <span className={studioModalIconClass}>
          <LayoutTemplate aria-hidden />
        </span>
        <div className="min-w-0">
          <h2 id={titleId} className="truncate text-ui-15">
            {copy('Workflow templates')}
          </h2>
          <p className="truncate text-ui-12 text-ink-2">
            {copy('Choose a starting point for your workflow.')}
          </p>
        </div>
      </div>
      <StudioButton variant="ghost" iconOnly aria-label={copy('Close template browser')} onClick={onClose}>
        <X aria-hidden />
      </StudioButton>
    </header>
  )
}

/**
 * The whole entry is one button, so it can be reached and pressed from the keyboard, and
 * aria-current marks the one in the preview. The parent finds isChosen by comparing objects, which
 * works because chosen is taken out of the very list being mapped.
 */
function TemplateEntry({
  title,
  template: { description },
  estimate: { nodeCount, totalCostUsd, isLimit },
  isChosen,
  onChoose,
}: EstimatedTemplate & { isChosen: boolean; onChoose: () => void }) {
  const copy = useStudioCopy()
  return (
    <button
      type="button"
      aria-current={isChosen}
      onClick={onChoose}
      className={cn(
        'flex w-full flex-col gap-0.5 rounded-control px-3 py-2 text-left',
        isChosen ? 'bg-ink/10' : 'hover:bg-ink/5',
      )}
    >
      <span className="truncate text-ui-13 font-medium">{title}</span>
      {description && <span className="line-clamp-2 text-ui-12 text-ink-2">{description}</span>}
      <span className="text-ui-12 text-ink-2 tabular-nums">
        {copy('{0} nodes · {1} est.', nodeCount, formatEstimatedCost(totalCostUsd, isLimit, copy))}
      </span>
    </button>
  )
}
