/*
 * Draws a template picker as one row that holds the selection, a search input and its buttons,
 * with a popup list while the menu is open. useTemplateMenu takes the picker props and returns the
 * menu state plus ready-made props for the input and for TemplateList; the selection itself stays
 * with the parent and changes through onSelect. In multiple mode the chosen templates are chips
 * beside a permanent input. In single mode the input and the chosen template take turns in one
 * place, so the handlers move keyboard focus to an element that outlasts the swap.
 */
import { ChevronDown, X } from 'lucide-react'
import { useRef } from 'react'
import { FieldPopup } from '@/frontend/components/making/prompt-fields/field-popup'
import { canvasSafeClass } from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { TemplateList } from './template-list'
import { TemplateTypeIcon } from './template-type-icon'
import { useTemplateMenu, type TemplatePickerProps } from './use-template-menu'

/** A search field whose place the chosen template takes, or beside which the chosen ones stand. */
export function FramedTemplatePicker({ hasFrame, ...picker }: TemplatePickerProps & { hasFrame: boolean }) {
  const { selected, isSingle } = picker
  const copy = useStudioCopy()
  const row = useRef<HTMLDivElement>(null)
  const field = useRef<HTMLInputElement>(null)
  // Stays null in multiple mode, where the toggle isn't rendered, hence the optional calls on it.
  const toggle = useRef<HTMLButtonElement>(null)
  const { isOpen, setOpen, remove, clear, searchField, list } = useTemplateMenu(picker, () =>
    // The search field gives its place to what was chosen.
    toggle.current?.focus(),
  )
  // Undefined in multiple mode even when templates are selected, which also limits the clear
  // button and the Escape handling below to single mode.
  const chosen = isSingle ? selected[0] : undefined
  const showsChosen = chosen && !isOpen
  const placeholder = isSingle ? copy('Search templates...') : copy('Search for prompts...')

  return (
    <div
      ref={row}
      className={cn(
        canvasSafeClass,
        'flex min-h-10 flex-wrap items-center gap-1.5 rounded-control py-1 pr-1.5 pl-3',
        hasFrame &&
          'bg-ink/8 inset-ring inset-ring-transparent transition-[background-color,box-shadow] duration-150 focus-within:bg-ink/12 focus-within:inset-ring-hairline motion-reduce:transition-none',
      )}
    >
      {!isSingle &&
        selected.map((template) => (
          <span
            key={template.id}
            className="inline-flex h-7 max-w-full items-center gap-1 rounded-full bg-ink/8 pl-2.5 text-ui-12 font-medium"
          >
            <span className="truncate">{template.title}</span>
            <button
              type="button"
              aria-label={copy('Remove {0}', template.title)}
              onClick={() => {
                // The clicked button disappears along with its chip, so focus goes on to the
                // input, which multiple mode keeps mounted.
                remove(template)
                field.current?.focus()
              }}
              className="grid size-7 shrink-0 place-items-center rounded-full text-ink-2 hover:text-ink"
            >
              <X aria-hidden className="size-3" />
            </button>
          </span>
        ))}
      {showsChosen ? (
        <button
          type="button"
          tabIndex={-1}
          onClick={() => setOpen(true)}
          className="flex min-w-0 flex-1 items-center gap-2 text-left text-ui-13"
        >
          <TemplateTypeIcon promptType={chosen.type} />
          <span className="truncate font-medium">{chosen.title}</span>
          <span className="shrink-0 text-ui-12 text-ink-2 max-sm:hidden">{chosen.category}</span>
        </button>
      ) : (
        <input
          ref={field}
          aria-label={placeholder}
          placeholder={selected.length > 0 && !isSingle ? undefined : placeholder}
          // It takes the place of the chosen template when that is to be changed.
          autoFocus={isOpen}
          {...searchField}
          onKeyDown={(event) => {
            // Runs ahead of the shared key handling, while the input is still mounted: with a
            // template chosen, a closed menu swaps the input for that template, and focus would
            // vanish with it.
            if (isOpen && chosen && event.key === 'Escape') toggle.current?.focus()
            searchField.onKeyDown(event)
          }}
          className="h-7 min-w-32 flex-1 bg-transparent text-ui-13 outline-none placeholder:text-ink-2"
        />
      )}
      {isSingle && (
        <ActionClusterButton
          ref={toggle}
          title={chosen ? copy('Change template') : copy('Browse templates')}
          aria-expanded={isOpen}
          onMouseDown={(event) => event.preventDefault()}
          onClick={() => {
            // Does nothing while the chosen template is shown, because the input isn't mounted and
            // the ref is null. In that case autoFocus takes over as the input appears in the
            // opened menu.
            field.current?.focus()
            setOpen(!isOpen)
          }}
        >
          <ChevronDown
            aria-hidden
            className={cn('transition-transform motion-reduce:transition-none', isOpen && 'rotate-180')}
          />
        </ActionClusterButton>
      )}
      {chosen && (
        <ActionClusterButton
          title={copy('Clear template')}
          onClick={() => {
            // An empty selection removes this button too, so focus moves to the toggle, which
            // stays in single mode.
            clear()
            toggle.current?.focus()
          }}
        >
          <X aria-hidden />
        </ActionClusterButton>
      )}
      {isOpen && (
        <FieldPopup field={row} scarceRoom={220} onClose={() => setOpen(false)} className="z-1000 max-h-80">
          <TemplateList {...list} />
        </FieldPopup>
      )}
    </div>
  )
}
