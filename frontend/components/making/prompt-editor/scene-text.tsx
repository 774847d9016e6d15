/*
 * A labeled text area for the scene, followed by a hint on inserting the current asset. It holds
 * no text itself; each keystroke goes to `onChange` as the full new scene.
 */
import { useId } from 'react'
import { Label } from '@/frontend/components/ui/label'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { ContextHint } from './context-hint'

/** The heart of every prompt: what is to be seen. */
export function SceneText({
  label,
  placeholder = '',
  value = '',
  onChange,
}: {
  /**
   * Passed untranslated, like the placeholder, since both go through `copy` here. That lets a
   * caller spread an entry of its field table straight in.
   */
  label: string
  placeholder?: string
  value?: string
  onChange: (scene: string) => void
}) {
  const copy = useStudioCopy()
  const id = useId()
  return (
    <div className="flex flex-col gap-2">
      <Label htmlFor={id}>{copy(label)}</Label>
      <Textarea
        id={id}
        placeholder={copy(placeholder)}
        value={value}
        onChange={(event) => onChange(event.target.value)}
        className="min-h-44 resize-y"
      />
      <ContextHint hint={text('Use {0} to include the current asset when this template is used.')} />
    </div>
  )
}
