/*
 * Shows templates in a search sheet, as cards grouped under headings. The parent owns the search:
 * the query and its handler pass straight through to SearchSheet, and the cards are drawn from
 * `groups` as they arrive, with no filtering here. The saved prompts are read only so that
 * ReadList knows how their loading went. Pressing a card hands its template to the parent, which
 * also decides whether the sheet closes.
 */
import { LibraryBig } from 'lucide-react'
import { Badge } from '@/frontend/components/ui/badge'
import { pressableCardClass } from '@/frontend/components/ui/card'
import { ReadList } from '@/frontend/components/ui/read-list'
import { SearchSheet } from '@/frontend/components/ui/search-sheet'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { promptEntityTypeLabel } from '@/frontend/lib/making/prompts/prompt-entity-types'
import type { TemplateGroup } from '@/frontend/lib/making/prompts/template-groups'
import { type AnyTemplate, templateSummary } from '@/frontend/lib/making/prompts/template-prompts'
import { useUserPrompts } from '@/frontend/lib/making/prompts/use-user-prompts'
import { cn } from '@/frontend/lib/styling/cn'

interface TemplateBrowserProps {
  isOpen: boolean
  onClose: () => void
  title: string
  description: string
  searchLabel: string
  searchPlaceholder: string
  query: string
  onQueryChange: (query: string) => void
  /** Those that match the query. */
  groups: readonly TemplateGroup[]
  /**
   * Compared with each template's id; when it is missing, or its template isn't among the groups,
   * no card is marked.
   */
  selectedId?: string
  /**
   * Gets the whole template and not just its id, so the parent needn't look it up again.
   */
  onSelect: (template: AnyTemplate) => void
}

/** All templates for one medium, each with the beginning of its prompt. */
export function TemplateBrowser({ groups, selectedId, onSelect, ...sheet }: TemplateBrowserProps) {
  // Group titles are translated for display, while the untranslated title serves as the React key.
  // Two groups must therefore not share a title.
  const copy = useStudioCopy()
  // Prompts loaded here don't reach the screen by themselves; they appear only if the parent has
  // put them into `groups`.
  const saved = useUserPrompts()
  // Counts templates and not groups: groups of 3, 0 and 2 give '5 templates'. If every group is
  // empty the sum is 0, and the list counts as empty although `groups` itself is not.
  const count = groups.reduce((sum, { templates }) => sum + templates.length, 0)
  return (
    <SearchSheet
      {...sheet}
      icon={<LibraryBig aria-hidden />}
      count={copy(count === 1 ? '1 template' : '{0} templates', count)}
    >
      <ReadList
        query={saved}
        isEmpty={count === 0}
        incomplete={copy('Saved prompts could not be loaded.')}
        empty={copy('No templates match your search.')}
      >
        <div className="flex flex-col gap-8">
          {groups.map(({ title, templates }) => (
            <section key={title} aria-label={copy(title)} className="flex flex-col gap-3">
              <h3 className="flex items-baseline gap-2 text-ui-13 font-semibold">
                {copy(title)}
                <span className="text-ui-12 font-normal text-ink-2">{templates.length}</span>
              </h3>
              <ul className="grid grid-cols-[repeat(auto-fill,minmax(15rem,1fr))] gap-3">
                {templates.map((template) => (
                  <li
                    key={template.id}
                    className="[contain-intrinsic-size:auto_11rem] [content-visibility:auto]"
                  >
                    <TemplateCard
                      template={template}
                      isSelected={template.id === selectedId}
                      onClick={() => onSelect(template)}
                    />
                  </li>
                ))}
              </ul>
            </section>
          ))}
        </div>
      </ReadList>
    </SearchSheet>
  )
}

function TemplateCard({
  template,
  isSelected,
  onClick,
}: {
  template: AnyTemplate
  isSelected: boolean
  onClick: () => void
}) {
  // Translates the card's own words; the template's title and summary are content and appear as
  // they come.
  const copy = useStudioCopy()
  // The id prefix alone tells the two kinds apart: 'preset-portrait' gets no badge, while '42' is
  // marked 'Custom'. A built-in template needs that prefix, and a saved prompt's id must never
  // start with it.
  const isSaved = !template.id.startsWith('preset-')
  return (
    <button
      type="button"
      aria-pressed={isSelected}
      onClick={onClick}
      className={cn(
        pressableCardClass,
        'flex size-full flex-col gap-1.5 p-3 text-left',
        isSelected && 'chosen',
      )}
    >
      <span className="flex w-full items-start justify-between gap-2">
        <span className="text-ui-13 font-semibold">{template.title}</span>
        {isSaved && <Badge variant="secondary">{copy('Custom')}</Badge>}
      </span>
      <span className="text-ui-12 text-ink-2">{copy(promptEntityTypeLabel(template.entityType))}</span>
      <span className="line-clamp-6 text-ui-12 text-ink-2">
        {templateSummary(template) || copy('No preview available')}
      </span>
    </button>
  )
}
