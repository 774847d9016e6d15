/*
 * Draws a single-choice template picker as a select-like button, with the search input inside the
 * popup instead of in the row. The button toggles the menu of useTemplateMenu, whose searchField
 * props go to the input and whose list props go to TemplateList, so typing narrows the list and
 * the count beside the input together. The selection lives with the parent; this component reads
 * its first entry and asks for changes through the hook.
 */
import { ChevronDown, Search, X } from 'lucide-react'
import { useRef } from 'react'
import { FieldPopup } from '@/frontend/components/making/prompt-fields/field-popup'
import { PROMPT_SELECT_TRIGGER_CLASS } from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { TemplateList } from './template-list'
import { TemplateTypeIcon } from './template-type-icon'
import { useTemplateMenu, type TemplatePickerProps } from './use-template-menu'

/** A button like any other select, whose menu can be searched. */
export function MergedTemplatePicker(picker: TemplatePickerProps) {
  const copy = useStudioCopy()
  // The popup is tied to the whole row, clear button included, and not to the trigger alone.
  const row = useRef<HTMLDivElement>(null)
  const trigger = useRef<HTMLButtonElement>(null)
  // No second argument, so a choice stores the template and closes the menu without a focus call
  // from here. The trigger stays mounted throughout, unlike the input of the framed picker.
  const { isOpen, setOpen, clear, matching, searchField, list } = useTemplateMenu(picker)
  // Undefined for an empty selection, which brings up the search icon and the hint and hides the
  // clear button. Further entries would not be shown, so this picker suits single mode.
  const [chosen] = picker.selected
  return (
    <div ref={row} className="flex items-center gap-1">
      <button
        ref={trigger}
        type="button"
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        data-popup-open={isOpen || undefined}
        onClick={() => setOpen(!isOpen)}
        className={cn(
          PROMPT_SELECT_TRIGGER_CLASS,
          'flex min-w-0 flex-1 items-center gap-2 px-3 text-left transition-colors motion-reduce:transition-none',
        )}
      >
        {chosen ? (
          <TemplateTypeIcon promptType={chosen.type} />
        ) : (
          <Search aria-hidden className="size-4 shrink-0 text-ink-2" />
        )}
        <span className={cn('min-w-0 flex-1 truncate', chosen ? 'font-medium' : 'text-ink-2')}>
          {chosen ? chosen.title : copy('Choose a template')}
        </span>
        <ChevronDown
          aria-hidden
          className={cn(
            'size-4 shrink-0 text-ink-2 transition-transform motion-reduce:transition-none',
            isOpen && 'rotate-180',
          )}
        />
      </button>
      {chosen && (
        <ActionClusterButton
          title={copy('Clear template')}
          onClick={() => {
            // Clearing removes the button that was just pressed; the trigger is there in either
            // state and takes the focus.
            clear()
            trigger.current?.focus()
          }}
        >
          <X aria-hidden />
        </ActionClusterButton>
      )}
      {isOpen && (
        <FieldPopup
          field={row}
          takesFocus
          scarceRoom={220}
          onClose={() => setOpen(false)}
          className="z-1000 max-h-[min(20rem,max(7.5rem,var(--available-height)))]"
        >
          <div className="flex shrink-0 items-center gap-2 border-b border-hairline px-3.5">
            <Search aria-hidden className="size-4 shrink-0 text-ink-2" />
            <input
              aria-label={copy('Search templates')}
              placeholder={copy('Search templates')}
              {...searchField}
              className="h-10 min-w-0 flex-1 bg-transparent text-ui-13 outline-none placeholder:text-ink-2"
            />
            <span className="text-ui-12 text-ink-2 tabular-nums">{matching.length}</span>
          </div>
          <TemplateList {...list} />
        </FieldPopup>
      )}
    </div>
  )
}
