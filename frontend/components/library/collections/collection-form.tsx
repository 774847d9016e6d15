/*
 * Edits two texts that belong to its parent and hands them over on submit. Each keystroke goes up
 * through onChange and comes back as texts; only the last failure is kept here. The parent does
 * the saving and reports it through the returned promise and isPending.
 */
import { type ReactNode, useState } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { Label } from '@/frontend/components/ui/label'
import { Textarea } from '@/frontend/components/ui/textarea'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export interface CollectionTexts {
  name: string
  description: string
}

interface CollectionFormProps {
  /**
   * Also the beginning of both field ids, so it must be unique on the page. A button outside the
   * form can submit by naming it.
   */
  id: string
  texts: CollectionTexts
  /**
   * Gets both texts each time, the changed one and the other as it was.
   */
  onChange: (texts: CollectionTexts) => void
  namePlaceholder: string
  descriptionRows: number
  /** Takes the trimmed name. What was typed stays when it rejects. */
  onSubmit: (texts: CollectionTexts) => Promise<unknown>
  isPending: boolean
  /** The buttons; one of them submits. */
  children?: ReactNode
}

/** Name and description of a collection. Enter in the name submits. */
export function CollectionForm({
  id,
  texts,
  onChange,
  namePlaceholder,
  descriptionRows,
  onSubmit,
  isPending,
  children,
}: CollectionFormProps) {
  const copy = useStudioCopy()
  const [failure, setFailure] = useState<unknown>()
  const submit = async () => {
    const name = texts.name.trim()
    // A name of nothing but spaces trims to an empty one and is dropped without a message. A
    // submit while one is pending is dropped as well.
    if (!name || isPending) return
    // Takes the old message away before the new attempt, not after it.
    setFailure(undefined)
    // The description goes out as typed. A rejection ends here as the failure shown below the
    // fields, so the caller need not catch it.
    await onSubmit({ ...texts, name }).catch(setFailure)
  }
  return (
    <form
      id={id}
      onSubmit={(event) => {
        // Without this the browser would send the form itself and load the page anew.
        event.preventDefault()
        void submit()
      }}
      className="flex flex-col gap-5"
    >
      <div className="flex flex-col gap-2">
        <Label htmlFor={`${id}-name`}>{copy('Name')}</Label>
        <Input
          id={`${id}-name`}
          data-initial-focus
          autoComplete="off"
          placeholder={namePlaceholder}
          value={texts.name}
          onChange={({ target }) => onChange({ ...texts, name: target.value })}
        />
      </div>
      <div className="flex flex-col gap-2">
        <Label htmlFor={`${id}-description`}>{copy('Description')}</Label>
        <Textarea
          id={`${id}-description`}
          rows={descriptionRows}
          placeholder={copy('Optional description')}
          value={texts.description}
          onChange={({ target }) => onChange({ ...texts, description: target.value })}
        />
      </div>
      {failure !== undefined && (
        <p role="alert" className="text-ui-13 text-fault">
          {copy(humanizeError(failure))}
        </p>
      )}
      {children}
    </form>
  )
}
