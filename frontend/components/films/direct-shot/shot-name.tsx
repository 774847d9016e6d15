import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { useMarkUnsaved } from '@/frontend/lib/autosave/unsaved-work'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface ShotNameProps {
  name: string
  isRenaming: boolean
  /** Missing where the name can’t be changed. */
  onStart?: () => void
  /** Without a name, the old one stays. */
  onEnd: (name?: string) => void
}

/** A Shot’s name, which can be changed in place. */
export function ShotName({ name, isRenaming, onStart, onEnd }: ShotNameProps) {
  const copy = useStudioCopy()
  if (isRenaming) return <NameField name={name} onEnd={onEnd} />
  return (
    <button
      type="button"
      title={copy('Rename Shot')}
      disabled={!onStart}
      onClick={onStart}
      className="min-w-0 truncate rounded-[6px] px-1 text-ui-13 font-medium not-disabled:hover:bg-ink/7"
    >
      {name || copy('Untitled')}
    </button>
  )
}

function NameField({ name, onEnd }: Pick<ShotNameProps, 'name' | 'onEnd'>) {
  const copy = useStudioCopy()
  const field = useRef<HTMLInputElement>(null)
  const isDone = useRef(false)
  const [isEdited, setIsEdited] = useState(false)
  useMarkUnsaved(isEdited)
  const end = (next?: string) => {
    // The field also loses the focus when it goes.
    if (isDone.current) return
    isDone.current = true
    onEnd(next)
  }
  const keep = () => end(field.current?.value.trim())
  // The page can be left without leaving the field first, and another Shot may open under somebody’s hands.
  const keepOnLeaving = useEffectEvent(keep)
  useLayoutEffect(() => () => keepOnLeaving(), [])
  return (
    <input
      ref={field}
      type="text"
      aria-label={copy('Shot name')}
      // The person has just asked to type here.
      autoFocus
      defaultValue={name}
      onFocus={({ currentTarget }) => currentTarget.select()}
      onChange={({ currentTarget }) => setIsEdited(currentTarget.value !== name)}
      onBlur={keep}
      onKeyDown={(event) => {
        if (event.nativeEvent.isComposing) return
        if (event.key === 'Enter') keep()
        if (event.key !== 'Escape') return
        event.preventDefault()
        end()
      }}
      className="w-56 min-w-0 border-b border-ink/30 bg-transparent px-1 text-ui-13 font-medium outline-none focus:border-ink"
    />
  )
}
