/*
 * Lets a ready style be looked at before it is taken. A click on an option only moves the focus,
 * which fills the preview at the side; the button there hands the focused design to the caller and
 * closes the dialog. The focus is the only state, while the caller supplies the list, the current
 * style and the ways to draw a design. A library of chapter templates stands below the list and
 * closes the dialog too once one is used.
 */
import { Check } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { cardClass } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { BookDesign } from '@/frontend/lib/records/book-design'
import { cn } from '@/frontend/lib/styling/cn'
import { ChapterTemplateLibrary } from './chapter-template-library'

/** A ready design with what it is called. */
export interface StyleTemplate {
  /**
   * Name and description go through copy wherever they are shown, so they are given untranslated.
   */
  name: string
  description: string
  /**
   * Its presetId is the React key in the list, so no two templates shown together may share one.
   */
  design: BookDesign
}

interface TemplatesDialogProps {
  title: string
  closeLabel: string
  hint: string
  /** Narrows the list down. */
  toolbar?: ReactNode
  listLabel: string
  /**
   * May be empty when the toolbar has narrowed it down; a note then takes the place of the list,
   * and the library below it stays.
   */
  templates: readonly StyleTemplate[]
  /**
   * Must be the same object as its entry in templates, since the two are compared by identity; an
   * equal copy would get no check mark.
   */
  current: StyleTemplate
  renderThumbnail: (design: BookDesign) => ReactNode
  /** The one that is looked at, large. */
  renderPreview: (design: BookDesign) => ReactNode
  /**
   * This and the project's id aren't used here; they are gathered in the rest props and passed on
   * to the chapter library.
   */
  universeId: string
  projectId: string
  onUse: (design: BookDesign) => void
  onClose: () => void
}

/** The ready styles of a book, one of which is looked at closely before it is taken. */
export function TemplatesDialog({
  title,
  closeLabel,
  hint,
  toolbar,
  listLabel,
  templates,
  current,
  renderThumbnail,
  renderPreview,
  onUse,
  onClose,
  ...book
}: TemplatesDialogProps) {
  const copy = useStudioCopy()
  // Current only sets the start, and a later change of it doesn't move the focus. The focus isn't
  // bound to the list either: a style that a search has since hidden stays in the preview and can
  // still be used.
  const [focused, focus] = useState(current)
  return (
    <WorkspaceDialog
      open
      onClose={onClose}
      title={title}
      size="wide"
      className="max-w-[1180px]"
      closeButton={{ 'aria-label': closeLabel }}
    >
      <p className="-mt-4 text-ui-13 text-ink-2">{hint}</p>
      {toolbar}
      <div className="grid gap-x-8 gap-y-6 lg:grid-cols-[minmax(0,1fr)_17rem]">
        <div className="flex min-w-0 flex-col gap-8">
          {templates.length === 0 ? (
            <p className="py-12 text-center text-ui-13 text-ink-2">
              {copy('No templates match your search.')}
            </p>
          ) : (
            <ul aria-label={listLabel} className="grid grid-cols-[repeat(auto-fill,minmax(11rem,1fr))] gap-3">
              {templates.map((template) => (
                <li key={template.design.presetId}>
                  <TemplateOption
                    template={template}
                    isFocused={template === focused}
                    isCurrent={template === current}
                    onFocus={() => focus(template)}
                  >
                    {renderThumbnail(template.design)}
                  </TemplateOption>
                </li>
              ))}
            </ul>
          )}
          <ChapterTemplateLibrary {...book} onUsed={onClose} />
        </div>
        {/* In a narrow window only the name and the button stay in reach. */}
        <aside className="flex flex-col gap-4 self-start bg-surface-1 max-lg:sticky max-lg:-bottom-7 max-lg:-mx-7 max-lg:-mb-7 max-lg:self-auto max-lg:border-t max-lg:border-hairline max-lg:px-7 max-lg:py-4 lg:sticky lg:top-0">
          <div className="flex flex-col gap-4 max-lg:hidden">{renderPreview(focused.design)}</div>
          <div>
            <h3 className="text-ui-15 font-medium">{copy(focused.name)}</h3>
            <p className="mt-1 text-ui-13 text-ink-2">{copy(focused.description)}</p>
          </div>
          <StudioButton
            variant="primary"
            className="lg:w-full"
            onClick={() => {
              // Only the design is handed over, without its name. The dialog closes right after
              // the call and waits for no result, so the caller has to show whatever goes wrong.
              onUse(focused.design)
              onClose()
            }}
          >
            {copy('Use template')}
          </StudioButton>
        </aside>
      </div>
    </WorkspaceDialog>
  )
}

interface TemplateOptionProps {
  template: StyleTemplate
  isFocused: boolean
  /** The book has it now. */
  isCurrent: boolean
  /**
   * Called on a click and not on keyboard focus, so moving through the options with the Tab key
   * leaves the preview as it is.
   */
  onFocus: () => void
  children: ReactNode
}

/**
 * The pressed state marks the style that is looked at, the check mark the one in use. On opening
 * both fall on the same option, and they part with the first click on another.
 */
function TemplateOption({ template, isFocused, isCurrent, onFocus, children }: TemplateOptionProps) {
  const copy = useStudioCopy()
  return (
    <button
      type="button"
      aria-pressed={isFocused}
      onClick={onFocus}
      className={cn(
        cardClass,
        'flex size-full flex-col p-3 text-left transition-colors duration-150 hover:border-ink/25 motion-reduce:transition-none',
        isFocused && 'chosen',
      )}
    >
      <span className="mb-3 grid h-36 w-full place-items-center">{children}</span>
      <span className="flex w-full items-center gap-2 text-ui-13 font-medium">
        <span className="min-w-0 flex-1">{copy(template.name)}</span>
        {isCurrent && <Check className="size-4 shrink-0" aria-label={copy('Current template')} />}
      </span>
      <span className="mt-1 text-ui-12 text-ink-2">{copy(template.description)}</span>
    </button>
  )
}
