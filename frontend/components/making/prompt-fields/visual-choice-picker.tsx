/*
 * Offers the same choice in two layouts: `InlinePicker` stands in the form, `PopoverPicker` opens
 * from a button. Both leave cards, chips and arrow keys to `PickerChoices` and add a way to write
 * a value of one's own. In the popover, `PickerPanel` holds the draft of that text, and a chosen
 * card and a submitted text take the same path: `onChange` tells the caller, then the panel
 * closes. Where the panel stands is decided by `useRoomierSide`, and where focus starts by the Tab
 * stop that `PickerChoices` sets.
 */
import { ChevronDown, X } from 'lucide-react'
import { useId, useRef, useState } from 'react'
import { fieldClass } from '@/frontend/components/ui/input'
import { Popover, PopoverContent, PopoverTrigger } from '@/frontend/components/ui/popover'
import { ignoreWhileClosing } from '@/frontend/components/ui/popup-surface'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useLanguage, useStudioCopy } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import { cn } from '@/frontend/lib/styling/cn'
import { CustomChoice, CustomValueForm } from './custom-choice'
import { PickerChoices, type PickerOption, type RenderPreview } from './picker-choices'
import { useRoomierSide } from './use-roomier-side'

interface VisualChoicePickerProps {
  label: string
  description: string
  /**
   * Free text: it may equal an option's value, be something the person wrote, or be empty for
   * none.
   */
  value: string
  placeholder: string
  options: readonly PickerOption[]
  onChange: (value: string) => void
  renderPreview: RenderPreview
}

/** A choice among cards that show what each value means: in the form itself, or behind a button. */
export function VisualChoicePicker({
  layout = 'popover',
  hideInlineLabel = false,
  compact = false,
  ...picker
}: VisualChoicePickerProps & {
  /**
   * `hideInlineLabel` has an effect only inline, and `compact` only in the popover.
   */
  layout?: 'popover' | 'inline'
  hideInlineLabel?: boolean
  compact?: boolean
}) {
  if (layout === 'inline') return <InlinePicker {...picker} hidesLabel={hideInlineLabel} />
  return <PopoverPicker {...picker} isCompact={compact} />
}

/** Offers camera movements, which is why its line for other values speaks of them. */
function InlinePicker({
  label,
  description,
  value,
  placeholder,
  options,
  onChange,
  renderPreview,
  hidesLabel,
}: VisualChoicePickerProps & { hidesLabel: boolean }) {
  const copy = useStudioCopy()
  // Names the group. A hidden label is therefore still drawn, for screen readers only, because
  // `aria-labelledby` needs its text.
  const labelId = useId()
  return (
    <div role="group" aria-labelledby={labelId} className="flex flex-col gap-3">
      <div>
        <p id={labelId} className={hidesLabel ? 'sr-only' : 'text-ui-13 font-semibold'}>
          {label}
        </p>
        <p className="text-ui-12 text-ink-2">{description}</p>
      </div>
      <PickerChoices
        moreLabel={copy('More movements')}
        value={value}
        options={options}
        onChoose={onChange}
        renderPreview={renderPreview}
        columnsClass="grid-cols-1 min-[640px]:grid-cols-2 min-[1280px]:grid-cols-3"
      />
      <CustomChoice
        toggleLabel={copy('Describe a different movement')}
        label={copy('Camera movement')}
        help={copy('Describe the camera path in a short phrase when the cards do not fit.')}
        placeholder={placeholder}
        submitLabel={copy('Use movement')}
        value={value}
        choices={options}
        onSubmit={onChange}
      />
    </div>
  )
}

/**
 * Takes `onChange` out of the props so the panel gets one that also closes it. With `isCompact`
 * the description is kept for screen readers only, the button is taller and the panel's height is
 * limited.
 */
function PopoverPicker({ isCompact, onChange, ...picker }: VisualChoicePickerProps & { isCompact: boolean }) {
  const { label, description, value, placeholder } = picker
  const copy = useStudioCopy()
  // Base for three ids: label, value and description. The button is named by the first two
  // together, as in "Camera movement Tilt up", so the current choice is read out with the field.
  const id = useId()
  // Used to find where focus starts on opening: the choice with tab index 0. That is the chosen
  // one, or the first if the value matches none. The search relies on the `data-choice` and
  // `tabIndex` that `PickerChoices` sets.
  const panel = useRef<HTMLDivElement>(null)
  const trigger = useRef<HTMLButtonElement>(null)
  const [isOpen, setOpen] = useState(false)
  // Below 340 pixels the room under the button counts as scarce. In a window 800 high, a button
  // from 560 to 600 leaves 186 below and 546 above, so the panel opens on top; a button ending at
  // 400 leaves 386 below, so it stays at the bottom. The popover's own side switching is turned
  // off, which leaves this as the one place that decides.
  const side = useRoomierSide(trigger, 340, isOpen)
  return (
    <div className="flex min-w-0 flex-col gap-1.5">
      <div>
        <p id={`${id}-label`} className="text-ui-12 font-medium">
          {label}
        </p>
        <p id={`${id}-description`} className={isCompact ? 'sr-only' : 'text-ui-12 text-ink-2'}>
          {description}
        </p>
      </div>
      <Popover open={isOpen} onOpenChange={setOpen}>
        <PopoverTrigger
          ref={trigger}
          aria-labelledby={`${id}-label ${id}-value`}
          aria-describedby={`${id}-description`}
          onKeyDown={(event) => {
            // Other keys keep what the trigger does with them, and an open panel is not opened
            // again.
            if (event.key !== 'ArrowDown' || isOpen) return
            // Otherwise the arrow key would scroll the page as well.
            event.preventDefault()
            setOpen(true)
          }}
          className={cn(
            fieldClass,
            'nodrag flex items-center justify-between gap-2 text-left data-popup-open:bg-ink/12',
            isCompact ? 'h-11' : 'h-10 bg-transparent inset-ring-hairline',
          )}
        >
          <span id={`${id}-value`} className={cn('min-w-0 truncate', !value && 'text-ink-2')}>
            {value || placeholder}
          </span>
          <ChevronDown
            aria-hidden
            className={cn(
              '-mr-0.5 size-4 shrink-0 text-ink-2 transition-transform motion-reduce:transition-none',
              isOpen && 'rotate-180',
            )}
          />
        </PopoverTrigger>
        <PopoverContent
          ref={panel}
          side={side}
          collisionAvoidance={{ side: 'none' }}
          aria-label={copy('{0} options', label)}
          initialFocus={() => panel.current?.querySelector<HTMLElement>('[data-choice][tabindex="0"]')}
          onClickCapture={ignoreWhileClosing}
          onWheel={(event) => event.stopPropagation()}
          className={cn(
            'nowheel flex w-[min(36.5rem,calc(100vw-1.5rem))] flex-col overflow-hidden p-0',
            isCompact && 'max-h-[min(32.5rem,var(--available-height))]',
          )}
        >
          <PickerPanel
            {...picker}
            onClose={() => setOpen(false)}
            onChange={(next) => {
              // Reached from a card, a chip or the text form, so each of them closes the panel. An
              // empty text counts as a value here and clears the choice.
              onChange(next)
              setOpen(false)
            }}
          />
        </PopoverContent>
      </Popover>
    </div>
  )
}

/**
 * The contents of the popover: a heading with a close button, the choices, which scroll, and the
 * form for other words, which stays in view below them. `onClose` leaves the value as it is.
 */
function PickerPanel({
  label,
  value,
  placeholder,
  options,
  onChange,
  renderPreview,
  onClose,
}: Omit<VisualChoicePickerProps, 'description'> & { onClose: () => void }) {
  const copy = useStudioCopy()
  // The label as it reads in the middle of a phrase in the person's language, for "Close {0}
  // options" and "Custom {0}". The heading uses the label unchanged.
  const name = labelWithinSentence(label, useLanguage().language)
  // Starts as the current value, even one that has a card, so it can be edited or emptied. Typing
  // changes only this draft; the caller hears of it on submitting.
  const [text, setText] = useState(value)
  return (
    <>
      <header className="flex shrink-0 items-start justify-between gap-3 px-4 pt-3 pb-2">
        <div>
          <p className="text-ui-13 font-semibold">{label}</p>
          <p className="text-ui-12 text-ink-2">
            {copy('Hover or focus to preview. On touch, tap once to preview and again to choose.')}
          </p>
        </div>
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={copy('Close {0} options', name)}
          onClick={onClose}
          className="-mr-1.5"
        >
          <X aria-hidden />
        </StudioButton>
      </header>
      <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain px-4 pt-1 pb-4">
        <PickerChoices
          label={copy('{0} choices', label)}
          moreLabel={copy('More options')}
          value={value}
          options={options}
          onChoose={onChange}
          renderPreview={renderPreview}
          columnsClass="grid-cols-1 min-[481px]:grid-cols-2"
        />
      </div>
      <div className="shrink-0 border-t border-hairline px-4 pt-3 pb-4">
        <CustomValueForm
          label={copy('Custom {0}', name)}
          placeholder={placeholder}
          submitLabel={copy('Apply')}
          acceptsEmpty
          text={text}
          onTextChange={setText}
          onSubmit={onChange}
        />
      </div>
    </>
  )
}
