import { Maximize2 } from 'lucide-react'
import { useLayoutEffect, useRef, useState, type KeyboardEvent, type ReactNode } from 'react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { noBackgroundShortcuts } from '@/frontend/components/ui/background-shortcuts'
import { focusInSight } from '@/frontend/components/ui/focus-place'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'
import { FullscreenPromptEditor } from './fullscreen-prompt-editor'
import { EXPANDABLE_PROMPT_TEXTAREA_CLASS } from './prompt-field-classes'

interface ExpandablePromptTextareaOptions {
  value: string
  onChange: (text: string) => void
  ariaLabel?: string
  placeholder?: string
  /** Of the whole box: what appears below the text takes its room from the text, and moves nothing else. */
  className?: string
  rows?: number
  maxLength?: number
  disabled?: boolean
  /** Stand below the text, beside the button that enlarges it. */
  footerControls?: ReactNode
  expandTooltip?: string
  editorTitle?: string
  /** Command or Control with Enter. */
  onSubmit?: () => void
  /** Can be typed into at once, where it is what its dialog was opened for. */
  startsFocused?: boolean
}

/**
 * A field for a prompt that can also be written over the whole window. The caller shows `textarea` where the prompt
 * belongs and `fullscreenModal` once, anywhere.
 */
export function useExpandablePromptTextarea({
  value,
  onChange,
  ariaLabel = text('Your creative direction'),
  placeholder = '',
  className,
  rows,
  maxLength,
  disabled = false,
  footerControls,
  expandTooltip = text('Open a larger editor for your scene description'),
  editorTitle = text('Your creative direction'),
  onSubmit,
  startsFocused = false,
}: ExpandablePromptTextareaOptions) {
  const copy = useStudioCopy()
  const box = useRef<HTMLTextAreaElement>(null)
  useLayoutEffect(() => {
    // What a dialog holds may arrive after it: whoever has gone elsewhere by then stays there.
    if (startsFocused && box.current && isUnmoved(box.current)) focusInSight(box.current)
  }, [startsFocused])
  const [typed, setTyped] = useState<string>()
  const [isFocused, setFocused] = useState(false)
  const [isExpanded, setExpanded] = useState(false)
  // A field that is disabled loses the focus without a word.
  if (disabled && isFocused) setFocused(false)
  // Nothing that arrives from outside disturbs the typing, once it has begun.
  const draft = isFocused || isExpanded ? (typed ?? value) : value

  const submitByKeys = (event: KeyboardEvent) => {
    noBackgroundShortcuts.onKeyDown(event)
    const submits = event.key === 'Enter' && (event.ctrlKey || event.metaKey)
    if (!submits || !onSubmit || event.nativeEvent.isComposing) return
    event.preventDefault()
    onSubmit()
  }
  const expandButton = (
    <ActionClusterButton
      title={copy(expandTooltip)}
      disabled={disabled}
      onClick={() => {
        setTyped(value)
        setExpanded(true)
      }}
    >
      <Maximize2 aria-hidden />
    </ActionClusterButton>
  )
  const textarea = (
    <div
      className={cn(
        'flex flex-col rounded-control bg-ink/5 inset-ring inset-ring-transparent',
        'transition-[background-color,box-shadow] duration-150 motion-reduce:transition-none',
        'focus-within:bg-ink/8 focus-within:inset-ring-hairline has-[textarea:disabled]:opacity-50',
        className,
      )}
    >
      <textarea
        ref={box}
        data-initial-focus={startsFocused ? '' : undefined}
        aria-label={copy(ariaLabel)}
        placeholder={copy(placeholder)}
        value={draft}
        rows={rows}
        maxLength={maxLength}
        disabled={disabled}
        onChange={(event) => {
          setTyped(event.target.value)
          onChange(event.target.value)
        }}
        onFocus={() => {
          setTyped(undefined)
          setFocused(true)
        }}
        onBlur={() => setFocused(false)}
        {...noBackgroundShortcuts}
        onKeyDown={submitByKeys}
        className={EXPANDABLE_PROMPT_TEXTAREA_CLASS}
      />
      <div className="flex items-end gap-2 p-2">
        <div className="flex min-h-7 min-w-0 flex-1 flex-wrap items-center gap-2 pl-1">{footerControls}</div>
        {expandButton}
      </div>
    </div>
  )
  const fullscreenModal = (
    <FullscreenPromptEditor
      isOpen={isExpanded}
      title={copy(editorTitle)}
      ariaLabel={copy(ariaLabel)}
      placeholder={copy(placeholder)}
      draft={draft}
      isChanged={draft !== value}
      maxLength={maxLength}
      onDraftChange={setTyped}
      onCancel={() => setExpanded(false)}
      onSave={() => {
        onChange(draft)
        setExpanded(false)
      }}
    />
  )
  return { draft, expandButton, textarea, fullscreenModal }
}

/** Whether the focus is still where it was when the dialog opened. */
function isUnmoved(field: HTMLElement) {
  const focused = document.activeElement
  return focused === document.body || focused === field.closest('[role="dialog"]')
}
