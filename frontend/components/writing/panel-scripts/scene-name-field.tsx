import { useId } from 'react'
import { Label } from '@/frontend/components/ui/label'
import { WritingField } from '@/frontend/components/writing/texts/writing-field'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

interface SceneNameFieldProps {
  value: string
  onChange?: (name: string) => void
  onFocus?: () => void
  onBlur?: () => void
  /** For whoever is done with the name and goes on writing. */
  onEnter?: () => void
  /** For whoever gives the new name up. */
  onEscape?: () => void
  readOnly?: boolean
  label?: string
  /** What is named, in English. */
  subject?: string
  placeholder?: string
  className?: string
  /** As the title of a page. */
  prominent?: boolean
  autoFocus?: boolean
  hideLabel?: boolean
}

/** The name of a scene or chapter. */
export function SceneNameField({
  value,
  onChange,
  readOnly = false,
  label,
  subject = 'scene name',
  placeholder,
  className,
  prominent = false,
  hideLabel = false,
  onEnter,
  onEscape,
  ...field
}: SceneNameFieldProps) {
  const copy = useStudioCopy()
  const id = useId()
  const name = label ?? copy('Scene name')
  const look = prominent
    ? 'text-ui-24 font-semibold tracking-[-0.01em] sm:text-ui-32'
    : 'text-ui-18 font-semibold'
  return (
    <div className={className}>
      {!hideLabel && (
        <Label htmlFor={readOnly ? undefined : id} className="mb-1 block">
          {name}
        </Label>
      )}
      {readOnly ? (
        <p className={cn('wrap-anywhere', look, !value.trim() && 'text-ink-2 italic')}>
          {value.trim() || copy('Untitled Scene')}
        </p>
      ) : (
        <WritingField
          {...field}
          id={id}
          isOneLine
          subject={subject}
          aria-label={name}
          placeholder={placeholder ?? copy('Untitled Scene')}
          value={value}
          onValueChange={onChange}
          onKeyDown={(event) => {
            if (event.nativeEvent.isComposing) return
            if (onEnter && event.key === 'Enter') {
              event.preventDefault()
              onEnter()
            }
            if (onEscape && event.key === 'Escape') {
              event.preventDefault()
              onEscape()
              event.currentTarget.blur()
            }
          }}
          // A name that only stands in for one gives way to the first letter.
          onFocus={(event) => {
            field.onFocus?.()
            if (field.autoFocus) event.currentTarget.select()
          }}
          className={look}
        />
      )}
    </div>
  )
}
