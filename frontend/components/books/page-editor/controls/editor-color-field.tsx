import { useState } from 'react'
import { Input } from '@/frontend/components/ui/input'
import type { EditOptions } from '@/frontend/lib/books/page-editor/page-editor-state'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import { FieldLabelRow, type FieldLabelRowProps } from './field-label-row'
import { usePageEditRun } from './page-edit-run'

interface EditorColorFieldProps extends FieldLabelRowProps {
  /** As it is stored, whatever that is. */
  value: string
  /** Shown where the value is no colour that can be picked. */
  fallback: string
  onChange: (color: string, step: EditOptions) => void
}

const isPickable = (color: string) => /^#[\da-f]{6}$/i.test(color)
const isColor = (text: string) => CSS.supports('color', text)

/** A colour, picked or typed. The whole way of the picker, and a run of typing, are one step each. */
export function EditorColorField({ label, afterLabel, value, fallback, onChange }: EditorColorFieldProps) {
  const { copy, language } = useLanguage()
  const run = usePageEditRun()
  // A text that is no colour yet, and the colour that it was typed over. The page keeps that one meanwhile.
  const [typing, setTyping] = useState<{ text: string; over: string }>()
  return (
    <div>
      <FieldLabelRow label={label} afterLabel={afterLabel} />
      <div className="flex items-center gap-2" {...run.begins}>
        <input
          type="color"
          // Some labels name a colour themselves.
          aria-label={copy('Choose {0} color', labelWithinSentence(label, language)).replace(
            ' color color',
            ' color',
          )}
          value={isPickable(value) ? value : fallback}
          onChange={({ target }) => onChange(target.value, run.step())}
          className="size-8 shrink-0 cursor-pointer rounded-control bg-ink/8 p-1 [&::-webkit-color-swatch]:rounded-[6px] [&::-webkit-color-swatch]:border-hairline [&::-webkit-color-swatch-wrapper]:p-0"
        />
        <Input
          aria-label={copy('{0} hex color', label)}
          value={typing?.over === value ? typing.text : value}
          maxLength={64}
          spellCheck={false}
          onChange={({ target: { value: text } }) => {
            setTyping({ text, over: value })
            if (isColor(text)) onChange(text, run.step())
          }}
          onBlur={() => setTyping(undefined)}
          className="h-8 min-w-0 flex-1 text-ui-12"
        />
      </div>
    </div>
  )
}
