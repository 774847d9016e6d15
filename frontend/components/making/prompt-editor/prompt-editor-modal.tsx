/*
 * Holds the dialog in which a prompt is written and saved. `usePromptEditorForm` owns the draft
 * and the current section; the parts below read from it and send changes back through it. Image
 * and video prompts fill the screen and get a navigation between sections, while other types show
 * just the template fields in a small dialog. Saving creates or updates depending on whether a
 * prompt is being edited, and the dialog closes only once that has succeeded.
 */
import { ComboboxLayerProvider } from '@/frontend/components/making/prompt-fields/combobox-layer'
import { workspaceOverlayZIndex } from '@/frontend/components/ui/layers'
import { StudioModalFooter, StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { SelectLayerProvider } from '@/frontend/components/ui/select-layer'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { PromptFormSource } from '@/frontend/lib/making/prompts/prompt-form'
import { useCreateUserPrompt, useUpdateUserPrompt } from '@/frontend/lib/making/prompts/use-user-prompts'
import { cn } from '@/frontend/lib/styling/cn'
import { ImagePromptSections } from './image-prompt-sections'
import { IMAGE_PROMPT_SECTIONS, VIDEO_PROMPT_SECTIONS } from './prompt-sections'
import { TemplateFields } from './template-fields'
import { usePromptEditorForm, type PromptEditorForm } from './use-prompt-editor-form'
import { VideoPromptSections } from './video-prompt-sections'

/**
 * Besides these props, it takes the source the form starts from. An `editingPrompt` in it switches
 * the titles, the button and the request from creating to updating.
 */
interface PromptEditorModalProps extends PromptFormSource {
  isOpen: boolean
  onClose: () => void
  /** Opens above another dialog. */
  nested?: boolean
}

/** Writes a new prompt, or changes a saved one. */
export function PromptEditorModal({ isOpen, onClose, nested = false, ...source }: PromptEditorModalProps) {
  const copy = useStudioCopy()
  const form = usePromptEditorForm({ isOpen, ...source })
  const create = useCreateUserPrompt()
  const update = useUpdateUserPrompt()
  // Covers both requests, since either may be the one running. The save button stays disabled
  // meanwhile, which keeps a second click from sending the prompt twice.
  const isSaving = create.isPending || update.isPending
  const { editingPrompt } = source
  const isStructured = form.type === 'image' || form.type === 'video'

  // Failures are caught here and shown as a toast, with the dialog left open and the draft
  // untouched, so saving can be tried again.
  const save = async () => {
    try {
      if (editingPrompt) {
        const { id, created_at } = editingPrompt
        // `id` and `created_at` come from the saved prompt and are spread last, so they win over
        // any such values in the payload.
        await update.mutateAsync({ ...form.savePayload, id, created_at })
      } else await create.mutateAsync(form.savePayload)
      // Must stay after the awaited request: a rejection jumps to the catch and skips the closing,
      // which would otherwise take the written words out of sight.
      onClose()
      toast.success(copy(editingPrompt ? 'Prompt updated' : 'Prompt created'))
    } catch (failure) {
      toast.error(copy(humanizeError(failure, text('Failed to save prompt'))))
    }
  }
  const layer = nested ? workspaceOverlayZIndex.nestedOverlay : workspaceOverlayZIndex.overlay
  // Lists opened by selects and comboboxes get their layer from the two providers around the form.
  // It rises together with the dialog when that is nested.
  const listLayer = nested ? 'z-665' : 'z-520'
  return (
    <StudioModalShell
      isOpen={isOpen}
      onClose={onClose}
      layout={isStructured ? 'fullscreen' : 'dialog'}
      panelZClass={layer}
      backdropZClass={layer}
      shellClassName={cn(!isStructured && 'max-h-[min(88dvh,800px)] max-w-[42rem]')}
      hideDragHandle
      title={copy(editingPrompt ? 'Edit prompt' : 'New prompt')}
      footer={
        <StudioModalFooter onCancel={onClose} isBusy={isSaving}>
          <StudioButton variant="primary" disabled={isSaving || !form.isValid} onClick={save}>
            {isSaving ? copy('Saving…') : copy(editingPrompt ? 'Save changes' : 'Create prompt')}
          </StudioButton>
        </StudioModalFooter>
      }
    >
      <SelectLayerProvider className={listLayer}>
        <ComboboxLayerProvider className={listLayer}>
          <EditorBody form={form} />
        </ComboboxLayerProvider>
      </SelectLayerProvider>
    </StudioModalShell>
  )
}

/**
 * Also decides which types have sections at all. `get('text')` gives undefined, and the body then
 * leaves out the navigation and the full-height scrolling.
 */
const sectionsOf = new Map<string, readonly { key: string; label: string }[]>([
  ['image', IMAGE_PROMPT_SECTIONS],
  ['video', VIDEO_PROMPT_SECTIONS],
])

/** Pictures and clips take a long form, of which one part is shown at a time. */
function EditorBody({ form }: { form: PromptEditorForm }) {
  // The template section is common to both long forms, so it is put in front of their lists here
  // and is not part of either.
  const { type, section, setSection } = form
  const sections = sectionsOf.get(type)
  return (
    <div
      className={cn(
        sections && 'min-h-0 flex-1 overflow-y-auto overscroll-contain [scrollbar-gutter:stable]',
      )}
    >
      <div
        className={sections ? 'mx-auto flex max-w-5xl flex-col gap-4 p-4 sm:p-6 lg:flex-row lg:gap-8' : 'p-5'}
      >
        {sections && (
          <SectionNavigation
            sections={[{ key: 'template', label: text('Template') }, ...sections]}
            current={section}
            onChange={setSection}
          />
        )}
        <div
          key={section}
          ref={beginAtTop}
          className={cn('min-w-0 flex-1', sections && 'rounded-surface border border-hairline p-4 sm:p-6')}
        >
          <ShownSection form={form} />
        </div>
      </div>
    </div>
  )
}

/**
 * A ref callback: React calls it with the element on mounting and with null on unmounting. The
 * element is keyed by section, so each change of section mounts a new one and runs this again. It
 * stands outside the component to keep one identity; a function made during render would run on
 * every keystroke and throw the form back to the top.
 */
function beginAtTop(section: HTMLElement | null) {
  // Two parents up is the scrolling container: section, row, scroller. Another wrapper between
  // them would break this. The optional call allows for a DOM without `scrollTo`.
  section?.parentElement?.parentElement?.scrollTo?.({ top: 0 })
  // The button that led here may be gone with its part of the form.
  if (document.activeElement === document.body)
    section?.querySelector<HTMLElement>('textarea, input')?.focus()
}

/**
 * The template comes first because it applies to every type. After it, whatever is not an image
 * gets the video form, so a type without sections has to stay on `template`.
 */
function ShownSection({ form }: { form: PromptEditorForm }) {
  const { type, section, imagePrompt, videoPrompt, change } = form
  if (section === 'template') return <TemplateFields form={form} />
  return type === 'image' ? (
    <ImagePromptSections
      value={imagePrompt}
      onChange={(next) => change({ imagePrompt: next })}
      section={section}
    />
  ) : (
    <VideoPromptSections
      value={videoPrompt}
      onChange={(next) => change({ videoPrompt: next })}
      section={section}
    />
  )
}

/**
 * A row that scrolls sideways on small screens and a sticky column on large ones. The current
 * section is marked with `aria-current`; for the others it is undefined, so the attribute is left
 * out altogether.
 */
function SectionNavigation({
  sections,
  current,
  onChange,
}: {
  sections: readonly { key: string; label: string }[]
  current: string
  onChange: (key: string) => void
}) {
  const copy = useStudioCopy()
  return (
    <nav
      aria-label={copy('Prompt sections')}
      className="-mx-4 flex shrink-0 gap-1 overflow-x-auto px-4 [scrollbar-width:none] lg:sticky lg:top-6 lg:mx-0 lg:w-48 lg:flex-col lg:self-start lg:overflow-visible lg:px-0"
    >
      {sections.map(({ key, label }) => (
        <button
          key={key}
          type="button"
          aria-current={key === current ? 'true' : undefined}
          onClick={() => onChange(key)}
          className={cn(
            'h-9 shrink-0 rounded-full px-3.5 text-left text-ui-13 font-medium whitespace-nowrap transition-colors duration-150 motion-reduce:transition-none lg:rounded-control',
            key === current ? 'bg-ink/10 text-ink' : 'text-ink-2 hover:bg-ink/6 hover:text-ink',
          )}
        >
          {copy(label)}
        </button>
      ))}
    </nav>
  )
}
